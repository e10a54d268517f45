/*
 * Runs a record button through its states: disabled, enabled, an optional count, then listening
 * until a tap or the indicator ends it. The owner drives these steps through the public methods
 * and answers the tap callbacks. Three flags decide about touches: shown_ and enabled_ must hold,
 * and armed_ lets one tap through at a time, while started_ selects the callback. Animations and
 * the loudness bars follow along.
 */
#include "gamekit/earlier/voice_record_button.h"

#include "gamekit/earlier/voice_record_indicator.h"
#include "gamekit/spine_util.h"

namespace HalvoGameCommon
{

constexpr char kListen[] = "listen", kHand[] = "hand";

static std::string getFile(const std::string& name)
{
    return "main/common/spines/voicerecordbutton/" + name;
}

static void call(const std::function<void()>& callback)
{
    // Runs a copy, so that a callback may replace or clear itself while it runs; an empty one is
    // skipped.
    if (auto copy = callback) copy();
}

VoiceRecordButton* VoiceRecordButton::create(eButtonSize size, bool hidden)
{
    return make<VoiceRecordButton>(size, hidden);
}

bool VoiceRecordButton::init(eButtonSize size, bool hidden)
{
    bool small = size == eButtonSize::small;
    float side = small ? 288 : 360;
    shown_ = !hidden;
    setContentSize({side, side});
    setVisible(shown_);
    setCascadeOpacity(true);

    button_ = SpineUtil::createSkeletonAnimation(getFile("ui_btn_speaking.json"), getFile("ui_speaking.atlas"));
    button_->setScale(small ? 0.75f : 1);
    button_->setCascadeOpacity(true);
    bars_ = small ? VoiceRecordIndicator::create(getFile("indicator_75.png"), {4, 5, 2, 1}, 170, 185, 120)
                  : VoiceRecordIndicator::create(getFile("indicator_100.png"), {6, 7, 2, 1}, 238, 258, 160);
    bars_->setAnchorPoint({0.5f, 0.5f});
    hand_ = SpineUtil::createSkeletonAnimation(getFile("hand_guide_ani.json"), getFile("ui_speaking.atlas"));
    hand_->setVisible(false);
    for (Node* part : {static_cast<Node*>(button_), static_cast<Node*>(bars_), static_cast<Node*>(hand_)}) {
        // The hand sits at the middle of the top edge, the other parts in the centre.
        part->setPosition(side / 2, part == hand_ ? side : side / 2);
        addChild(part);
    }
    showDisabled();

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return take(touch); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

bool VoiceRecordButton::take(Touch* touch)
{
    if (!shown_ || !enabled_ || !armed_) return false;
    // The bounding box is in the parent's space, so the touch is converted to that and not to this
    // node's own.
    if (!getBoundingBox().contains(getParent()->convertToNodeSpace(touch->getLocation()))) return false;
    // Disarmed before the callback, which may arm it again; a quick second tap is let go until
    // then.
    armed_ = false;
    call(started_ ? onTapWhileRecording : onTapToStart);
    return true;
}

// --- Look

void VoiceRecordButton::playThenLoop(const char* first, const char* loop, std::function<void()> looping)
{
    button_->setAnimation(0, first, false)->onComplete = [this, loop, looping = std::move(looping)](Skeleton::Entry*) {
        // Copied out first, as the next setAnimation replaces the entry whose handler is running
        // and may take this closure with it.
        auto next = looping;
        button_->setAnimation(0, loop, true);
        call(next);
    };
}

void VoiceRecordButton::showDisabled()
{
    auto* current = button_->getCurrent(0);
    // Leaves the pressed and speaking looks through a closing animation; from any other the
    // disabled loop starts at once.
    if (current && (current->animation == "btn_press" || current->animation == "btn_speak_ing"))
        playThenLoop("btn_change_out", "btn_unable");
    else
        button_->setAnimation(0, "btn_unable", true);
}

void VoiceRecordButton::hideHand()
{
    unschedule(kHand);
    hand_->setVisible(false);
}

void VoiceRecordButton::show_button()
{
    if (std::exchange(shown_, true)) return;
    // Stops a fade-out still under way, whose final hide would make the button vanish again.
    stopAllActions();
    setVisible(true);
    setOpacity(0);
    runAction(act::fadeIn(0.1f));
    // It comes back disabled, so enable_button has to follow before it takes a tap.
    disable_button();
}

void VoiceRecordButton::hide_button()
{
    if (!std::exchange(shown_, false)) return;
    stopAllActions();
    // Hidden after the fade, but shown_ is false from the start, so touches are refused meanwhile.
    runAction(act::sequence({act::fadeOut(0.1f), act::hide()}));
    disable_button();
}

void VoiceRecordButton::enable_button()
{
    enabled_ = armed_ = true;
    button_->setAnimation(0, "btn_enable", true);
    auto point = [this](float) {
        hand_->setVisible(true);
        hand_->setAnimation(0, "handguide_bottom", true);
    };
    // Calling this again starts the hand's three seconds anew.
    unschedule(kHand);
    scheduleOnce(point, 3, kHand);
}

void VoiceRecordButton::disable_button()
{
    enabled_ = false;
    showDisabled();
    hideHand();
}

// --- Recording

void VoiceRecordButton::beginStart()
{
    // From here a tap means stopping. After a tap to start, armed_ stays false until listening
    // begins.
    started_ = true;
    hideHand();
    bars_->hideIndicator();
}

void VoiceRecordButton::start_button(float seconds)
{
    beginStart();
    playThenLoop("btn_change_in", "btn_press");
    listenIn(0.5f, seconds);
}

void VoiceRecordButton::start_button_with_count(std::function<void()> counting)
{
    beginStart();
    // Doesn't listen yet: finish_button_with_count does that once the count is over.
    playThenLoop("btn_loading_start", "btn_loading_loop", std::move(counting));
}

void VoiceRecordButton::finish_button_with_count(float seconds, std::function<void()> pressed)
{
    beginStart();
    playThenLoop("btn_loading_end", "btn_press_0", std::move(pressed));
    listenIn(0.7f, seconds);
}

void VoiceRecordButton::listenIn(float delay, float seconds)
{
    auto speaking = [this] {
        button_->setAnimation(0, "btn_speak_ing", true);
        call(onSpeaking);
    };
    auto stopped = [this] {
        // Disarmed first, so that a tap can't report a second end after the automatic one.
        armed_ = false;
        call(onAutoStop);
    };
    auto listen = [=, this](float) {
        // A tap can stop the recording from now on, when the bars start too.
        armed_ = true;
        bars_->startAutoStartStop(seconds, speaking, stopped);
    };
    // Drops a start still waiting, so that one listening is pending at most.
    unschedule(kListen);
    scheduleOnce(listen, delay, kListen);
}

void VoiceRecordButton::stop_button(bool showsDisabled)
{
    enabled_ = started_ = armed_ = false;
    if (showsDisabled) showDisabled();
    // Without this, a stop during the delay would still be followed by listening, with the button
    // armed again.
    unschedule(kListen);
    bars_->onRecordStopped();
    bars_->hideIndicator();
}

void VoiceRecordButton::onAmplitude(int loudness)
{
    bars_->onAmplitude(loudness);
}

} // namespace HalvoGameCommon
