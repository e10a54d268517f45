#pragma once

#include "games/memory/common/readiness_scene.h"
#include "games/memory/learning_readiness_under_water/under_water_problems.h"
#include "games/memory/under_water/sea.h"

namespace LearningReadinessUnderWater
{

// Under the Sea: several runs of animals, each played once and announced by a voice. The record has an entry for each
// animal, and for the tutorial and the pauses where they were touched. Touches are H on the animal, F after that and T
// elsewhere, with the milliseconds since the entry's beginning: 0_TUTO_T1520^T2210-0_NONE_T430-1_GO_H612^F950-2_NOGO
class LearningReadinessUnderWaterScene : public Memory::ReadinessScene
{
public:
    bool init() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;

private:
    std::vector<Memory::AttemptRules> loadProblems(int level) override;
    void describeProblem(sPlayLog& log) const override;
    void setProblem() override;

    void showTutorial();
    void playProblemStartSound();
    float say(const std::string& stem); // seconds
    void openLogWindow();
    void addTouchLogRecord(bool isOnAnimal);
    void judge(size_t correct, size_t total);

    Memory::GameFiles files_;
    std::vector<sUnderWaterProblem> problems_;
    HalvoGameCommon::UnderWater::Sea* sea_ = nullptr;
    Node* tutorial_ = nullptr;
    bool isWindowTouched_ = false;
    int voice_ = -1;
};

} // namespace LearningReadinessUnderWater
