#include "games/memory/common/one_problem_scene.h"

#include "gamekit/right_answer.h"
#include "ui/run_after.h"

namespace Memory
{

static constexpr float kUntilProblem = 1, kUntilSolve = 0.5f, kUntilComplete = 1.5f, kUntilResult = 0.5f;

void OneProblemScene::prepareStart()
{
    hasProblem_ = loadProblems() > 0;
    setTotalProblems(hasProblem_ ? 1 : 0);
}

void OneProblemScene::handleStart()
{
    if (!hasProblem_) {
        reportMissing("problem", "the level has none");
        return controlGameComplete(kUntilResult);
    }
    runAfter(this, kUntilProblem, [this] {
        setProblem();
        controlReady();
    });
}

void OneProblemScene::win()
{
    HalvoGameCommon::keepRightAnswer();
    runAfter(this, kUntilSolve, [this] { controlSolve(); });
    runAfter(this, kUntilComplete, [this] { controlGameComplete(kUntilResult); });
}

void OneProblemScene::lose()
{
    controlMiss();
    controlGameComplete(kUntilResult);
}

} // namespace Memory
