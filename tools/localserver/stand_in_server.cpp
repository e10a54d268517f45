#include "tools/localserver/stand_in_server.h"

#include <cstdlib>
#include <httplib.h>
#include <stdexcept>
#include <thread>

#include "foundation/json_text.h"
#include "tools/localserver/answers.h"
#include "tools/localserver/spoken_texts.h"

using httplib::ContentReader, httplib::Request, httplib::Response;

static constexpr char kJson[] = "application/json", kText[] = "text/plain", kSound[] = "audio/mpeg";

struct StandInServer::State {
    httplib::Server server;
    int port = -1;
    std::thread thread;
    SpokenTexts speech;

    void listen()
    {
        server.set_keep_alive_max_count(1); // idle connections would hold up the end
        server.Get("/expansion/asset_info.json",
                   [](const Request&, Response& response) { response.set_content(R"({"bundle":[]})", kJson); });
        server.Get("/tts/(.+)", [this](const Request& request, Response& response) {
            std::string sound = speech.find(request.matches[1]);
            response.status = sound.empty() ? 404 : 200;
            response.set_content(sound, kSound);
        });
        server.Get("/(.+)", [this](const Request& request, Response& response) { answer(request, "", response); });
        server.Post("/(.+)", [this](const Request& request, Response& response, const ContentReader& read) {
            std::string body;
            read([&body](const char* bytes, size_t count) {
                body.append(bytes, count);
                return true;
            });
            answer(request, body, response);
        });
        port = server.bind_to_any_port("127.0.0.1");
        if (port < 0) throw std::runtime_error("no port is free");
    }

    // The fields of a request are JSON behind "text=".
    void answer(const Request& request, const std::string& body, Response& response)
    {
        std::string path = request.matches[1];
        if (path == "service/timestamp") return response.set_content(std::to_string(getTime()), kText);
        Json::Value fields;
        if (body.starts_with("text=")) parseJson(httplib::detail::decode_url(body.substr(5), true), fields);
        response.set_content(writeJson(answerRequest(path, fields, speech)), kJson);
    }
};

StandInServer::StandInServer() : state_(std::make_unique<State>())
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

void StandInServer::offer() const
{
    setenv("DAVADADE_API_ROOT", getAddress().c_str(), 1);
    setenv("DAVADADE_DOWNLOAD_ROOTS", (getAddress() + "expansion/").c_str(), 1);
}
