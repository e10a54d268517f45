#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <atomic>
#include <mutex>
#include <thread>

#include "app/app_controller.h"
#include "app/davadade_application.h"
#include "engine/services/key_value_store.h"
#include "host/test_host.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "tests/engine/services/local_server.h"
#include "tools/play/driver.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

// The whole app at its home scene, in English and with the privacy policy agreed to. Its server
// refuses all that a test gives no reply for.
class RunningApp : public testing::Test
{
protected:
    explicit RunningApp(Driver::Options options = {})
    {
        if (options.language.empty()) options.language = "en";
        options.consented = true;
        setenv("DAVADADE_API_ROOT", server.url("").c_str(), 1);
        NetworkManagerCC::getInstance()->setServerAddress(server.url(""));
        driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
        driver->see("#go");
        driver->wait(3);
    }
    ~RunningApp() override
    {
        setSilent(false);
        account->signOff(false, true);
        driver = nullptr;
        unsetenv("DAVADADE_API_ROOT");
        NetworkManagerCC::getInstance()->setServerAddress("http://localhost:1/");
    }

    void reply(const std::string& path, const std::string& body)
    {
        std::lock_guard lock(mutex_);
        replies_[path] = body;
    }
    void setSilent(bool silent) // the server takes requests and doesn't answer
    {
        silent_ = silent;
        driver->setServerSilent(silent);
    }
    int countRequests(const std::string& path)
    {
        std::lock_guard lock(mutex_);
        return int(std::ranges::count_if(requests_, [&](auto& each) { return each.find(path) != std::string::npos; }));
    }

    UserRawInfoCC& child() { return users->getCurrentUserInfo()->user; }
    void signIn(const std::string& type = "normal")
    {
        account->signIn("mum@example.org", "account", "group", type, false);
    }
    void goHome()
    {
        app->handleBackToTitle();
        driver->wait(1);
    }
    void open(const AppController::SceneFactory& createScene)
    {
        app->replaceScene(createScene);
        driver->wait(3);
    }
    std::string tapForScene(const std::string& what)
    {
        driver->tap(what);
        driver->wait(3);
        return getScene();
    }
    static std::string getScene() { return Director::getInstance()->getRunningScene()->getName(); }
    static bool sees(const std::string& what)
    {
        std::string reason;
        return StageView().find(what, reason) != nullptr;
    }

private:
    std::string answer(const std::string& request)
    {
        while (silent_) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        std::lock_guard lock(mutex_);
        requests_.push_back(request);
        for (auto& [path, body] : replies_)
            if (request.find(path) != std::string::npos) return body;
        return R"({"result":false,"errorCode":"XX00"})";
    }

    std::atomic<bool> silent_ = false;
    std::mutex mutex_;
    std::map<std::string, std::string> replies_;
    std::vector<std::string> requests_;

protected:
    LocalServer server{[this](const std::string& request) { return LocalServer::answer(answer(request)); }};
    std::unique_ptr<Driver> driver;
    AppController* app = AppController::getInstance();
    AccountManagerCC* account = AccountManagerCC::getInstance();
    UserManagerCC* users = UserManagerCC::getInstance();
    KeyValueStore* store = KeyValueStore::getInstance();
};
