/*
 * Shows bars that breathe while waiting for a voice and then ripple with its loudness. A start
 * method resets bars and timers; after that the owner passes amplitudes to onAmplitude(), which
 * lets listen() judge the voice and stores the loudness that ripple() reads at each step.
 * Breathing and rippling only give each bar a goal and a duration, and update() moves the heights.
 * The state in voice_ and the named timers decide when the start and stop callbacks run.
 */
#include "gamekit/earlier/voice_record_indicator.h"

#include <algorithm>

namespace HalvoGameCommon
{

constexpr char kSilence[] = "silence", kNoise[] = "noise", kEnd[] = "end", kListen[] = "listen", kRipple[] = "ripple";
constexpr float kStep = 0.1f;

// --- Bars

VoiceRecordIndicator* VoiceRecordIndicator::create(const std::string& image, const Rect& insets, float width,
                                                   float maxHeight, float shownHeight)
{
    constexpr int kBars = 9, kMiddle = kBars / 2;
    auto* indicator = make<VoiceRecordIndicator>();
    indicator->setContentSize({width, maxHeight});
    indicator->maxHeight_ = maxHeight;
    indicator->shownHeight_ = shownHeight;
    for (int i = 0; i < kBars; ++i) {
        auto* picture = NineSlice::create(image, insets);
        float gap = (width - picture->getContentSize().width) / (kBars - 1);
        indicator->addBar(picture, gap * float(i - kMiddle), std::abs(i - kMiddle));
    }
    indicator->minHeight_ = indicator->list_[0].rest;
    return indicator;
}

VoiceRecordIndicator* VoiceRecordIndicator::create(const std::vector<std::string>& images, float gap, float maxHeight,
                                                   float restHeight)
{
    auto* indicator = make<VoiceRecordIndicator>();
    indicator->maxHeight_ = maxHeight;
    indicator->minHeight_ = indicator->shownHeight_ = restHeight;
    float x = 0;
    for (size_t i = 0; i < images.size(); ++i) {
        auto* picture = NineSlice::createCentered(images[i]);
        float width = picture->getContentSize().width;
        // The ring falls from 4 to 0 and climbs back, repeating after eight pictures: number 5
        // gives 1 and number 8 gives 4 again. So it stays a valid index into shown_ for a row of
        // any length.
        int zigzag = int(i % (2 * kRings - 2));
        indicator->addBar(picture, x + width / 2, std::abs(kRings - 1 - zigzag));
        x += width + gap;
    }
    indicator->setContentSize({std::max(0.f, x - gap), maxHeight});
    // x holds one gap too many after the last picture, so x - gap is the whole width; half of it
    // brings the row's middle to 0.
    for (auto& bar : indicator->list_) bar.picture->setPositionX(bar.picture->getPositionX() - (x - gap) / 2);
    return indicator;
}

void VoiceRecordIndicator::addBar(NineSlice* picture, float x, int ring)
{
    if (!bars_) {
        bars_ = Node::create();
        bars_->setVisible(false);
        addChild(bars_);
        scheduleUpdate();
    }
    picture->setPositionX(x);
    bars_->addChild(picture);
    float height = picture->getContentSize().height;
    list_.push_back({picture, ring, height, height, height, 0});
}

static void setHeight(Node* bar, float height)
{
    bar->setContentSize({bar->getContentSize().width, height});
}

void VoiceRecordIndicator::resetSoundBar()
{
    bars_->setPosition(Vec2(getContentSize()) / 2);
    unschedule(kRipple);
    for (auto& bar : list_) {
        bar.duration = 0;
        setHeight(bar.picture, bar.rest);
    }
    shown_ = {};
    loudness_ = 0;
    breathing_ = rippling_ = opening_ = false;
}

void VoiceRecordIndicator::update(float seconds)
{
    if (!bars_->isVisible() || opening_) return;
    for (auto& bar : list_) {
        if (bar.duration <= 0) continue;
        bar.passed = std::min(bar.passed + seconds, bar.duration);
        setHeight(bar.picture, bar.from + (bar.to - bar.from) * bar.passed / bar.duration);
        if (bar.passed < bar.duration) continue;
        bar.passed = 0;
        bar.from = bar.to;
        // The next goal is the other end: with a rest of 20, a goal of 20 is below 30 and becomes
        // 40, and 40 goes back to 20. The duration stays, so each bar keeps its own pace.
        if (breathing_)
            bar.to = bar.to < 1.5f * bar.rest ? 2 * bar.rest : bar.rest;
        else
            bar.duration = 0;
    }
}

void VoiceRecordIndicator::breathe()
{
    breathing_ = true;
    for (auto& bar : list_) {
        bar.duration = randomFloat(0.3f, 0.6f);
        bar.from = bar.rest * randomFloat(1, 2);
        bar.to = bar.rest * float(randomInt(1, 2));
    }
}

void VoiceRecordIndicator::ripple()
{
    constexpr float kShares[kRings] = {1, 0.95f, 0.81f, 0.59f, 0.31f};
    constexpr float kLoudest = 10000;
    // A loudness moves one ring outwards per step, so the outermost ring gets it 0.4 seconds after
    // the middle. The old values are kept to tell a rise from a fall.
    auto before = shown_;
    std::copy_backward(before.begin(), before.end() - 1, shown_.end());
    shown_[0] = loudness_;
    for (auto& bar : list_) {
        auto ring = size_t(bar.ring);
        // Starting from the present height avoids a jump, as a fall takes 0.15 seconds but the
        // next step comes after 0.1.
        bar.from = bar.picture->getContentSize().height;
        // With heights from 10 to 110, a loudness of 5000 in ring 2 gives 10 + 0.5 * 100 * 0.81 =
        // 50.5.
        bar.to = minHeight_ + float(shown_[ring]) / kLoudest * (maxHeight_ - minHeight_) * kShares[ring];
        bar.duration = shown_[ring] > before[ring] ? 0.1f : 0.15f;
        bar.passed = 0;
    }
}

void VoiceRecordIndicator::showIndicator()
{
    resetSoundBar();
    bars_->setVisible(true);
}

void VoiceRecordIndicator::hideIndicator()
{
    resetSoundBar();
    bars_->setVisible(false);
}

void VoiceRecordIndicator::showIndicatorWithAnimation(std::function<void()> done)
{
    showIndicator();
    // Has to follow showIndicator(), whose reset clears it. While it is set, update() and
    // onAmplitude() leave the bars alone.
    opening_ = true;
    int middle = int(list_.size()) / 2;
    for (int i = 0; i < int(list_.size()); ++i) {
        NineSlice* picture = list_[size_t(i)].picture;
        picture->setVisible(false);
        picture->runAction(act::sequence({act::delay(0.01f * float(std::abs(i - middle))), act::show()}));
        setHeight(picture, shownHeight_);
    }
    scheduleOnce(
        [this, done = std::move(done)](float) {
            opening_ = false;
            if (done) done();
        },
        0.01f * float(middle), "open");
}

// --- Beginning and end of a voice

void VoiceRecordIndicator::startAutoStart(std::function<void()> onStarted)
{
    stopsItself_ = false;
    start(0, std::move(onStarted), {});
}

void VoiceRecordIndicator::startAutoStartStop(float seconds, std::function<void()> onStarted,
                                              std::function<void()> onStopped)
{
    stopsItself_ = true;
    start(seconds, std::move(onStarted), std::move(onStopped));
}

void VoiceRecordIndicator::start(float seconds, std::function<void()> onStarted, std::function<void()> onStopped)
{
    // Timers of an earlier start go first, or they could call the new onStopped_.
    onRecordStopped();
    automatic_ = true;
    listening_ = false;
    voice_ = Voice::none;
    loudest_ = 0;
    patience_ = seconds;
    onStarted_ = std::move(onStarted);
    onStopped_ = std::move(onStopped);
    showIndicator();
    breathe();
    // Until then amplitudes are stored but not judged, so nothing in the first 0.2 seconds counts
    // as a voice.
    scheduleOnce([this](float) { listening_ = true; }, 0.2f, kListen);
    stopWhenSilent();
}

void VoiceRecordIndicator::stopWhenSilent()
{
    if (patience_ > 0) stopIn(patience_, kSilence);
}

void VoiceRecordIndicator::stopIn(float seconds, const char* reason)
{
    scheduleOnce(
        [this](float) {
            // A copy is called, because the callback may start anew and replace onStopped_ while
            // it runs.
            if (auto stopped = onStopped_) stopped();
        },
        seconds, reason);
}

void VoiceRecordIndicator::onRecordStopped()
{
    for (const char* timer : {kSilence, kNoise, kEnd, kListen}) unschedule(timer);
    listening_ = false;
    // A ripple under way goes on, so the bars sink to their lowest height ring by ring.
    loudness_ = 0;
}

void VoiceRecordIndicator::onAmplitude(int loudness)
{
    constexpr int kLoudest = 10000;
    if (!isRunning() || !bars_->isVisible() || opening_) return;
    if (listening_) listen(loudness);
    loudness_ = std::min(loudness, kLoudest);
    // The first loudness taken for a voice sets off the ripple and onStarted_, before it is known
    // to be more than noise. rippling_ prevents a second call until the bars are reset.
    if (!automatic_ || voice_ == Voice::none || rippling_) return;
    rippling_ = true;
    breathing_ = false;
    schedule([this](float) { ripple(); }, kRipple, kStep);
    if (auto started = onStarted_) started();
}

// Moves voice_ by at most one state per amplitude. From none, 1500 makes it heard; 0.1 seconds
// later it is speaking if the loudest since the start reached 5000, else the wait begins again, as
// it does on a drop to 999 before that. With a loudest of 6000, speaking turns to fading below
// 600; 600 or more within half a second brings it back, otherwise onStopped_ runs.
void VoiceRecordIndicator::listen(int loudness)
{
    constexpr int kVoice = 1500, kQuiet = 999, kSurelyVoice = 5000, kFadedTo = 10; // a tenth
    loudest_ = std::max(loudest_, loudness);
    if (voice_ == Voice::none && loudness >= kVoice) {
        unschedule(kSilence);
        voice_ = Voice::heard;
        auto judge = [this](float) {
            voice_ = loudest_ >= kSurelyVoice ? Voice::speaking : Voice::none;
            if (voice_ == Voice::none) stopWhenSilent();
        };
        if (stopsItself_) scheduleOnce(judge, 0.1f, kNoise);
    } else if (!stopsItself_) {
        return;
    } else if (voice_ == Voice::heard && loudness <= kQuiet) {
        unschedule(kNoise);
        voice_ = Voice::none;
        stopWhenSilent();
    } else if (voice_ == Voice::fading && loudness * kFadedTo >= loudest_) {
        unschedule(kEnd);
        voice_ = Voice::speaking;
    } else if (voice_ == Voice::speaking && loudness * kFadedTo < loudest_) {
        voice_ = Voice::fading;
        stopIn(0.5f, kEnd);
    }
}

} // namespace HalvoGameCommon
