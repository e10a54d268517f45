/*
 * Runs a basic practice game as a loop with the server. loadProblem() sends the last answer and
 * asks for what comes next, parseProblemData() stores the reply, and setProblem() and
 * problemStart() show and open the problem. An answer goes through logAnswer(), and correct() or
 * miss() then leads by finishProblem() back to loadProblem(). problemIndex drives the loop and
 * decides which request is made.
 */
#include "aipractice/quiz/ai_basic_practice_scene.h"

#include "aipractice/quiz/ai_practice_problem_view.h"
#include "aipractice/quiz/basic_reply.h"
#include "aipractice/quiz/quiz_art.h"
#include "app/app_controller.h"
#include "foundation/game_log_generator.h"
#include "ui/run_after.h"

namespace AIPracticeQuiz
{

static constexpr float kBeforeOpening = 0.2f;

void AIBasicPracticeScene::handleStart()
{
    manager()->setTotalProblemNum(kProblems);
    responder()->onBeginWithTotalProblems(kProblems);
    // The middle index still gets a number pad: of ten problems, 0 to 5 make six, and four are
    // multiple choice. The list must be filled before setProblem() reads from it.
    for (size_t i = 0; i < kProblems; ++i)
        inputTypes_.push_back(i <= kProblems / 2 ? AIPracticeInputType::numberPad
                                                 : AIPracticeInputType::multipleChoice);
    shuffle(inputTypes_);
    AIPracticePlayScene::handleStart();
}

// --- The server

void AIBasicPracticeScene::loadProblem()
{
    auto read = [this](const Json::Value& data) { return parseProblemData(data); };
    auto begin = [this] {
        runAfter(this, kBeforeOpening, [this] {
            playMusic("bgm_ai_mode_play_01");
            problemStart();
        });
    };
    auto replaceProblem = [this] {
        hideProblem([this] {
            setProblem();
            runAfter(this, kBeforeOpening, [this] { problemStart(); });
        });
    };

    // problemIndex is the number of problems already finished. At 0 there is no answer to send
    // yet, and at kProblems the final answer goes out with the request that completes the game.
    if (problemIndex == 0)
        manager()->requestBasicPracticeReady(onReply(read, begin));
    else if (problemIndex < kProblems)
        manager()->requestBasicNextProblem(currentProblem.problemId, enteredAnswer_, onReply(read, replaceProblem));
    else
        manager()->requestBasicPracticeComplete(currentProblem.problemId, enteredAnswer_,
                                                onReply(read, [] { responder()->onGameComplete(); }));
}

bool AIBasicPracticeScene::parseProblemData(const Json::Value& data)
{
    BasicReply reply(data);
    bool isLast = problemIndex == kProblems;
    // Only the reply to the last answer may come without a problem.
    if (!isLast && !reply.problem) return false;
    manager()->setBasicPracticeLevel(operation, reply.calculatedLevel);
    // The menu's card compares this with the level at the start to see whether there is a level up
    // to show.
    manager()->playInfo.endLevel = reply.calculatedLevel;
    if (isLast) return true;

    currentProblem = *reply.problem;
    stairCase_ = reply.stairCase;
    placement_ = reply.placement;
    if (AppController::getInstance()->showDebug()) debugText_ = reply.describe(operation);
    // Later problems wait until the old one is hidden, see replaceProblem.
    if (problemIndex == 0) setProblem(); // behind the loading view
    return true;
}

// --- A problem

void AIBasicPracticeScene::setProblem()
{
    // A placement problem takes the number pad whatever was drawn for its index. The index stays
    // in range because the last reply never leads here.
    showProblem(placement_ ? AIPracticeInputType::numberPad : inputTypes_[problemIndex]);
    responder()->onReady();
    if (!debugText_.empty()) showDebugText(debugText_);
}

void AIBasicPracticeScene::problemStart()
{
    openProblem("basic", "^" + std::to_string(stairCase_));
}

// A late answer is right all the same, but the server hears of it.
void AIBasicPracticeScene::logAnswer(const std::string& text)
{
    // At level 3 an answer after 12 is still in time. After 13 it is late, and "7" goes to the
    // server as "7.TL".
    int level = currentProblem.problemLevel, timeLimit = level <= 2 ? 10 : level == 3 ? 12 : level == 4 ? 14 : 16;
    bool isLate = GameLogGenerator::getInstance()->getProblemTimeLapse() > timeLimit;
    GameLogGenerator::getInstance()->checkAnswerForTimeLimit(text, isLate);
    enteredAnswer_ = isLate ? text + ".TL" : text;
}

void AIBasicPracticeScene::correct()
{
    finishProblem([] { responder()->onSolve(); });
}

void AIBasicPracticeScene::miss()
{
    finishProblem([] {
        responder()->onMiss();
        responder()->onNextProblem();
    });
}

void AIBasicPracticeScene::finishProblem(std::function<void()> report)
{
    // The answer shows after 0.2 seconds, the report follows at 1 and the next request at 2.
    runAction(act::sequence({act::delay(0.2f), act::call([this] { problemView->showCorrectAnswer(); }),
                             act::delay(0.8f), act::call(std::move(report)), act::delay(1), act::call([this] {
                                 // Must come before loadProblem(), which chooses its request by
                                 // it. currentProblem is still the answered one then, so its id
                                 // goes out with the answer.
                                 ++problemIndex;
                                 loadProblem();
                             })}));
}

} // namespace AIPracticeQuiz
