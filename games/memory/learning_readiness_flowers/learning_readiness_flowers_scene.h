#pragma once

#include "games/memory/common/game_files.h"
#include "games/memory/common/readiness_scene.h"
#include "games/memory/common/tick_timer.h"
#include "games/memory/flowers/flower_bed.h"
#include "games/memory/learning_readiness_flowers/flower_stages.h"

namespace LearningReadinessFlowers
{

class LearningReadinessFlowerObject;

// Flowers: ever longer sequences of flowers to tap back. The record tells each tapped flower: N while they were shown,
// else T or F with the milliseconds since then: 4_N-3_T_812-1_F_1530
class LearningReadinessFlowersScene : public Memory::ReadinessScene
{
public:
    bool init() override;
    void handleStart() override;
    bool showHint() override
    {
        setHintShown(true);
        return bed_->isOpen();
    }
    void hideHint() override { setHintShown(false); }

private:
    using FlowerBed = HalvoGameCommon::Flowers::FlowerBed;

    std::vector<Memory::AttemptRules> loadProblems(int level) override;
    void describeProblem(sPlayLog& log) const override;
    void setProblem() override;

    void gameStart();
    void onTapped(int id, FlowerBed::Tap tap);
    void nonPlayingTimer(float seconds);
    void setHintShown(bool shown);
    void showResult(Result result);

    Memory::GameFiles files_;
    std::vector<sFlowersProblem> problems_;
    std::map<int, LearningReadinessFlowerObject*> flowers_;
    FlowerBed* bed_ = nullptr;
    Memory::TickTimer* idle_ = nullptr;
    float hintDelay_ = 0, timeOut_ = 0;
};

} // namespace LearningReadinessFlowers
