#include "levelfinder/leveltest/leveltest_view.h"

#include <numeric>

#include "app/app_game.h"
#include "audio/play_sound.h"
#include "foundation/analytics.h"
#include "foundation/vesk_analytics.h"
#include "levelfinder/level_test_manager.h"
#include "levelfinder/leveltest/build_board.h"
#include "levelfinder/leveltest/drag_board.h"
#include "levelfinder/leveltest/keypad_board.h"
#include "levelfinder/leveltest/leveltest_art.h"
#include "levelfinder/leveltest/leveltest_problembank.h"
#include "levelfinder/leveltest/tap_board.h"
#include "ui/run_after.h"

using namespace LevelTest;

// --- Set-up

bool leveltestView::init()
{
    if (!Layer::init()) return false;
    setContentSize(GameController::getInstance()->playAreaSize);
    addChild(ColorLayer::create({241, 250, 255}, getContentSize()));
    Analytics::SetCurrentScreen("LevelTestScene", "LevelTestScene");
    return true;
}

void leveltestView::onEnter()
{
    VeskGameScene::onEnter();
    Analytics::SetCurrentScreen("leveltestView", "leveltestView");
}

void leveltestView::prepareNewGameWithLevel(const Json::Value& file)
{
    problems_ = readLevelTestProblems(file);
    order_.resize(problems_.size());
    std::iota(order_.begin(), order_.end(), 0);
    if (!problems_.empty() && problems_[0].levelName == "E") shuffle(order_);
    marks_.assign(problems_.size(), '0');
    sentences_.loadSentences("LevelTest/DataFiles/leveltest");
}

void leveltestView::handleStart()
{
    if (beginWithProblems(problems_.size())) startNewStage();
}

// --- A problem

void leveltestView::startNewStage()
{
    responder()->onReady();
    const leveltest_problemunit_info& problem = problems_[order_[current_]];
    auto answered = [this](bool correct) { runAfter(this, 0.8f, [=, this] { saveInformation4Problems(correct); }); };
    if (problem.usesKeypad())
        board_ = make<KeypadBoard>(getContentSize(), problem, sentences_, answered);
    else if (problem.format == LevelTestFormat::clickButton)
        board_ = make<BuildBoard>(getContentSize(), problem, sentences_, answered);
    else if (problem.format == LevelTestFormat::drag)
        board_ = make<DragBoard>(getContentSize(), problem, sentences_, answered);
    else
        board_ = make<TapBoard>(getContentSize(), problem, sentences_, answered);
    addChild(board_);
}

void leveltestView::handlePause()
{
    if (board_) board_->stopSpeaking();
}

// --- An answer

void leveltestView::handleAnswerEntered(std::string& answer)
{
    if (board_) board_->handleAnswerEntered(answer);
}

void leveltestView::saveInformation4Problems(bool correct)
{
    playCommonSound("Quiz_Correct"); // after a wrong one too
    if (correct) marks_[order_[current_]] = '1';
    responder()->onNextProblem();
    runAfter(this, 1.2f, [this] { checkGoToNext(); });
}

void leveltestView::checkGoToNext()
{
    if (++current_ == problems_.size()) return finish(); // the last one leaves with the scene
    std::exchange(board_, nullptr)->removeFromParent();
    startNewStage();
}

// --- The end

void leveltestView::finish()
{
    int total = int(marks_.size()), solved = int(std::ranges::count(marks_, '1'));
    LevelTestManager::getInstance()->setResult(5 * solved >= 4 * total ? LevelTestResultEnum::passed
                                                                       : LevelTestResultEnum::failed);
    VeskAnalytics::trackEvent("vmLevelFinderAnswer", ValueMap{{"level", Value(problems_.back().levelName)},
                                                              {"numTotal", Value(total)},
                                                              {"numSolved", Value(solved)},
                                                              {"refrence", Value(marks_)}});
    responder()->onGameComplete();
}

static const AppGame<leveltestView, leveltest_problembank> levelTest("leveltest");
