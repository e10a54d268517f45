#include "net/network_manager_cc.h"

#include <json/value.h>

#include "engine/engine.h"
#include "foundation/app_settings.h"
#include "foundation/vesk_util.h"

NetworkManagerCC* NetworkManagerCC::getInstance()
{
    static NetworkManagerCC manager;
    return &manager;
}

NetworkManagerCC::NetworkManagerCC() : serverAddress_(getAppSetting("api_root")) {}

// There is no server yet: every request fails as without a connection.
void NetworkManagerCC::sendRequest(const std::string&, Json::Value&, Completion completion, bool, bool)
{
    Director::getInstance()->getScheduler()->performOnMainThread([completion = std::move(completion)] {
        Json::Value data;
        data["errorCode"] = "Internet Connection Failed";
        if (completion) completion(false, data);
    });
}

void NetworkManagerCC::getNearestEndpoint(const std::vector<std::string>&, const std::string&, const std::string&,
                                          std::function<void(bool, const std::string&)> completion)
{
    Director::getInstance()->getScheduler()->performOnMainThread(
        [completion = std::move(completion)] { completion(false, ""); });
}

void NetworkManagerCC::serviceTime(Completion completion)
{
    Json::Value request;
    sendRequest("service/time", request, std::move(completion));
}

void NetworkManagerCC::userGetProfiles(const std::string& accountId, Completion completion)
{
    Json::Value request;
    request["accountId"] = accountId;
    sendRequest("user/getProfiles", request, std::move(completion), false, true);
}

void NetworkManagerCC::classroomClassPincodeDavadade(const std::string& siteCode, const std::string& classId,
                                                     const std::string& classCode, const std::string& pincode,
                                                     Completion completion)
{
    Json::Value request;
    request["classId"] = VeskUtil::stoi(classId);
    request["accountEmail"] = classCode + "@" + siteCode;
    request["pincode"] = pincode;
    sendRequest("classroom/class/pincode/davadade", request, std::move(completion), false, true);
}

void NetworkManagerCC::logExtra(const std::string& label, const Json::Value& reference)
{
    Json::Value request;
    request["label"] = label;
    request["reference"] = reference;
    sendRequest("service/logExtra", request, {});
}
