#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>
#include <vector>

// The one client of the server's API.
class NetworkManagerCC
{
public:
    // With the reply's data; on failure its "errorCode" says why. Never inside the call.
    using Completion = std::function<void(bool succeeded, Json::Value& data)>;

    static NetworkManagerCC* getInstance();

    void setServerAddress(const std::string& root) { serverAddress_ = root; }
    std::string getServerAddress() const { return serverAddress_; } // ends in "/"
    void sendRequest(const std::string& path, Json::Value& request, Completion completion, bool blocker = false,
                     bool spinner = false);
    // The first of the roots whose reply holds the text.
    void getNearestEndpoint(const std::vector<std::string>& roots, const std::string& path,
                            const std::string& expectedText,
                            std::function<void(bool found, const std::string& root)> completion);

    void serviceTime(Completion completion);
    void userGetProfiles(const std::string& accountId, Completion completion);
    void classroomClassPincodeDavadade(const std::string& siteCode, const std::string& classId,
                                       const std::string& classCode, const std::string& pincode, Completion completion);
    void logExtra(const std::string& label, const Json::Value& reference);

private:
    NetworkManagerCC();

    std::string serverAddress_;
};
