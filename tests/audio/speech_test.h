#pragma once

#include <algorithm>
#include <mutex>
#include <thread>

#include "audio/speech_store.h"
#include "engine/services/http.h"
#include "foundation/language_manager.h"
#include "net/network_manager_cc.h"
#include "tests/engine/services/local_server.h"
#include "tests/engine/sound/wave.h"
#include "tests/foundation/device.h"

// A store of speech and a server that fills it, both as good as the test wants them.
class SpeechTest : public Device
{
protected:
    SpeechTest()
    {
        setLanguage("en");
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        setenv("DAVADADE_DOWNLOAD_ROOTS", server_.url("expansion/").c_str(), 1);
        NetworkManagerCC::getInstance()->setServerAddress(server_.url(""));
        endSilence();
    }
    ~SpeechTest() override
    {
        HttpClient::getInstance()->shutdown();
        unsetenv("DAVADADE_DOWNLOAD_ROOTS");
        NetworkManagerCC::getInstance()->setServerAddress("");
    }

    static void setLanguage(const std::string& code)
    {
        LanguageManager::getInstance()->applyLanguage(LanguageManager::getLanguageType(code));
    }
    std::function<void(bool)> tell()
    {
        return [this](bool spoken) { told += spoken ? '+' : '-'; };
    }
    // The network works in real time meanwhile.
    void frames(double seconds)
    {
        for (int i = 0; i < seconds * 60; ++i) {
            for (int ms = 0; !slow && ms < 5000 && HttpClient::getInstance()->getPendingCount() > 0; ++ms)
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            wait(1 / 60.);
            Director::getInstance()->runFrame(1 / 60.f);
        }
    }
    // A text that comes ends the silence that another test has left.
    void endSilence()
    {
        static int count = 0;
        std::string text = "new " + std::to_string(++count);
        knows = true;
        SpeechStore::getInstance()->load(text, true, [](bool) {});
        frames(0.1);
        files->removeFile(SpeechStore::getInstance()->getPath(text));
        knows = false;
        takeRequests();
    }
    std::string takeRequests()
    {
        std::lock_guard lock(mutex_);
        return std::exchange(requests_, "");
    }

    std::string told;                               // "+" for each success, "-" for each failure
    std::atomic<bool> knows = false, speaks = true; // what the store has, what the server can
    std::atomic<bool> answers = true, slow = false;
    std::string sound = makeWave(1);

private:
    std::string reply(const std::string& request)
    {
        while (slow) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        if (!answers) return "";
        bool asked = request.starts_with("POST /tts/synthesize ");
        std::lock_guard lock(mutex_);
        requests_ += asked ? "speak " : "get ";
        if (asked && speaks) knows = true;
        if (asked) return LocalServer::answer(speaks ? R"({"result":true})" : R"({"result":false})");
        return knows ? LocalServer::answer(sound) : LocalServer::answer("", "", 404);
    }

    std::mutex mutex_;
    std::string requests_;
    LocalServer server_{[this](const std::string& request) { return reply(request); }};
};
