/*
 * Plays a batch of problems against the title bar's clock. handleStart() readies the rules and the
 * cycle of input types, the server's reply fills the batch and lays out the first problem under a
 * dim cover, and the clock starts only when the count on that cover has ended. Each answer, right
 * or wrong, passes through finishProblem() to the next problem. The end of the batch and the end
 * of the time meet in gameComplete(), which alone stores a new level.
 */
#include "aipractice/quiz/ai_timed_practice_scene.h"

#include "aipractice/bars/ai_timed_practice_titlebar.h"
#include "aipractice/quiz/ai_practice_problem_view.h"
#include "aipractice/quiz/quiz_art.h"
#include "app/app_controller.h"
#include "foundation/game_log_generator.h"
#include "ui/buttons/picture_button.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace AIPracticeQuiz
{

void AITimedPracticeScene::handleStart()
{
    using enum AIPracticeInputType;
    // The timed bar must be in place before this runs: the cast gives null for another kind of
    // bar, and the later steps all go through titlebar_.
    titlebar_ = dynamic_cast<AITimedPracticeTitlebar*>(AppController::getInstance()->getTitlebar());
    // A stored level outside the range is pulled to its nearest end, so a 0 is played as level 1
    // and also looked up as 1 in the table.
    level_ = std::clamp(manager()->getTimedPracticeLevel(operation), 1, AIPracticeManager::kTopLevel);
    rules_ = TimedRules::read(Files::getInstance()->getString("data/aipractice_timed_info.tsv"), level_);
    inputTypeCycle_ = {numberPad, numberPad, multipleChoice, multipleChoice, multipleChoice};
    // Comes after the fields above, because the handling of the reply in loadProblem() reads the
    // bar, the level, the time limit and the cycle.
    AIPracticePlayScene::handleStart();
}

void AITimedPracticeScene::handlePause()
{
    AIPracticePlayScene::handlePause();
    titlebar_->onPause();
}

void AITimedPracticeScene::handleResume()
{
    AIPracticePlayScene::handleResume();
    titlebar_->onResume();
}

void AITimedPracticeScene::handleQuit()
{
    AIPracticePlayScene::handleQuit();
    titlebar_->onPause();
}

// --- The server

void AITimedPracticeScene::loadProblem()
{
    auto read = [this](const Json::Value& data) {
        if (!parseProblemData(data)) return false;
        setProblem();
        createReadyCount();
        // This only sets the limit. The clock stands still until gameStart(), so the count costs
        // the child no time.
        titlebar_->setTimer(rules_.timeLimit);
        return true;
    };
    manager()->requestTimedPracticeReady(onReply(read, [this] { gameReady(); }));
}

// Entries that do not parse are left out, so 20 entries with 2 such ones still give a game of 18.
// False means that none was left; setProblem() may then not be called, as it reads problems_
// unchecked.
bool AITimedPracticeScene::parseProblemData(const Json::Value& data)
{
    for (const Json::Value& text : data["problemV"])
        if (auto problem = AIProblemInfo::parse(text.isString() ? text.asString() : ""))
            problems_.emplace_back(*problem).problemLevel = level_;
    return !problems_.empty();
}

// --- Three, two, one

void AITimedPracticeScene::createReadyCount()
{
    constexpr int kOverTheBar = 100;
    constexpr Color kDim{0, 0, 0, 178};
    // The cover is added to the parent, so its order of 100 is weighed against this scene's
    // siblings and not against its children.
    readyCount_ = place(getParent(), createTouchArea(getContentSize()), getMiddle(this), anchor::middle, kOverTheBar);
    readyCount_->setName("readyCount");
    readyCount_->addChild(ColorLayer::create(kDim, getContentSize()));
}

void AITimedPracticeScene::gameReady()
{
    playMusic("bgm_ai_mode_play_02");
    runAfter(this, 0.2f, [this] { startReadyCounting(); });
}

void AITimedPracticeScene::startReadyCounting()
{
    auto* count = place(readyCount_, createFigure("ai_time_count"), getMiddle(this))->setAnimation(0, "enable", false);
    count->onEvent = [](Skeleton::Entry*, const std::string& event) {
        if (event.starts_with("count")) playSound("se_timed_start_soon");
    };
    count->onComplete = [this](Skeleton::Entry*) {
        if (gameOver) return;
        std::exchange(readyCount_, nullptr)->removeFromParent();
        playSound("se_timed_start_soon_go");
        runAfter(this, 0.2f, [this] { gameStart(); });
    };
}

void AITimedPracticeScene::gameStart()
{
    titlebar_->startTimer();
    titlebar_->setOnTimeOver([this] { gameComplete(); });
    openProblem("timed");
}

// --- A problem

void AITimedPracticeScene::setProblem()
{
    // A fresh shuffle at every fifth problem gives each full round two number pads and three
    // multiple choices. Index 7 has turn 7 % 5 = 2, the third type of the second round.
    size_t turn = problemIndex % inputTypeCycle_.size();
    if (turn == 0) shuffle(inputTypeCycle_);
    currentProblem = problems_[problemIndex];
    showProblem(inputTypeCycle_[turn]);
    if (AppController::getInstance()->showDebug())
        showDebugText("\nTIMED Level : " + std::to_string(level_) + currentProblem.describe());
}

void AITimedPracticeScene::logAnswer(const std::string& text)
{
    GameLogGenerator::getInstance()->checkAnswer(text);
}

void AITimedPracticeScene::correct()
{
    titlebar_->onCorrect();
    finishProblem();
}

void AITimedPracticeScene::finishProblem()
{
    problemView->showCorrectAnswer();
    runAfter(this, 0.8f, [this] {
        // The index moves on before it is compared: in a batch of 18, the answer to index 17 makes
        // it 18 and ends the game, so setProblem() never reads past the end.
        if (++problemIndex == problems_.size()) return gameComplete();
        hideProblem([this] {
            setProblem();
            openProblem("timed");
        });
    });
}

// --- The end

void AITimedPracticeScene::gameComplete()
{
    // The clock and the last answer can both lead here. The first one sets gameOver and the second
    // returns, so the level moves once at most.
    if (std::exchange(gameOver, true)) return;
    stopAllActions();
    titlebar_->stopTimer();
    problemView->stopDrawing();
    int next = rules_.getNextLevel(level_, manager()->solvedCount, manager()->getCompletedProblemNum());
    if (next != level_) manager()->setTimedPracticeLevel(operation, next);
    responder()->onGameComplete();
}

} // namespace AIPracticeQuiz
