#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>
#include <vector>

#include "engine/base/object.h"

namespace engine
{
class HttpRequest;
struct HttpResponse;
} // namespace engine

class ConnectionBlocker;

// The one client of the server's API.
class NetworkManagerCC
{
public:
    // With the reply's data; on failure its "errorCode" says why. Never inside the call.
    using Completion = std::function<void(bool succeeded, Json::Value& data)>;

    static NetworkManagerCC* getInstance();

    void setServerAddress(const std::string& root) { serverAddress_ = root; }
    std::string getServerAddress() const { return serverAddress_; } // ends in "/"
    // Posts the fields and those that every request has. Where the blocker or the spinner is
    // wanted, touches wait for the reply; who gives up on the blocker never gets one.
    void sendRequest(const std::string& path, Json::Value& request, Completion completion, bool blocker = false,
                     bool spinner = false);
    // The first of the roots whose reply holds the text.
    void getNearestEndpoint(const std::vector<std::string>& roots, const std::string& path,
                            const std::string& expectedText,
                            std::function<void(bool found, const std::string& root)> completion);

    // Whether the children's changed records have reached the server.
    enum class SyncStatus { none = 0, sent = 1, confirmed = 2 };
    SyncStatus getSyncStatus() const;
    void setSyncStatus(SyncStatus status);

    // --- Requests
    void serviceTime(Completion completion);
    void userGetProfiles(const std::string& accountId, Completion completion);
    void getHistory(const std::string& userId, Completion completion); // of a child's games
    void classroomClassPincodeDavadade(const std::string& siteCode, const std::string& classId,
                                       const std::string& classCode, const std::string& pincode, Completion completion);
    // Has the text spoken into the store at that address.
    void ttsSynthesize(const std::string& text, const std::string& bucketPath, Completion completion);

    // --- For those who look after the app
    void logExtra(const std::string& label, const Json::Value& reference);
    void logError(const std::string& label, const Json::Value& reference);
    void logAction(const std::string& mainCode, const std::string& subCode);

private:
    NetworkManagerCC();
    void block(engine::HttpRequest* request);
    void unblock(const engine::HttpRequest* request);
    void cancelBlocking();
    void removeBlocker();

    std::string serverAddress_;
    engine::Ref<ConnectionBlocker> blocker_;
    std::vector<engine::Ref<engine::HttpRequest>> blocking_; // the blocker waits for them
};
