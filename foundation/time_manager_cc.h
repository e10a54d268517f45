#pragma once

#include <string>

// The server's time, so that nobody gains by setting the device's clock. It is asked
// once a run; until then, and without a connection, the last known difference counts.
class TimeManagerCC
{
public:
    static void setTimestampDiff(); // asks the server
    static double getTimestampDiff();
    static double getTimestamp(); // seconds since 1970

    static std::string getDateTime(); // "2024-03-05 10:00:00", UTC
    static std::string getLocalDateTime();
    static std::string getAttendanceDate(); // "2024-03-05"; a day begins at 4 in the morning
    static std::string convertTimestampToString(double seconds, const std::string& format);

    // Whether a timer of this name is due; then it starts again. The first call only starts it.
    static bool checkTimer(const std::string& name, int interval);

private:
    static inline bool asked_ = false;
};
