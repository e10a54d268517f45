#pragma once

#include <vector>

#include "host/desktop_host.h"

// A device whose facts are set, whose ids repeat with the seed, and that opens
// nothing: it notes what it was asked to. Alerts are drawn as ever.
class TestHost : public DesktopHost
{
public:
    struct Mail {
        std::string to, subject, body;
    };

    explicit TestHost(unsigned seed = 1) : seed_(seed) {}

    bool debug = false, online = true, mailProgram = true;
    bool hasProviders = true; // for signing in with their accounts
    std::string appVersion = "1.0.0", language = "en", country = "US";
    std::vector<std::string> openedAddresses;
    std::vector<Mail> mails;
    // What a provider or the sender of phone codes answers at once; empty: the device has none.
    std::string signInResult, phoneCodeAnswer;
    std::vector<SignInProvider> signIns;
    std::vector<std::string> phoneCodes; // "zone phone"

    bool isDebug() override { return debug; }
    std::string getRandomUUID() override;
    std::string getAppVersion() override { return appVersion; }
    std::string getOSVersion() override { return "1"; }
    std::string getDeviceName() override { return "Test device"; }
    std::string getLanguage() override { return language; }
    std::string getCountry() override { return country; }
    bool isOnline() override { return online; }
    void openBrowser(const std::string& address) override { openedAddresses.push_back(address); }
    void sendEmail(const std::string& to, const std::string& subject, const std::string& body,
                   const std::string& chooserTitle, std::function<void()> failed) override;
    void moveToBackground() override {}
    bool canSignIn(SignInProvider) override { return hasProviders; }
    bool signIn(SignInProvider provider, std::function<void(const std::string&)> done) override;
    bool sendPhoneCode(const std::string& zone, const std::string& phone,
                       std::function<void(const std::string&)> done) override;

private:
    unsigned seed_, ids_ = 0;
};
