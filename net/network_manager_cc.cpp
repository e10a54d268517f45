#include "net/network_manager_cc.h"

#include <json/value.h>
#include <memory>

#include "engine/engine.h"
#include "engine/services/http.h"
#include "engine/services/key_value_store.h"
#include "foundation/app_settings.h"
#include "foundation/json_text.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/connection_blocker.h"
#include "net/request_spinner.h"
#include "net/server_reply.h"

static constexpr int kConnectSeconds = 10;
static constexpr char kSyncStatus[] = "SYNC_STATUS";

NetworkManagerCC* NetworkManagerCC::getInstance()
{
    static NetworkManagerCC manager;
    return &manager;
}

NetworkManagerCC::NetworkManagerCC() : serverAddress_(getAppSetting("api_root")) {}

static HttpClient* getClient()
{
    HttpClient::getInstance()->setConnectTimeout(kConnectSeconds);
    return HttpClient::getInstance();
}

void NetworkManagerCC::sendRequest(const std::string& path, Json::Value& fields, Completion completion, bool blocker,
                                   bool spinner)
{
    auto* device = VeskDeviceDataCC::getInstance();
    fields["appVersion"] = device->getVersion();
    fields["product"] = "davadade";
    fields["installId"] = device->installId;

    HttpRequest* request = HttpRequest::create();
    request->url = serverAddress_ + path;
    request->method = HttpRequest::Method::post;
    request->headers = {"Accept-Encoding: gzip"};
    request->body = "text=" + VeskUtil::urlEncode(writeJson(fields));
    auto removeSpinner = spinner ? showRequestSpinner() : [] {};
    request->onResponse = [this, path, completion = std::move(completion),
                           removeSpinner](HttpRequest* answered, const HttpResponse& response) {
        removeSpinner();
        unblock(answered);
        ServerReply reply = ServerReply::read(path, response);
        if (completion) completion(reply.succeeded, reply.data);
    };
    if (blocker) block(request);
    getClient()->send(request);
}

// --- The blocker

void NetworkManagerCC::block(HttpRequest* request)
{
    if (blocking_.empty()) blocker_ = ConnectionBlocker::create([this] { cancelBlocking(); });
    blocking_.push_back(request);
    blocker_->show();
}

void NetworkManagerCC::unblock(const HttpRequest* request)
{
    if (std::erase(blocking_, request) > 0 && blocking_.empty()) removeBlocker();
}

void NetworkManagerCC::cancelBlocking()
{
    for (HttpRequest* request : blocking_) request->onResponse = nullptr;
    blocking_.clear();
    removeBlocker();
}

void NetworkManagerCC::removeBlocker()
{
    blocker_->removeFromParent();
    blocker_ = nullptr;
}

// --- The nearest of several servers

void NetworkManagerCC::getNearestEndpoint(const std::vector<std::string>& roots, const std::string& path,
                                          const std::string& expectedText,
                                          std::function<void(bool, const std::string&)> completion)
{
    struct Probe {
        size_t outstanding;
        std::function<void(bool, const std::string&)> completion;
    };
    auto probe = std::make_shared<Probe>(roots.size(), std::move(completion));
    auto finish = [probe](bool found, const std::string& root) {
        if (auto report = std::exchange(probe->completion, nullptr)) report(found, root);
    };
    if (roots.empty()) Director::getInstance()->getScheduler()->performOnMainThread([finish] { finish(false, ""); });
    for (const std::string& root : roots) {
        HttpRequest* request = HttpRequest::create();
        request->url = root + path;
        request->onResponse = [=](HttpRequest*, const HttpResponse& response) {
            --probe->outstanding;
            if (response.status == 200 && response.body.find(expectedText) != std::string::npos)
                finish(true, root);
            else if (probe->outstanding == 0)
                finish(false, "");
        };
        getClient()->sendImmediately(request);
    }
}

// --- Sync status

NetworkManagerCC::SyncStatus NetworkManagerCC::getSyncStatus() const
{
    return SyncStatus(KeyValueStore::getInstance()->getInt(kSyncStatus));
}

void NetworkManagerCC::setSyncStatus(SyncStatus status)
{
    KeyValueStore::getInstance()->setInt(kSyncStatus, int(status));
    KeyValueStore::getInstance()->flush();
}

// --- Requests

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

void NetworkManagerCC::getHistory(const std::string& userId, Completion completion)
{
    Json::Value request;
    request["userId"] = userId;
    request["timezoneOffset"] = VeskDeviceDataCC::getInstance()->timezoneOffset;
    sendRequest("user/getHistory", request, std::move(completion));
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

void NetworkManagerCC::ttsSynthesize(const std::string& text, const std::string& bucketPath, Completion completion)
{
    Json::Value request;
    request["text"] = text;
    request["languageCode"] = LanguageManager::getInstance()->getCurrentLocale();
    request["bucketPath"] = bucketPath;
    sendRequest("tts/synthesize", request, std::move(completion));
}

// --- Diagnostics

static Json::Value aboutAccount()
{
    Json::Value request;
    const AccountRawInfoCC* account = AccountManagerCC::getInstance()->currentAccountInfo;
    request["accountId"] = account ? account->accountId : "";
    return request;
}

void NetworkManagerCC::logExtra(const std::string& label, const Json::Value& reference)
{
    Json::Value request = aboutAccount();
    request["label"] = label;
    request["reference"] = reference;
    // The server lists entries by e-mail address, this one by its label.
    if (reference.isObject() && reference.get("forceIndex", false) == true) request["email"] = label;
    sendRequest("service/logExtra", request, {});
}

void NetworkManagerCC::logError(const std::string& label, const Json::Value& reference)
{
    Json::Value request = aboutAccount();
    request["label"] = label;
    request["reference"] = reference;
    sendRequest("service/logError", request, {});
}

void NetworkManagerCC::logAction(const std::string& mainCode, const std::string& subCode)
{
    Json::Value request = aboutAccount();
    request["mainCode"] = mainCode;
    request["subCode"] = subCode;
    sendRequest("service/logAction", request, {});
}
