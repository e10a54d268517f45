#include "aipractice/bars/ai_timed_practice_titlebar.h"

#include "aipractice/ai_art.h"
#include "aipractice/quiz/quiz_art.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/vesk_label_v2.h"

static constexpr int kMinute = 60, kEndSoon = 10;
static constexpr Color kPlentyOfTime{145, 233, 255};
// From these seconds on the gauge and the clock have another colour.
static const std::map<int, Color> kMarks{{kMinute, {193, 255, 145}}, {40, {255, 244, 122}}, {20, {255, 145, 145}}};

static Skeleton* createFigure(const std::string& name, const std::string& animation)
{
    Skeleton* figure = aiArt::createFigure(name, "ai_time_ingame");
    figure->setAnimation(0, animation, false);
    return figure;
}

bool AITimedPracticeTitlebar::init()
{
    drawBar(palette::ink, "ai_button_timed_progress_bar_escape_normal", "ai_button_timed_progress_bar_escape_touched");
    addClock();
    addRings();
    return true;
}

void AITimedPracticeTitlebar::addClock()
{
    constexpr Size kSquare{164, 160}, kTrack{1160, 72};
    constexpr float kFontSize = 60;
    Vec2 joint = getMiddle(this) + Vec2((kSquare.width - kTrack.width) / 2, 0);

    Node* square = place(this, ColorLayer::create({36, 35, 34}, kSquare), joint, anchor::right);
    clockIcon_ = place(square, createFigure("ai_time_icon_time", "disable"), getMiddle(square));
    timeLabel_ = place(square, AIPracticeQuiz::createNumber("", kFontSize, kPlentyOfTime), getMiddle(square));
    timeLabel_->setName("seconds");

    Node* track = place(this, ColorLayer::create({44, 43, 41}, kTrack), joint, anchor::left);
    gaugeMask_ = ColorLayer::create(Color::white, kTrack);
    gaugeMask_->setAnchorPoint(anchor::bottomLeft);
    Node* clip = place(track, ClippingNode::create(gaugeMask_), {}, anchor::bottomLeft);
    gauge_ = place(clip, createFigure("ai_time_gauge", "default"), {-1, kTrack.height / 2});
}

void AITimedPracticeTitlebar::addRings()
{
    constexpr float kMargin = 73, kIconFromEnd = 145, kFontSize = 80;
    Vec2 end(getContentSize().width - kMargin, getMiddle(this).y);
    ringIcon_ = place(this, createFigure("ai_time_icon_ring", "idle"), end - Vec2(kIconFromEnd, 0));
    ringLabel_ = place(this, AIPracticeQuiz::createNumber("0", kFontSize, {215, 238, 110}), end, anchor::right);
    ringLabel_->setName("rings");
}

void AITimedPracticeTitlebar::onCorrect()
{
    playOnce(ringIcon_, 0, "get");
    ringLabel_->changeText(std::to_string(++ringCount_));
}

// --- The clock

void AITimedPracticeTitlebar::setTimer(int seconds)
{
    limit_ = float(seconds);
    elapsed_ = 0;
    playOnce(gauge_, 0, seconds <= kMinute ? "60sec_loop" : "default");
    labelColor_ = seconds <= kMinute ? kMarks.at(kMinute) : kPlentyOfTime;
    playOnce(clockIcon_, 0, "default");
    setTimeLabel(seconds);
}

void AITimedPracticeTitlebar::setTimeLabel(int seconds)
{
    shownSeconds_ = seconds;
    timeLabel_->changeText(std::to_string(seconds));
    timeLabel_->setTextColor(labelColor_);
}

void AITimedPracticeTitlebar::startTimer()
{
    isCounting_ = true;
    scheduleUpdate();
    playThenLoop(clockIcon_, 0, "start", "loop");
}

void AITimedPracticeTitlebar::stopTimer()
{
    isCounting_ = false;
    unscheduleUpdate();
    playOnce(clockIcon_, 0, "default");
    gaugeMask_->setScaleX(0);
    setTimeLabel(0);
}

void AITimedPracticeTitlebar::onPause()
{
    unscheduleUpdate();
}

void AITimedPracticeTitlebar::onResume()
{
    if (isCounting_) scheduleUpdate();
}

void AITimedPracticeTitlebar::update(float seconds)
{
    elapsed_ = std::min(elapsed_ + seconds, limit_);
    gaugeMask_->setScaleX(1 - elapsed_ / limit_);
    int left = int(std::ceil(limit_ - elapsed_));
    if (left == shownSeconds_) return;
    if (left == 0) {
        stopTimer();
        if (onTimeOver_) onTimeOver_();
        return;
    }

    if (kMarks.contains(left)) {
        std::string mark = std::to_string(left) + "sec";
        playThenLoop(gauge_, 0, mark, mark + "_loop");
        labelColor_ = kMarks.at(left);
    }
    if (left == kEndSoon) gauge_->setAnimation(0, "10sec_loop", true);
    if (left <= kEndSoon) aiArt::playSound("se_timed_end_soon");
    setTimeLabel(left);
}
