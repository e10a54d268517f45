#pragma once

#include <optional>

#include "engine/base/value.h"
#include "host/host.h"

// A Linux desktop. What it can't do is answered in a way that lets the app go on.
class DesktopHost : public Host
{
public:
    bool isDebug() override { return false; }
    std::string getRandomUUID() override;
    std::string getDeviceID() override { return ""; }
    std::string getAppVersion() override { return "1.0.0"; }
    std::string getOSVersion() override;
    std::string getDeviceName() override;
    std::string getBundleIdentifier() override { return "com.davadade.desktop"; }
    std::string getChinaStore() override { return ""; }
    std::string getCountry() override { return "US"; }
    std::string getLanguage() override;
    std::string getTimeOffset() override;
    bool isOnline() override;

    void openBrowser(const std::string& address) override;
    void sendEmail(const std::string& to, const std::string& subject, const std::string& body,
                   const std::string& chooserTitle, std::function<void()> failed) override;
    void setFullScreen() override {}
    void moveToBackground() override;
    std::string showNativeAlert(const std::string& title, const std::string& message, const std::string& button1,
                                const std::string& button2, const std::string& button3,
                                std::function<void(const std::string& id, int button)> dismissed) override;

    std::string queryShareDB(const std::string& key, const std::string& fallback) override;
    void replaceShareDB(const std::string& key, const std::string& value) override;
    std::string getTimerElapsedTime() override;

    bool canSignIn(SignInProvider) override { return false; }
    bool signIn(SignInProvider, std::function<void(const std::string&)>) override { return false; }
    void signOut(SignInProvider) override {}
    bool sendPhoneCode(const std::string&, const std::string&, std::function<void(const std::string&)>) override
    {
        return false;
    }
    void initPictureReader(const std::string& modelPath, const std::string& labels, bool flag, int mode,
                           std::function<void(int ready)> done) override;
    void readPicture(const std::string& path, int width, int height,
                     std::function<void(const std::string& result)> done) override;
    void initSpeech(const std::string&, std::function<void(int)>, std::function<void()>) override {}
    void speak(const std::string&) override {}
    void stopSpeech() override {}
    void shutdownSpeech() override {}

private:
    engine::ValueMap& getShared();
    std::optional<engine::ValueMap> shared_; // its file, from the first use on
};
