#include "levelfinder/placement/level_finder_view.h"

#include "app/app_controller.h"
#include "app/app_game.h"
#include "app/level_bank.h"
#include "engine/base/log.h"
#include "foundation/vesk_analytics.h"
#include "levelfinder/level_finder_manager.h"
#include "levelfinder/placement/placement_art.h"
#include "levelfinder/placement/problem_page.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace LevelFinder
{

using Words = std::map<std::string, std::string>;

static constexpr float kAfterAnswer = 0.5f;

static LevelFinderManager* test()
{
    return LevelFinderManager::getInstance();
}

// --- Set-up

bool LevelFinderView::init()
{
    if (!Layer::init()) return false;
    setContentSize(GameController::getInstance()->playAreaSize);
    addChild(ColorLayer::create({255, 253, 249}, getContentSize()));
    Sprite* hills = place(this, Sprite::create(getArt("image-hills")), {0, 0}, anchor::bottomLeft);
    hills->setScale(getContentSize().width / hills->getContentSize().width);
    return true;
}

void LevelFinderView::prepareNewGameWithLevel(const Json::Value&)
{
    table_.loadProblems();
    test()->resetResult();
    test()->setMaxLevel(table_.getMaxLevel());
    // The table may have changed since the child left.
    int level = std::min(test()->getSavedLevel(), table_.getMaxLevel());
    if (!table_.findProblem(test()->getSavedLevel(), test()->getSavedProgress())) test()->startLevel(level);
}

void LevelFinderView::handleStart()
{
    if (!setProblem()) return;
    page_->setVisible(true);
    page_->setEnabled(true);
}

// --- A problem

// Its page is still hidden. Where the table has no such problem, the test is left.
bool LevelFinderView::setProblem()
{
    const ProblemStruct* problem = table_.findProblem(test()->getSavedLevel(), test()->getSavedProgress());
    if (!problem) {
        reportMissing("problem", "placement test " + test()->getSavedLevelName());
        runAfter(this, 1, [] { AppController::getInstance()->handleGameQuit(); });
        return false;
    }
    Size size(0.914f * getContentSize().width, getContentSize().height);
    page_ = make<ProblemPage>(size, *problem, GameController::getInstance()->leftHanded,
                              [this](const std::string& answer) { checkAnswer(answer); });
    place(this, page_, getMiddle(this))->setVisible(false);
    return true;
}

void LevelFinderView::showNextProblem(Node* previous)
{
    constexpr float kSlide = 0.45f;
    Vec2 way(-std::max(getContentSize().width, 2688.f), 0);
    previous->runAction(act::sequence({ease::sineIn(act::moveBy(kSlide, way)), act::removeSelf()}));
    page_->setPosition(page_->getPosition() - way);
    page_->setVisible(true);
    page_->runAction(act::sequence(
        {act::delay(0.15f), ease::sineOut(act::moveBy(kSlide, way)), act::call([this] { page_->setEnabled(true); })}));
}

void LevelFinderView::handlePause()
{
    if (page_) page_->stopSpeaking();
}

// --- An answer

void LevelFinderView::handleAnswerEntered(std::string& answer)
{
    if (!answer.empty()) checkAnswer(answer);
}

void LevelFinderView::checkAnswer(const std::string& answer)
{
    page_->setEnabled(false);
    if (answer == page_->getProblem().answer && !page_->getProblem().notScored) test()->correct();
    onProblemComplete();
}

// The first level's third problem only breaks a tie.
bool LevelFinderView::hasMoreOfLevel() const
{
    int level = test()->getSavedLevel(), asked = test()->getSavedProgress() + 1;
    if (level == LevelFinderManager::kFirstLevel && asked == 2 && test()->getCorrectNum() != 1) return false;
    return asked < table_.getProblemCount(level);
}

void LevelFinderView::onProblemComplete()
{
    using Step = LevelFinderManager::Step;
    if (hasMoreOfLevel()) {
        test()->saveProgress(test()->getSavedProgress() + 1);
    } else if (Step step = test()->checkResult(); step != Step::end) {
        test()->startLevel(test()->getSavedLevel() + (step == Step::up ? 1 : -1));
    } else {
        test()->complete(); // at once, or a child who leaves now would be asked again
        return runAfter(this, kAfterAnswer, [this] { onTestComplete(); });
    }
    Node* previous = page_;
    if (setProblem()) runAfter(this, kAfterAnswer, [this, previous] { showNextProblem(previous); });
}

// --- The end

void LevelFinderView::onTestComplete()
{
    responder()->onGameComplete();
    VeskAnalytics::trackEvent("vmLevelFinderComplete",
                              Words{{"userId", test()->getUserId()}, {"resultLevel", test()->getResultLevelName()}});
}

void LevelFinderView::handleQuit()
{
    VeskGameScene::handleQuit();
    VeskAnalytics::trackEvent("vmLevelFinderQuit",
                              Words{{"userId", test()->getUserId()},
                                    {"levelProgress", test()->getSavedLevelName()},
                                    {"problemProgress", std::to_string(test()->getSavedProgress() + 1)}});
}

static const AppGame<LevelFinderView, LevelBank> levelFinder("LevelFinder");

} // namespace LevelFinder
