#pragma once

#include <json/value.h>

#include "app/app_controller.h"
#include "app/davadade_application.h"
#include "engine/services/http.h"
#include "foundation/analytics.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "host/alert_view.h"
#include "host/test_host.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/onboarding_scene.h"
#include "tools/localserver/stand_in_server.h"
#include "tools/play/driver.h"
#include "ui/buttons/vesk_push_button.h"
#include "users/user_manager_cc.h"

// A parent in front of a fresh app, at its home scene, with a server that knows nobody yet.
class Parent : public testing::Test
{
protected:
    static constexpr char kEmail[] = "ann@post.org", kPassword[] = "secret1", kNumber[] = "13812345678";

    explicit Parent(Driver::Options options = {})
    {
        if (options.language.empty()) options.language = "en";
        server.serve();
        server.offer();
        launch(options);
    }
    ~Parent() override
    {
        accounts()->signOff(false, true);
        driver = nullptr;
    }

    void launch(const Driver::Options& options)
    {
        driver = nullptr;
        NetworkManagerCC::getInstance()->setServerAddress(server.getAddress());
        driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
        Analytics::agreeToPolicy();
        driver->goHome();
    }
    static void setLanguage(const std::string& code)
    {
        LanguageManager::getInstance()->changeLanguage(LanguageManager::getLanguageType(code));
    }
    static AccountManagerCC* accounts() { return AccountManagerCC::getInstance(); }
    static UserInfoCC* child() { return UserManagerCC::getInstance()->getCurrentUserInfo(); }

    // --- The server
    Json::Value ask(const std::string& path, const std::map<std::string, std::string>& members)
    {
        Json::Value request;
        request["installId"] = "another device";
        request["countryCallingCode"] = "86";
        for (const auto& [name, value] : members) request[name] = value;
        return server.ask(path, request);
    }
    void makeEmailAccount() { ask("account/signup", {{"email", kEmail}, {"password", kPassword}}); }
    void makePhoneAccount()
    {
        ask("account/requestSMS", {{"phoneNumber", kNumber}});
        ask("account/verifySMS", {{"phoneNumber", kNumber}, {"verifyCode", "123456"}});
        ask("account/signupPhoneNumber", {{"phoneNumber", kNumber}, {"password", kPassword}});
    }
    bool takesPassword(const std::string& email, const std::string& password)
    {
        return ask("account/signin", {{"email", email}, {"password", password}, {"accountType", "personal"}})["data"]
            .isMember("accountId");
    }
    void awaitReplies()
    {
        driver->setServerSilent(false);
        for (int frame = 0; frame < 500 && HttpClient::getInstance()->getPendingCount() > 0; ++frame)
            driver->wait(0.02f);
        driver->wait(0.02f); // the last reply comes with a frame
    }
    static void goOffline() { NetworkManagerCC::getInstance()->setServerAddress("http://localhost:1/"); }
    void turnTo(const StandInServer& other, bool isSilent = false)
    {
        NetworkManagerCC::getInstance()->setServerAddress(other.getAddress());
        driver->setServerSilent(isSilent);
    }

    // --- The screen
    void open(Scene* scene)
    {
        Director::getInstance()->replaceScene(scene);
        driver->wait(0.6f);
    }
    void open(const std::string& page, const std::string& returnMode = "title")
    {
        open(Onboarding201910::OnboardingScene::createScene(page, returnMode));
    }
    void tap(const std::string& what)
    {
        driver->tap(what);
        driver->wait(0.8f);
    }
    void fill(const std::string& box, const std::string& text)
    {
        tap(box);
        driver->type(std::string(30, '\b') + text);
    }
    bool sees(const std::string& what)
    {
        std::string reason;
        return StageView().find(what, reason) != nullptr;
    }
    bool isEnabled(const std::string& button)
    {
        return dynamic_cast<VeskPushButton&>(*driver->see(button)).isEnabled();
    }
    bool isMarkedWrong(const std::string& box)
    {
        return std::ranges::any_of(driver->see(box)->getChildren(), [](const auto& part) {
            return part->isVisible() && part->getPositionX() < 0; // the mark stands before the box
        });
    }
    // Closes the alert and gives its last words; "" without one.
    std::string readAlert()
    {
        if (AlertView::getAlerts().empty()) return "";
        AlertView::Alert alert = AlertView::getAlerts().back();
        AlertView::press(alert.id, 0);
        driver->wait(0.5f);
        return alert.texts.message.empty() ? alert.texts.title : alert.texts.message;
    }
    static std::string describeError(const std::string& code)
    {
        return LocalizationManager::getInstance()->getErrorMessageForKey(code);
    }
    void expectHome() { EXPECT_NO_THROW(driver->see("#go")); }

    StandInServer server;
    std::unique_ptr<Driver> driver;
};
