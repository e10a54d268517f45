/*
 * Runs the ice cream puzzles against a time limit. The IceCreamStand handles the play and reports
 * through callbacks, while the scene keeps the timer, the warning clock and the record.
 * gameStart() starts the timer when the stand opens; a match leads to onSolve(), spent hearts or
 * time to onMiss(). Both stop the clock, end the attempt and pass through clearAway() to the next
 * one.
 */
#include "games/memory/learning_readiness_ice_cream/learning_readiness_ice_cream_scene.h"

#include "app/app_game.h"
#include "app/level_bank.h"
#include "audio/play_sound.h"
#include "games/memory/common/readiness_sheets.h"
#include "ui/run_after.h"

namespace LearningReadinessIceCream
{

using namespace HalvoGameCommon::IceCream;

static const AppGame<LearningReadinessIceCreamScene, LevelBank> iceCream("LearningReadinessIceCream");

static constexpr Vec2 kClockFromBoard{-43, 41};

// Kinds are written without a separator, so the text is only clear for kinds of one digit. An
// empty cone leaves nothing between its marks.
static std::string describe(const Stacks& stacks)
{
    std::string text;
    for (size_t i = 0; i < stacks.size(); ++i) {
        if (i > 0) text += '^';
        for (int kind : stacks[i]) text += std::to_string(kind);
    }
    return text;
}

bool LearningReadinessIceCreamScene::init()
{
    if (!initReadiness("IceCream", {kConfigSheet, kStagesSheet})) return false;
    std::tie(timeLimit_, warningLead_) = Memory::getConfig(kConfigSheet);
    files_ = Memory::GameFiles::ofReadiness("lricecream/");
    timer_ = Memory::TickTimer::addTo(this, [this](float seconds) { nonPlayingTimer(seconds); });

    stand_ = place(this, make<IceCreamStand>(files_), {}, anchor::bottomLeft);
    stand_->onOpened = [this] { gameStart(); };
    // Kept until the drop, since the record has both times in one entry.
    stand_->onPicked = [this] { pickupTime_ = getMilliseconds(); };
    stand_->onDropped = [this](bool isMove) {
        if (isMove) logMove();
    };
    stand_->onPlayingOn = [this] {
        // Catches up on a warning that fell due while a scoop was held.
        if (isWarning_) startWarning();
    };
    stand_->onMatched = [this] { onSolve(); };
    stand_->onOutOfHearts = [this] { onMiss(Result::wrong); };

    Rect board = stand_->getBoardBox();
    clock_ = files_.addSprite(stand_, "icecream_clock.png", {}, anchor::bottom);
    clock_->setPosition(Vec2(board.minX() - clock_->getContentSize().width / 2, board.maxY()) + kClockFromBoard);
    clock_->setName("clock");
    clock_->setVisible(false);
    return true;
}

std::vector<Memory::AttemptRules> LearningReadinessIceCreamScene::loadProblems(int level)
{
    problems_ = generateProblem(level);
    return {problems_.begin(), problems_.end()};
}

void LearningReadinessIceCreamScene::describeProblem(sPlayLog& log) const
{
    const sIceCreamProblem& problem = problems_[getProblemIndex()];
    log.fields["seq"] = Value(problem.seq);
    // The entry for the starting cones has zeros in place of the two times.
    log.record = describe(problem.puzzle.start) + "_0_0";
}

void LearningReadinessIceCreamScene::handleStart()
{
    ReadinessScene::handleStart();
    runAfter(this, 1, [this] { beginAttempt(); });
}

void LearningReadinessIceCreamScene::setProblem()
{
    const ConePuzzle& puzzle = problems_[getProblemIndex()].puzzle;
    int scoops = countScoops(puzzle.target);
    // Stackings are asked for up to four scoops: a target of 6 takes the one for 4, with another
    // shadow picture.
    auto stacking = IceCreamStand::getStacking(std::min(scoops, 4));
    if (scoops > 4) stacking.shadow = "icecream_shadow_start.png";
    stand_->present(puzzle, stacking);
}

// --- Answering

void LearningReadinessIceCreamScene::gameStart()
{
    isWarning_ = false;
    restartPlayTimer();
    timer_->start();
}

void LearningReadinessIceCreamScene::logMove()
{
    addToRecord(describe(stand_->getStacks()) + "_" + pickupTime_ + "_" + getMilliseconds());
}

void LearningReadinessIceCreamScene::nonPlayingTimer(float seconds)
{
    // The timer isn't reset at the warning, so both moments count from gameStart(): with a limit
    // of 60 and a lead of 10 the warning comes at 50 and the end at 60.
    if (isWarning_) {
        if (seconds >= timeLimit_) onMiss(Result::timedOut);
    } else if (seconds >= timeLimit_ - warningLead_) {
        isWarning_ = true;
        // While a scoop is held only the flag is set, and onPlayingOn starts the warning later.
        if (!stand_->isHolding()) startWarning();
    }
}

void LearningReadinessIceCreamScene::startWarning()
{
    constexpr int kDim = 102;
    stand_->shakeCones();
    // onPlayingOn comes here again during a warning. The cones then shake once more, but a clock
    // that is already blinking is left alone.
    if (clock_->isVisible()) return;
    clock_->setVisible(true);
    clock_->setOpacity(255);
    clock_->setScale(0.6f);
    // An endless action can't be a step of a sequence that should finish, so the last step starts
    // it on its own.
    auto blink = [this] {
        clock_->runAction(act::repeatForever(
            act::sequence({act::delay(0.5f), act::fadeTo(0.01f, kDim), act::delay(0.3f), act::fadeIn(0.01f)})));
    };
    clock_->runAction(act::sequence(
        {ease::sineOut(act::scaleTo(0.15f, 1.1f)), ease::sineIn(act::scaleTo(0.05f, 1)), act::call(blink)}));
}

void LearningReadinessIceCreamScene::stopClock()
{
    timer_->stop();
    // The blinking never ends by itself and would otherwise mix with the entrance of the next
    // warning.
    clock_->stopAllActions();
    clock_->setVisible(false);
}

// --- The end of an attempt

void LearningReadinessIceCreamScene::onSolve()
{
    stopClock();
    endAttempt(Result::solved);
    runAfter(this, 0.5f, [] { playSound("UI_Star_Collected.mp3"); });
    runAfter(this, 1.2f, [this] { stand_->popScoops(); });
    runAfter(this, 1.9f, [this] { clearAway(); });
}

void LearningReadinessIceCreamScene::onMiss(Result result)
{
    stopClock();
    // Time runs out from outside the stand, so the stand has to be told to stop; spent hearts are
    // its own report.
    if (result == Result::timedOut) stand_->close();
    endAttempt(result);
    runAfter(this, 0.5f, [this] { files_.sound("snd_icecream_fail.mp3"); });
    runAfter(this, 1.2f, [this] { clearAway(); });
}

void LearningReadinessIceCreamScene::clearAway()
{
    stand_->fadeAway();
    // Gives the stand a second to fade before the next puzzle is set.
    runAfter(this, 1, [this] { beginAttempt(); });
}

} // namespace LearningReadinessIceCream
