#pragma once

#include <functional>

#include "engine/animation/skeleton.h"
#include "engine/engine.h"

namespace HalvoGameCommon
{

class VoiceRecordIndicator;

// Starts and ends the recording of a child's answer. The owner records, and tells how loud it is.
class VoiceRecordButton : public Node
{
public:
    enum class eButtonSize { large, small };

    static VoiceRecordButton* create(eButtonSize size, bool hidden = false);
    bool init(eButtonSize size, bool hidden);

    std::function<void()> onTapToStart, onTapWhileRecording, onSpeaking, onAutoStop;

    void show_button();
    void hide_button();
    void enable_button(); // for one tap; a hand points at it when none comes
    void disable_button();

    // Listens soon; onAutoStop follows the answer, or so many seconds without one (0: wait for ever).
    void start_button(float seconds);
    void start_button_with_count(std::function<void()> counting); // in two steps, around a countdown
    void finish_button_with_count(float seconds, std::function<void()> pressed);
    void stop_button(bool showDisabled);
    void onAmplitude(int loudness);

private:
    bool take(Touch* touch);
    void beginStart();
    void listenIn(float delay, float seconds);
    void playThenLoop(const char* first, const char* loop, std::function<void()> looping = {});
    void showDisabled();
    void hideHand();

    Skeleton *button_ = nullptr, *hand_ = nullptr;
    VoiceRecordIndicator* bars_ = nullptr;
    bool shown_ = false, enabled_ = false, started_ = false, armed_ = false;
};

} // namespace HalvoGameCommon
