#pragma once

#include <json/value.h>
#include <string>

// How long the voices of the app's language last, by the "audiofileinfo.json" beside them.
class TellTime
{
public:
    static TellTime* getInstance();

    void refresh(); // reads the table; before, and without one, all lengths are 0
    double getDuration(const std::string& path) const;

private:
    TellTime() = default;

    Json::Value table_{Json::objectValue};
};
