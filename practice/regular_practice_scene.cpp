/*
 * Runs a game of regular practice, one problem at a time. prepareNewGameWithLevel fills the list
 * and handleStart shows the first problem; from then on showProblem, react and leaveProblem follow
 * each other until problemIndex_ reaches the end of the list. The waits between them are timed
 * callbacks.
 */
#include "practice/regular_practice_scene.h"

#include "practice/practice_manager.h"
#include "practice/problems/practice_files.h"
#include "practice/views/practice_problem_view_base.h"
#include "ui/run_after.h"

static constexpr float kOwnAnswer = 1, kRightAnswer = 1.5f; // seconds that each is seen

bool RegularPracticeScene::init()
{
    sentences_.loadSentences(PracticeFiles::kFolder + "PracticeQuiz");
    return setUp("RegularPracticeScene", "Practice/Arts/practiceQuiz_bg.png");
}

void RegularPracticeScene::prepareNewGameWithLevel(const Json::Value& level)
{
    problemList_ = PracticeProblemUnit::readAll(level);
    if (problemList_.size() > PracticeFiles::kProblemsAGame) {
        // The list is emptied into the pool first, then refilled with the chosen places only.
        auto pool = std::exchange(problemList_, {});
        for (size_t place : PracticeFiles::chooseProblems(pool.size())) problemList_.push_back(pool[place]);
    }
    // Each choice carries its own isCorrect, so a new order loses nothing.
    for (PracticeProblemUnit& problem : problemList_)
        if (problem.canReorderChoice) shuffle(problem.choices);
    showTitle(level["key"].asString());
}

void RegularPracticeScene::handleStart()
{
    responder()->onBeginWithTotalProblems(int(problemList_.size()));
    if (problemList_.empty()) return runAfter(this, 0, [this] { finishChallenge(); }); // once it is on the stage
    showProblem();
}

void RegularPracticeScene::showProblem()
{
    if (isOver()) return;
    if (problemIndex_ == problemList_.size()) return finishChallenge();

    const PracticeProblemUnit& problem = problemList_[problemIndex_];
    PracticeManager::getInstance()->setCurrentProblemUnit(problem);
    currentView_ = PracticeProblemViewBase::createProblemView(problem, sentences_);
    currentView_->correctCallback = [this] { react(true); };
    currentView_->incorrectCallback = [this] { react(false); };
    addChild(currentView_);
    awaitAnswer();
}

void RegularPracticeScene::react(bool correct)
{
    // An answer that is not taken schedules nothing, so the problem cannot be left twice for it.
    if (!takeAnswer(correct)) return;
    if (problemIndex_ + 1 == problemList_.size()) tellLastAnswer();
    // A right answer moves on after 1 second, a wrong one after 1 + 1.5 = 2.5, with the solution
    // on view for the last 1.5.
    runAfter(this, kOwnAnswer, [this, correct] {
        if (correct) return leaveProblem();
        currentView_->showAnswer();
        runAfter(this, kRightAnswer, [this] { leaveProblem(); });
    });
}

void RegularPracticeScene::leaveProblem()
{
    currentView_->disappear([this] {
        // The old view goes and the index rises before showProblem, which reads the index and sets
        // the pointer anew.
        removeChild(std::exchange(currentView_, nullptr));
        ++problemIndex_;
        showProblem();
    });
}
