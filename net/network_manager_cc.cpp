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
                                   bool spinner, Cancelled cancelled)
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
    if (blocker) block(request, std::move(cancelled));
    getClient()->send(request);
}

Json::Value NetworkManagerCC::toJson(Fields fields)
{
    Json::Value object(Json::objectValue);
    for (auto& [name, value] : fields) object[name] = value;
    return object;
}

std::string NetworkManagerCC::getAccountId()
{
    return AccountManagerCC::getInstance()->getAccountId();
}

void NetworkManagerCC::post(Text path, Fields fields, Completion completion)
{
    Json::Value request = toJson(fields);
    sendRequest(path, request, std::move(completion));
}

void NetworkManagerCC::postWithSpinner(Text path, Fields fields, Completion completion)
{
    Json::Value request = toJson(fields);
    sendRequest(path, request, std::move(completion), false, true);
}

void NetworkManagerCC::postWithBlocker(Text path, Fields fields, Completion completion, Cancelled cancelled)
{
    Json::Value request = toJson(fields);
    sendRequest(path, request, std::move(completion), true, false, std::move(cancelled));
}

// --- The blocker

void NetworkManagerCC::block(HttpRequest* request, Cancelled cancelled)
{
    if (blocking_.empty()) blocker_ = ConnectionBlocker::create([this] { cancelBlocking(); });
    blocking_.push_back({request, std::move(cancelled)});
    blocker_->show();
}

void NetworkManagerCC::unblock(const HttpRequest* request)
{
    auto isAnswered = [request](const Blocking& waiting) { return waiting.request.get() == request; };
    if (std::erase_if(blocking_, isAnswered) > 0 && blocking_.empty()) removeBlocker();
}

void NetworkManagerCC::cancelBlocking()
{
    if (blocking_.empty()) return;
    std::vector<Blocking> dropped = std::exchange(blocking_, {});
    for (Blocking& waiting : dropped) waiting.request->abandon();
    removeBlocker();
    for (Blocking& waiting : dropped)
        if (waiting.cancelled) waiting.cancelled();
}

void NetworkManagerCC::removeBlocker()
{
    blocker_->removeFromParent();
    blocker_ = nullptr;
}

void NetworkManagerCC::shutdown()
{
    HttpClient::getInstance()->shutdown();
    blocking_.clear();
    if (blocker_) removeBlocker();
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

// --- Services

void NetworkManagerCC::serviceTime(Completion completion)
{
    auto* device = VeskDeviceDataCC::getInstance();
    post("service/time",
         {{"accountId", getAccountId()},
          {"deviceId", device->getDeviceID()},
          {"localeCountry", device->localeCountry},
          {"localeLanguage", LanguageManager::getInstance()->getAppLanguageCode()}},
         completion);
}

void NetworkManagerCC::ttsSynthesize(Text text, Text bucketPath, Completion completion)
{
    std::string locale = LanguageManager::getInstance()->getCurrentLocale();
    post("tts/synthesize", {{"text", text}, {"languageCode", locale}, {"bucketPath", bucketPath}}, completion);
}

void NetworkManagerCC::getAIBasicPracticeProblem(Text accountId, Text userId, Text mode, Text problemId, Text answer,
                                                 bool checkAnswerOnly, Completion completion)
{
    post("math/practiceAI/getV1",
         {{"accountId", accountId},
          {"userId", userId},
          {"mode", mode},
          {"problemId", problemId},
          {"answer", answer},
          {"checkAnswerOnly", checkAnswerOnly}},
         completion);
}

void NetworkManagerCC::getAITimedPracticeProblem(Text accountId, Text userId, Text mode, int level,
                                                 Completion completion)
{
    post("math/practiceAI/getTimeLimitV1",
         {{"accountId", accountId}, {"userId", userId}, {"mode", mode}, {"level", level}}, completion);
}

// --- Diagnostics

void NetworkManagerCC::logExtra(const std::string& label, const Json::Value& reference)
{
    Json::Value request = toJson({{"accountId", getAccountId()}, {"label", label}, {"reference", reference}});
    // The server lists entries by e-mail address, this one by its label.
    if (reference.isObject() && reference.get("forceIndex", false) == true) request["email"] = label;
    sendRequest("service/logExtra", request, {});
}

void NetworkManagerCC::logError(const std::string& label, const Json::Value& reference)
{
    post("service/logError", {{"accountId", getAccountId()}, {"label", label}, {"reference", reference}}, {});
}

void NetworkManagerCC::logAction(const std::string& mainCode, const std::string& subCode)
{
    post("service/logAction", {{"accountId", getAccountId()}, {"mainCode", mainCode}, {"subCode", subCode}}, {});
}
