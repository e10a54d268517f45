#pragma once

#include <functional>
#include <memory>
#include <string>

// What only the device around the app can do. Every call comes from the engine
// thread, and every answer goes there.
class Host
{
public:
    static Host* getInstance();
    static void setInstance(std::unique_ptr<Host> host);
    virtual ~Host() = default;

    // --- The device
    virtual bool isDebug() = 0; // a development build
    virtual std::string getRandomUUID() = 0;
    virtual std::string getDeviceID() = 0;
    virtual std::string getAppVersion() = 0;
    virtual std::string getOSVersion() = 0;
    virtual std::string getDeviceName() = 0;
    virtual std::string getBundleIdentifier() = 0;
    virtual std::string getChinaStore() = 0; // "": not from such a store
    virtual std::string getCountry() = 0;    // two letters
    virtual std::string getLanguage() = 0;   // "en", "zh-Hans", ...
    virtual std::string getTimeOffset() = 0; // milliseconds east of UTC, as digits
    virtual bool isOnline() = 0;

    // --- Outside the app
    virtual void openBrowser(const std::string& address) = 0;
    // `failed`: no mail program opened. A device may take seconds to find that out.
    virtual void sendEmail(const std::string& to, const std::string& subject, const std::string& body,
                           const std::string& chooserTitle, std::function<void()> failed) = 0;
    virtual void setFullScreen() = 0;
    virtual void moveToBackground() = 0;

    // Shows a dialog over the scenes and returns its id at once. An empty text is
    // no button. `dismissed` gets the id and the pressed button, 0 to 2.
    virtual std::string showNativeAlert(const std::string& title, const std::string& message,
                                        const std::string& button1, const std::string& button2,
                                        const std::string& button3,
                                        std::function<void(const std::string& id, int button)> dismissed) = 0;

    // --- A small store shared with sister apps
    virtual std::string queryShareDB(const std::string& key, const std::string& fallback) = 0;
    virtual void replaceShareDB(const std::string& key, const std::string& value) = 0;
    virtual std::string getTimerElapsedTime() = 0; // seconds played, one number an app, comma-separated

    // --- Not offered on every device: false then, and no answer comes. Pictures are
    // always answered: a reader that isn't there is never ready (0) and reads "".
    enum class SignInProvider { kakao, kakaoWeb, google }; // the first by the KakaoTalk app
    virtual bool canSignIn(SignInProvider provider) = 0;   // only then it is offered
    virtual bool signIn(SignInProvider provider, std::function<void(const std::string& json)> done) = 0;
    virtual void signOut(SignInProvider provider) = 0;
    virtual bool sendPhoneCode(const std::string& zone, const std::string& phone,
                               std::function<void(const std::string& answer)> done) = 0;
    virtual void initPictureReader(const std::string& modelPath, const std::string& labels, bool flag, int mode,
                                   std::function<void(int ready)> done) = 0;
    virtual void readPicture(const std::string& path, int width, int height,
                             std::function<void(const std::string& result)> done) = 0;
    virtual void initSpeech(const std::string& language, std::function<void(int status)> ready,
                            std::function<void()> done) = 0; // `done` after each text that was spoken
    virtual void speak(const std::string& text) = 0;
    virtual void stopSpeech() = 0;
    virtual void shutdownSpeech() = 0;
};
