#pragma once

#include <deque>
#include <functional>
#include <json/value.h>
#include <string>
#include <vector>

// The finished games of all children on this device, until the server has them. The server adds
// up what it is sent, so all of it goes through here, one request at a time.
class HistoryManager
{
public:
    using Completion = std::function<void(bool succeeded, Json::Value& data)>;

    static HistoryManager* getInstance();

    void restore(); // starts anew from the file
    // Of the current child; sends it.
    void addGameHistory(const std::string& gameName, int level, bool success, bool isDailyStep = false);
    void setHistory(const std::string& userId); // sends what waits
    void sendWaiting();                         // of all children
    // For the reports: sends what waits and asks for all of it, which is in serverHistory after a success.
    void fetchHistory(const std::string& userId, Completion completion);
    Json::Value getJsonAll(const std::string& userId) const;
    void removeChild(const std::string& userId); // its games will never be sent

    Json::Value serverHistory; // the server's last answer about the current child

private:
    struct GameHistory {
        std::string userId, gameName;
        int level = 0;
        int successCount = 0, failCount = 0;
        std::string lastDateTime;
    };
    struct Moment {
        std::string userId, dateTime;
    };
    struct Log {
        std::vector<GameHistory> gameHistoryV;
        std::vector<Moment> gameFinishDateTimeV, dailyStepDateTimeV;
    };
    struct Request {
        std::string userId, accountId; // somebody else may have signed in before its turn comes
        Completion completion;         // empty: no history is asked for
    };

    HistoryManager() { restore(); }
    void save() const;
    void sendNext();
    void forget(const Log& sent, const std::string& userId);

    Log log_;
    std::deque<Request> requests_; // the first is on its way
    int restores_ = 0;
};
