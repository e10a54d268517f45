#pragma once

#include <memory>
#include <string>

#include "ui/buttons/vesk_button_cc.h"

// What the two speech buttons share: a speaker that reads a sentence aloud, looks pressed
// while it does, and turns the music down.
class SpeechButton : public VeskButtonCC
{
public:
    using VeskButtonCC::init;
    bool init() override;

    void setSpeechSentence(const std::string& text);
    void setAutoPlayWithStart(bool on) { autoPlayOnStart_ = on; } // the next automatic start plays
    void hideButton();
    void showButton();
    bool isPlaying() const { return playing_; }

    bool speechEnabled = true; // whether a touch starts it

protected:
    ~SpeechButton() override;

    virtual void onSpeechPressed() = 0;
    bool canAutoPlay() const { return autoPlayOnStart_ && !playing_; }
    const std::string& getSentence() const { return sentence_; }

    void begin();
    void turnMusicDown();
    void restoreMusic();
    void end();         // without a word
    void countReplay(); // in the game's log
    // Does nothing once the speech was ended or the button is gone.
    std::function<void(bool)> guard(std::function<void(bool)> done) const;

    void onPressStateChangedToNormal() override;
    void onPressStateChangedToPressed() override;

private:
    std::string sentence_;
    bool playing_ = false, autoPlayOnStart_ = false, musicIsDown_ = false;
    std::shared_ptr<int> turn_; // of the speech that is being heard
};
