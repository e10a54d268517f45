#pragma once

#include <string>

#include "engine/engine.h"

// The doctor of the daily challenge, who says one thing to his left and another to his right.
// His origin is the middle of the ground.
class TalkingDoctor : public Node
{
public:
    enum class DoctorSfxEnum { normal, whisper, idle, none };
    struct Talk {
        int pose;
        std::string left, right; // the ends of his phrases' keys; the left one may be empty
        float pause;             // between them
        DoctorSfxEnum sound = DoctorSfxEnum::normal;
        std::string emphasis = {}; // a text under the right one
    };

    static TalkingDoctor* create() { return make<TalkingDoctor>(); }
    bool init() override;

    void talk(const Talk& talk); // in place of what he was saying
    void hush();

private:
    Action* say(const Talk& talk, bool onRight);
    void showBubble(bool onRight, const std::string& text, const std::string& emphasis);
    void playDoctorSfx(DoctorSfxEnum sound);

    Sprite* figure_ = nullptr;
    Node* bubbles_ = nullptr;
    int soundId_ = -1;
};
