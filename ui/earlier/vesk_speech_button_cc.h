#pragma once

#include "ui/earlier/speech_button.h"

// Speaks through TTSCloud. Its done blocks hear only of speech that was heard.
class VeskSpeechButtonCC : public SpeechButton
{
public:
    static VeskSpeechButtonCC* create();
    bool init() override;
    static VeskSpeechButtonCC* getCurrentSpeechButton() { return current_; } // the newest one

    void playSpeech() { speak(false); }
    void autoPlaySpeech() { speak(true); }
    void play(std::function<void()> done);
    void autoPlay(std::function<void()> done);
    void autoPlayWithStart(std::function<void()> done);
    void stopSpeech();
    void stopPlaying();
    void speechDone();
    void reset() {}

protected:
    ~VeskSpeechButtonCC() override;
    void onSpeechPressed() override { playSpeech(); }

private:
    void speak(bool automatically);

    static VeskSpeechButtonCC* current_;
    std::function<void()> speechDoneBlock_;
};
