#pragma once

#include <functional>
#include <string>

// Speaks texts by the older way, for the speech buttons of forms.
class TTSCloud
{
public:
    static TTSCloud* getInstance();

    // `done` hears whether the text was spoken. An empty text starts nothing.
    void playSpeech(const std::string& text, std::function<void(bool)> done);
    void autoplaySpeech(const std::string& text, std::function<void(bool)> done);
    void stopSpeech(); // `done` isn't called any more

private:
    TTSCloud() = default;
};
