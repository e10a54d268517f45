#pragma once

#include "games/stage/common/guide_hand.h"
#include "games/stage/common/problem_stage.h"
#include "games/stage/hungry_caterpillar/larva_row.h"

namespace HalvoGameCommon::HungryCaterpillar
{

// A caterpillar comes for a fruit and falls apart. Once its parts are in order again it counts them and eats.
class HungryCaterpillar_stage : public ProblemStage
{
public:
    bool init(const Problem& problem, Size size);
    void start_game() override;
    void show_stage_ending(std::function<void()> then) override;
    void onExit() override;

    const Problem& getProblem() const { return problem_; }
    LarvaRow* getRow() const { return row_; }
    bool isOpen() const { return open_; }

private:
    void startLarvaparts();
    bool beginTouch(Vec2 worldPoint);
    void endTouch();

    void processFinish();
    void countPart(size_t counted); // from the left of the screen
    void farewell();

    void playSoundHighlight();
    void repeatHighlight();
    void startHandguideTimer(float seconds);
    void showHandguide();
    void hideHandguide();

    Problem problem_;
    bool open_ = false;
    StageSpine *bg_ = nullptr, *zoom_ = nullptr;
    LarvaSpine* larva_ = nullptr;
    LarvaRow* row_ = nullptr;
    GuideHand* hand_ = nullptr;
    LarvaPart* hintedPart_ = nullptr;
    int dragSound_ = -1;
};

} // namespace HalvoGameCommon::HungryCaterpillar
