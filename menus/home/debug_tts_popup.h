#pragma once

#include "ui/popups/vesk_popup_view_cc.h"

namespace HalvoGameCommon
{
class SpeakerButton;
}

// For developers: speaks what is typed, and the phrases of "data/tts.csv" in the app's language.
class DebugTTSPopup : public VeskPopupViewCC
{
public:
    static DebugTTSPopup* create(Node* parent);
    bool init(Node* parent);

private:
    void addControls(Node* content);
    float addPhrases(Node* content); // returns how far down they go
    void speak(const std::string& text);

    HalvoGameCommon::SpeakerButton* speaker_ = nullptr;
    bool cardinal_ = false; // typed digits are read as one number
};
