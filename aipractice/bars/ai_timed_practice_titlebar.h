#pragma once

#include <functional>

#include "aipractice/bars/ai_practice_bar_base.h"
#include "engine/animation/skeleton.h"

class VeskLabelV2;

// Above a timed practice: its clock, and the rings so far.
class AITimedPracticeTitlebar : public AIPracticeBarBase
{
public:
    bool init() override;

    void setTimer(int seconds); // shows them
    void startTimer();
    void stopTimer(); // at 0
    void setOnTimeOver(std::function<void()> callback) { onTimeOver_ = std::move(callback); }
    void onPause();
    void onResume();
    void onCorrect();

    void update(float seconds) override;

private:
    void addClock();
    void addRings();
    void setTimeLabel(int seconds);

    Skeleton *clockIcon_ = nullptr, *gauge_ = nullptr, *ringIcon_ = nullptr;
    Node* gaugeMask_ = nullptr;
    VeskLabelV2 *timeLabel_ = nullptr, *ringLabel_ = nullptr;
    std::function<void()> onTimeOver_;
    float limit_ = 0, elapsed_ = 0;
    int shownSeconds_ = 0, ringCount_ = 0;
    bool isCounting_ = false;
    Color labelColor_;
};
