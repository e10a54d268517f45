#pragma once

#include <functional>
#include <memory>
#include <string>

// Speaks one text at a time, for the speech buttons of forms. Files of earlier runs are good.
class TTSCloud
{
public:
    static TTSCloud* getInstance();

    // `done` hears whether the text was spoken; without a connection an alert says so. An
    // empty text starts nothing.
    void playSpeech(const std::string& text, std::function<void(bool)> done);
    // Nobody asked for this one: when it fails or takes too long, the caller goes on as if it
    // had been heard.
    void autoplaySpeech(const std::string& text, std::function<void(bool)> done);
    void stopSpeech(); // `done` isn't called any more
    void preload(const std::string& text);

private:
    struct Speech {
        std::function<void(bool)> done;
        bool automatic;
        int voice;
    };

    TTSCloud() = default;
    void play(std::string text, bool automatic, std::function<void(bool)> done);
    void speak(const std::string& text);
    void fail();
    void end(bool heard);

    std::shared_ptr<Speech> current_;
};
