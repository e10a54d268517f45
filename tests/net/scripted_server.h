#pragma once

#include <gmock/gmock.h>
#include <json/value.h>
#include <mutex>
#include <thread>

#include "engine/services/downloader.h"
#include "engine/services/http.h"
#include "foundation/json_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "host/test_host.h"
#include "net/account_manager_cc.h"
#include "net/classroom_manager.h"
#include "net/school_manager_cc.h"
#include "tests/engine/services/local_server.h"
#include "tests/ui/app_screen.h"
#include "users/restore_records.h"
#include "users/user_manager_cc.h"

// A screen on a device where nobody is signed in, and a server that answers as the test says.
class ScriptedServer : public AppScreen
{
protected:
    void SetUp() override
    {
        Host::setInstance(std::make_unique<TestHost>());
        AppScreen::SetUp();
        NetworkManagerCC::getInstance()->setServerAddress(server.url(""));
        restart();
    }
    void TearDown() override
    {
        held = false;
        NetworkManagerCC::getInstance()->shutdown();
        AppScreen::TearDown();
        FileWriter::getInstance()->finish();
        std::filesystem::remove_all(files->getWritablePath());
        restart();
        VeskFontManager::getInstance()->setDyslexic(false);
        Host::setInstance(nullptr);
    }
    void restart() { restoreRecords(); }

    // What isn't told here succeeds without data.
    void serve(const std::string& path, const std::string& body, int status = 200)
    {
        std::lock_guard lock(mutex_);
        replies_[path] = LocalServer::answer(body, "", status);
    }
    void accept(const std::string& path, const std::string& data)
    {
        serve(path, R"({"result":true,"data":)" + data + "}");
    }
    void refuse(const std::string& path, const std::string& code)
    {
        serve(path, R"({"result":false,"errorCode":")" + code + "\"}");
    }
    static void goOffline() { NetworkManagerCC::getInstance()->setServerAddress("http://localhost:1/"); }

    // The bodies that came to a path since the last look.
    std::vector<std::string> takeRequests(const std::string& path)
    {
        std::lock_guard lock(mutex_);
        return std::exchange(requests_[path], {});
    }
    // Until all replies have been handled, also those to what they sent.
    void settle()
    {
        auto isWorking = [] {
            return HttpClient::getInstance()->getPendingCount() + Downloader::getPendingCount() > 0;
        };
        held = false;
        for (int round = 0; round < 6; ++round) {
            while (isWorking()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
            frame();
        }
        frames(0.3f);
    }
    void cancelBlocker()
    {
        frames(3);
        touch("Cancel");
        settle();
    }

    static Json::Value json(const std::string& text)
    {
        Json::Value value;
        EXPECT_TRUE(parseJson(text, value)) << text;
        return value;
    }
    UserInfoCC* addChild(const std::string& name, bool bound = false, int level = 1)
    {
        users->chooseNewUser();
        UserInfoCC* child = users->getCurrentUserInfo();
        child->user.name = name;
        child->user.dailyInfo.dailyLevel = level;
        child->user.isSync = bound;
        child->user.accountId = bound ? account->getAccountId() : "";
        EXPECT_EQ(users->registerUser(child, false, true), 0);
        return child;
    }
    void signIn(const std::string& type = "personal", int limit = 3)
    {
        account->maxUserCount = limit;
        account->signIn("ann@example.org", "a1", "g1", type, false);
        settle();
    }

    AccountManagerCC* account = AccountManagerCC::getInstance();
    ClassroomManager* classes = ClassroomManager::getInstance();
    SchoolManagerCC* school = SchoolManagerCC::getInstance();
    UserManagerCC* users = UserManagerCC::getInstance();
    std::atomic<bool> held = false; // replies wait

private:
    std::string answer(const std::string& request)
    {
        while (held) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        if (request.find("\r\n\r\n") == std::string::npos) return ""; // cut off at the test's end
        size_t from = request.find('/') + 1;
        std::string path = request.substr(from, request.find(' ', from) - from);
        std::lock_guard lock(mutex_);
        requests_[path].push_back(request.substr(request.find("\r\n\r\n") + 4));
        return replies_.contains(path) ? replies_[path] : LocalServer::answer(R"({"result":true})");
    }

    std::mutex mutex_;
    std::map<std::string, std::string> replies_;
    std::map<std::string, std::vector<std::string>> requests_;

protected:
    LocalServer server{[this](const std::string& request) { return answer(request); }};
};
