#pragma once

#include "ui/earlier/speech_button.h"

// Can say so when there is no connection.
class VeskSpeechButtonV2 : public SpeechButton
{
public:
    static VeskSpeechButtonV2* create();

    void play(bool showAlert);
    void autoPlayWithStart(bool showAlert);
    void setOnSpeechDone(std::function<void(bool spoken)> done) { speechDoneBlock_ = std::move(done); }
    void stop();
    void speechDone();

protected:
    ~VeskSpeechButtonV2() override;
    void onSpeechPressed() override { play(true); }

private:
    static inline VeskSpeechButtonV2* lastSpeaker_ = nullptr; // stopped speech tells nobody, so the next one ends it

    std::function<void(bool)> speechDoneBlock_;
};
