/*
 * Runs the game: the player types the answer to the row of boxes at hand while the dot frame
 * pictures it. solved_ is both the count of answers and the index of the current problem, and
 * isOpen_ tells whether an answer is accepted. Starting a problem drops its row and opens it. A
 * miss reopens the same one after a moment, while a correct answer releases the row and moves on.
 * The machine is cleared and refilled at the start of each half.
 */
#include "games/drills/falling_blocks/falling_blocks_scene.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/input/halvo_number_pad_base_cc.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "gamekit/stagecraft.h"
#include "games/drills/falling_blocks/candy_machine.h"
#include "games/drills/falling_blocks/dot_frame.h"

namespace HalvoGameCommon::FallingBlocks
{

namespace
{
struct FallingBlocksInfo : GameInfo<FallingBlocksScene> {
    using GameInfo::GameInfo;
    std::string checkDataSheet() const override { return findBlankInSheet(); }
};
} // namespace

static const KitGame<FallingBlocksInfo> fallingBlocks("FallingBlocks");

static constexpr Color kGround{29, 139, 210};
static constexpr Color kShade{8, 119, 191, 150};
// Covering only the keys leaves the upper 500 points of the pad visible.
static constexpr Size kKeys{1024, 940}, kWholePad{1024, 1440};
static constexpr int kOverThePad = 10;
// The row at hand and up to three waiting above it.
static constexpr size_t kRowsInMachine = 4;
static constexpr float kMoment = 0.6f; // after an answer

// --- Set-up

bool FallingBlocksScene::init()
{
    constexpr float kCoarse = 2;
    if (!HalvoGameScene::init()) return false;
    loadBank("fallingblocks.bank");
    addChild(ColorLayer::create(kGround));
    Node* area = addGameArea();
    Stagecraft::addSprite(area, "fallingblocks__sweets.png", getMiddle(area))->setScale(kCoarse);
    Vec2 corner(ParamManager::getInstance()->options.leftHanded ? getMiddle(area).x : 0, 0);
    machine_ = place(area, FallingBlocksCandyMachine::create(), corner, anchor::bottomLeft);
    dotFrame_ = place(area, FallingBlocksDotFrame::create(), corner, anchor::bottomLeft);
    pad_ = addAnswerPad(area, [this](const std::string& answer) { checkAnswer(answer); });
    bool hasKeys = ParamManager::getInstance()->options.numberPadInput; // what they have typed stays clear
    shade_ = place(pad_, ColorLayer::create(kShade, hasKeys ? kKeys : kWholePad), {}, anchor::bottomLeft, kOverThePad);
    shade_->setVisible(false);
    addSkipButton([this] {
        // Asks isOpen_ first, because after the last answer there is no current problem to take an
        // answer from.
        if (isOpen_) checkAnswer(std::to_string(getProblem().answer));
    });
    problems_ = loadProblems(getLevel());
    return true;
}

void FallingBlocksScene::handleStart()
{
    setTotalProblems(int(problems_.size()));
    // An empty level ends at once, as the steps after it need a current problem.
    if (problems_.empty()) return controlGameComplete();
    runAfter(this, 0.5f, [this] { resetProblems(); });
}

// --- A problem

size_t FallingBlocksScene::getEndOfHalf() const
{
    // The index after the half's last problem. With ten problems it is 6 while solved_ is below 6,
    // and 10 from then on.
    return std::min((solved_ / kProblemsInHalf + 1) * kProblemsInHalf, problems_.size());
}

void FallingBlocksScene::resetProblems()
{
    // Has to come before the rows are created, so that nothing of the last half remains in the
    // shafts.
    machine_->clear();
    for (size_t row = 0; row < kRowsInMachine && solved_ + row < getEndOfHalf(); ++row)
        machine_->createCandyBoxes(problems_[solved_ + row], int(row));
    startProblem();
}

void FallingBlocksScene::startProblem()
{
    constexpr float kClatter = 1.4f;
    machine_->ghostifyCreateCandyBoxes(getProblem());
    machine_->setBounceSounds(true);
    // The next problem starts at least 1.8 seconds after this one, so this timer cannot silence
    // its clatter.
    runAfter(this, kClatter, [this] { machine_->setBounceSounds(false); });
    resetCurrentProblem();
}

// Also used after a miss, so it leaves the machine alone: the boxes stay where they lie and only
// the pad and the dots start afresh. The problem's row must be in the machine for its colours.
void FallingBlocksScene::resetCurrentProblem()
{
    controlReady(int(solved_) + 1);
    pad_->setCorrectAnswer(getProblem().answer);
    pad_->clear();
    pad_->setEnabled(true);
    shade_->setVisible(false);
    isOpen_ = true;
    auto [first, second] = machine_->getColors(getProblem());
    dotFrame_->reset(getProblem(), first, second);
}

bool FallingBlocksScene::showHint()
{
    if (isOpen_) pad_->showHint();
    return isOpen_;
}

void FallingBlocksScene::hideHint()
{
    pad_->hideHint();
}

// --- An answer

void FallingBlocksScene::checkAnswer(const std::string& answer)
{
    // Closes the problem with the first answer, so a second tap or the skip button does nothing
    // until resetCurrentProblem opens it again.
    if (!std::exchange(isOpen_, false)) return;
    hideHint();
    pad_->setEnabled(false);
    SimpleUtil::stoi(answer) == getProblem().answer ? onCorrect() : onMiss();
}

void FallingBlocksScene::onCorrect()
{
    shade_->setVisible(true);
    controlSolve(int(solved_) + 1);
    // The number is read when the timer fires, which is right because solved_ moves on only 1.2
    // seconds later.
    runAfter(this, kMoment, [this] { HalvoGameSoundManager::getInstance()->cardinalNumber(getProblem().answer); });
    runAfter(this, kMoment + 1.2f, [this] { goToNextProblem(); });
}

void FallingBlocksScene::onMiss()
{
    if (std::string sound = getSetting("missSoundPath"); !sound.empty())
        HalvoGameSoundManager::getInstance()->playEffectSound(sound);
    controlMiss();
    runAfter(this, kMoment, [this] { resetCurrentProblem(); });
}

void FallingBlocksScene::goToNextProblem()
{
    // Must run before solved_ is raised, while getProblem() still gives the problem just answered.
    machine_->ghostifyDestroyCandyBoxes(getProblem());
    // Refills the pile from the top: solving problem 0 brings in problem 4, and problem 1 brings
    // in 5. Problem 2 brings none, as 6 belongs to the next half.
    if (size_t next = solved_ + kRowsInMachine; next < getEndOfHalf()) machine_->createCandyBoxes(problems_[next], 0);
    // Returns before a problem beyond the end is started, also when the level has just six.
    if (++solved_ == problems_.size()) return controlGameComplete(1);
    solved_ == kProblemsInHalf ? resetProblems() : startProblem();
}

} // namespace HalvoGameCommon::FallingBlocks
