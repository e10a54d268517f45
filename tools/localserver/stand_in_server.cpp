#include "tools/localserver/stand_in_server.h"

#include <cstdlib>
#include <curl/curl.h>
#include <httplib.h>
#include <stdexcept>
#include <thread>

#include "engine/services/digest.h"
#include "foundation/app_settings.h"
#include "foundation/json_text.h"
#include "tools/localserver/api.h"

using httplib::ContentReader, httplib::Request, httplib::Response;

static constexpr char kJson[] = "application/json", kText[] = "text/plain", kSound[] = "audio/mpeg";
static constexpr size_t kLongestBody = 4 << 20;
static constexpr size_t kThreads = 64; // a connection that says nothing holds one for seconds

// They are JSON behind "text=", null if that is damaged. The event log sends none.
static Json::Value readFields(const std::string& body)
{
    Json::Value fields(Json::objectValue);
    if (body.starts_with("text=")) {
        char* json = curl_easy_unescape(nullptr, &body[5], 0, nullptr);
        parseJson(json ? json : "", fields);
        curl_free(json);
    }
    return fields;
}

struct StandInServer::State {
    explicit State(const std::filesystem::path& store) : api(store) {}

    localserver::Api api;
    std::string downloadCheck = getAppSetting("download_check");
    httplib::Server server;
    int port = -1;
    std::thread thread;

    void listen()
    {
        server.set_keep_alive_max_count(1); // idle connections would hold up the end
        server.new_task_queue = [] { return new httplib::ThreadPool(kThreads); };
        server.set_payload_max_length(kLongestBody);
        server.Get("/expansion/asset_info.json",
                   [](const Request&, Response& response) { response.set_content(R"({"bundle":[]})", kJson); });
        server.Get("/tts/(.+)", [this](const Request& request, Response& response) {
            std::string sound = api.speech.find(request.matches[1]);
            response.status = sound.empty() ? 404 : 200;
            response.set_content(sound, kSound);
        });
        server.Get("/(.+)", [this](const Request& request, Response& response) {
            answer(request, Json::objectValue, response);
        });
        server.Post("/(.+)", [this](const Request& request, Response& response, const ContentReader& read) {
            std::string body;
            bool whole = read(
                [&body](const char* bytes, size_t count) { return body.append(bytes, count).size() <= kLongestBody; });
            answer(request, whole ? readFields(body) : Json::Value(), response);
        });
        port = server.bind_to_any_port("127.0.0.1");
        if (port < 0) throw std::runtime_error("no port is free");
    }

    void answer(const Request& request, const Json::Value& fields, Response& response)
    {
        // Any web page that is open on this machine can post here, and its browser says so.
        if (request.has_header("Origin")) return void(response.status = 403);
        std::string path = request.matches[1];
        if (path == "service/timestamp") return response.set_content(std::to_string(localserver::getTime()), kText);
        std::string reply = writeJson(api.answer(path, fields));
        if (path == "user/download") reply = engine::md5(reply + downloadCheck) + reply;
        response.set_content(reply, kJson);
    }
};

StandInServer::StandInServer(const std::filesystem::path& store) : state_(std::make_unique<State>(store))
{
    state_->listen();
}

StandInServer::~StandInServer()
{
    state_->server.stop();
    if (state_->thread.joinable()) state_->thread.join();
}

std::string StandInServer::getAddress() const
{
    return "http://127.0.0.1:" + std::to_string(state_->port) + "/";
}

void StandInServer::serve()
{
    state_->thread = std::thread([this] { state_->server.listen_after_bind(); });
    while (!state_->server.is_running()) std::this_thread::yield(); // or its end could come too early
}

Json::Value StandInServer::ask(const std::string& path, const Json::Value& fields)
{
    return state_->api.answer(path, fields);
}

void StandInServer::offer() const
{
    setenv("DAVADADE_API_ROOT", getAddress().c_str(), 1);
    setenv("DAVADADE_DOWNLOAD_ROOTS", (getAddress() + "expansion/").c_str(), 1);
    setenv("DAVADADE_DELETION_PIN", localserver::kFixedDeletionPin, 1);
}
