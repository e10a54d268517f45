#pragma once

#include "games/stage/common/stage_effects.h"
#include "games/stage/common/stage_spine.h"

namespace HalvoGameCommon::FractionDrinks
{

using namespace StageKit;

// Seconds, but for the share of a part that fills in `fillTimer`.
struct FillSettings {
    float startDelay = 0.1f, fillTimer = 1.1f, fillPercentage = 25, nextDelay = 0.5f;
};

// A glass of equal parts. While its button is held it fills part by part; a part that is begun gets full.
class FractionDrinks_cup : public Node
{
public:
    bool init(const std::string& color, int parts, const FillSettings* settings);
    void onExit() override;

    void onUserButtonDown();
    void onUserButtonUp();
    void doReset();
    void fadeLineNumber(float seconds, int opacity);

    int getParts() const { return parts_; }
    int getFilledCount() const { return filledCount_; } // with the one that is filling
    bool isIdle() const { return state_ == State::idle; }

    std::function<void()> onStateChanged;

private:
    enum class State { idle, starting, pouring, pausing };

    void addJuice();
    void addMarks();
    void processFillFirst();
    void processFill();
    void processFillFinished();
    void stopDrop();
    void processFillFinishedAll();
    void setLevel(float height);
    void showNumber(int part, const std::string& look); // from 1
    void showFilledNumbers();

    const FillSettings* settings_ = nullptr;
    std::string color_;
    int parts_ = 1, filledCount_ = 0, fillSoundId_ = -1;
    State state_ = State::idle;
    bool held_ = false;
    Size inside_;
    float partHeight_ = 0;
    Node *juice_ = nullptr, *linesNode_ = nullptr, *numbersNode_ = nullptr;
    StageSpine* stream_ = nullptr;
    std::vector<Sprite*> lines_, numbers_; // from the bottom
};

} // namespace HalvoGameCommon::FractionDrinks
