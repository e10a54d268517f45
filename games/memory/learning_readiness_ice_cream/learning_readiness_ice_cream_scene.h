#pragma once

#include "games/memory/common/readiness_scene.h"
#include "games/memory/common/tick_timer.h"
#include "games/memory/ice_cream/ice_cream_stand.h"
#include "games/memory/learning_readiness_ice_cream/ice_cream_problems.h"

namespace LearningReadinessIceCream
{

// Ice Cream: the ice cream puzzles against the clock, one after the other. The record tells the cones at the start and
// after each move, and when the scoop was picked and dropped: 12^3^_0_0-1^3^2_1235_2500
class LearningReadinessIceCreamScene : public Memory::ReadinessScene
{
public:
    bool init() override;
    void handleStart() override;

private:
    std::vector<Memory::AttemptRules> loadProblems(int level) override;
    void describeProblem(sPlayLog& log) const override;
    void setProblem() override;

    void gameStart();
    void logMove();
    void nonPlayingTimer(float seconds);
    void startWarning();
    void stopClock();
    void onSolve();
    void onMiss(Result result);
    void clearAway();

    Memory::GameFiles files_;
    std::vector<sIceCreamProblem> problems_;
    HalvoGameCommon::IceCream::IceCreamStand* stand_ = nullptr;
    Memory::TickTimer* timer_ = nullptr;
    Sprite* clock_ = nullptr;
    float timeLimit_ = 0, warningLead_ = 0;
    bool isWarning_ = false;
    std::string pickupTime_;
};

} // namespace LearningReadinessIceCream
