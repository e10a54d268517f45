#pragma once

#include <json/value.h>

#include "aipractice/ai_practice_manager.h"
#include "foundation/json_text.h"
#include "net/network_manager_cc.h"
#include "tests/engine/services/local_server.h"
#include "tests/gamekit/played_game.h"
#include "tools/localserver/api.h"
#include "users/user_manager_cc.h"

// The whole app with a child, and the local server, whose replies to the adaptive practice a test may change.
class Practising : public PlayedGame
{
protected:
    void SetUp() override { begin({.language = "en"}); }
    void TearDown() override
    {
        held = false;
        driver = nullptr;
    }
    void begin(const Driver::Options& options)
    {
        launch(options);
        NetworkManagerCC::getInstance()->setServerAddress(server_.url(""));
        if (!UserManagerCC::getInstance()->getCurrentUserInfo()) UserManagerCC::getInstance()->createDefaultUser();
    }
    static AIPracticeManager* manager() { return AIPracticeManager::getInstance(); }

    void changeReplies(std::function<void(Json::Value& reply)> change)
    {
        std::lock_guard lock(mutex_);
        change_ = std::move(change);
    }
    std::vector<Json::Value> getRequests()
    {
        std::lock_guard lock(mutex_);
        return requests_;
    }
    std::atomic<bool> held = false; // replies wait

private:
    static Json::Value readFields(const std::string& request)
    {
        std::string text;
        for (size_t i = request.find("text=") + 5; i < request.size(); i += request[i] == '%' ? 3 : 1)
            text += request[i] == '%' ? char(std::stoi(request.substr(i + 1, 2), nullptr, 16)) : request[i];
        Json::Value fields;
        parseJson(text, fields);
        return fields;
    }
    std::string answer(const std::string& request)
    {
        size_t from = request.find("math/practiceAI/");
        if (from == std::string::npos) return LocalServer::answer("", "", 404);
        while (held) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        std::lock_guard lock(mutex_);
        requests_.push_back(readFields(request));
        Json::Value reply = api_.answer(request.substr(from, request.find(' ', from) - from), requests_.back());
        if (change_) change_(reply);
        return LocalServer::answer(writeJson(reply));
    }

    std::mutex mutex_;
    std::function<void(Json::Value&)> change_;
    std::vector<Json::Value> requests_;
    localserver::Api api_{""};
    LocalServer server_{[this](const std::string& request) { return answer(request); }};
};
