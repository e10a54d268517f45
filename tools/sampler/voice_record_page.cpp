#include <cmath>

#include "engine/engine.h"
#include "gamekit/earlier/voice_record_button.h"
#include "tools/sampler/pages.h"
#include "ui/place.h"

using HalvoGameCommon::VoiceRecordButton;

// Two buttons that hear a voice for two seconds, whenever they listen.
void showVoiceRecording(Node* stage)
{
    constexpr float kVoice = 2, kLongest = 4;
    float x = stage->getContentSize().width / 2 - 350;
    for (auto size : {VoiceRecordButton::eButtonSize::large, VoiceRecordButton::eButtonSize::small}) {
        auto* button = VoiceRecordButton::create(size);
        button->setAnchorPoint(anchor::middle);
        button->setPosition(x, 600);
        stage->addChild(button);
        x += 700;

        auto stop = [button] {
            button->unschedule("voice");
            button->stop_button(true);
            button->scheduleOnce([button](float) { button->enable_button(); }, 2, "again");
        };
        button->onTapToStart = [button] {
            button->start_button(kLongest);
            auto speak = [button, heard = 0.f](float seconds) mutable {
                heard += seconds;
                button->onAmplitude(heard < kVoice ? 5500 + int(4000 * std::sin(heard * 9)) : 0);
            };
            button->schedule(speak, "voice");
        };
        button->onTapWhileRecording = button->onAutoStop = stop;
        button->enable_button();
    }
}
