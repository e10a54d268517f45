#include "games/drills/light_it_up/light_it_up_scene.h"

#include "engine/scene/one_finger_listener.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/kit_game.h"
#include "gamekit/play_effect.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"
#include "games/drills/light_it_up/block_row.h"

namespace HalvoGameCommon::LightItUp
{

using namespace Stagecraft;

static const KitGame<LightItUpScene> lightItUp("LightItUp");

enum Depth { kSign, kRail, kLamps, kStar, kCurtains };

static constexpr Vec2 kCard{1024, 1190}, kCheckButton{1800, 1190}, kRailMiddle{1024, 760};
static constexpr Size kSentence{1100, 0};                                          // inside the sign
static constexpr float kFirstMark = 59, kMarkY = 88, kNumberY = 38, kArrowY = -35; // on the rail
static constexpr Vec2 kRow{kFirstMark + kStep / 2, 869};
static constexpr float kStarY = 795, kCurtainOverlap = 27;
static constexpr Color kNumberColor{92, 17, 152}, kTargetColor{213, 0, 65};
static constexpr int kFirstUnmarkedLevel = 9;

// --- Set-up

bool LightItUpScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("lightitup.bank");
    line_ = drawLevel(getLevel());
    initUI();
    listenToTouches();
    if (getLevel() == 0) addChild(mask_ = TutorialMaskCC::create(stage_, true));
    addSkipButton([this] { onSkip(); });
    runAfter(this, 1.5f, [this] { setProblem(); });
    return true;
}

void LightItUpScene::initUI()
{
    stage_ = addGameRoot();
    Rect backdrop = addSprite(stage_, "nl_bg.png", getMiddle(stage_))->getBoundingBox();
    addSprite(stage_, "cropl.png", {backdrop.minX() + kCurtainOverlap, 0}, anchor::bottomRight, kCurtains);
    addSprite(stage_, "cropr.png", {backdrop.maxX() - kCurtainOverlap, 0}, anchor::bottomLeft, kCurtains);
    card_ = addSprite(stage_, "nl_signage.png", kCard);
    sentence_ = place(stage_, createCaption("", 200, Color::white, kSentence), kCard);
    checkButton_ = addSprite(stage_, "nl_check_before.png", kCheckButton);
    checkButton_->setName("check");
    star_ = addSprite(stage_, "target_star.png", {0, kStarY}, anchor::bottom, kStar);
    star_->setName("star");
    star_->setVisible(false);
}

void LightItUpScene::listenToTouches()
{
    TouchListener* listener = addOneFingerListener(this);
    listener->onTouchBegan = [this](Touch* touch) { return onTouchBegan(touch->getLocation()); };
    listener->onTouchMoved = [this](Touch* touch) {
        if (!held_) return;
        held_->setPosition(held_->getPosition() + row_->convertToNodeSpace(touch->getLocation()) -
                           row_->convertToNodeSpace(touch->getPreviousLocation()));
    };
    listener->onTouchEnded = [this](Touch*) {
        if (held_) row_->drop(std::exchange(held_, nullptr));
    };
    listener->onTouchCancelled = [this](Touch*) {
        if (held_) row_->putBack(std::exchange(held_, nullptr));
    };
}

void LightItUpScene::handleStart()
{
    setTotalProblems(int(line_.problems.size()));
}

// --- A problem

void LightItUpScene::setProblem()
{
    card_->setTexture(getImagePath("nl_signage.png"));
    sentence_->setString(getProblem().getText(false));
    setCheckButton(eBtnCheck::idle);
    stage_->removeChild(row_);
    stage_->addChild(row_ = BlockRow::create(getProblem(), line_.startValue), kLamps);
    row_->onSettled = [this] { blockMoveEnd(); };
    createProblemBar();
    gameStartAnimationFlow();
}

void LightItUpScene::createProblemBar()
{
    stage_->removeChild(rail_);
    rail_ = addSprite(stage_, "n_line_rail.png", kRailMiddle, anchor::middle, kRail);
    arrow_ = nullptr;
    for (int number = line_.startValue; number <= line_.maxValue; ++number) {
        float x = kFirstMark + kStep * float(number - line_.startValue);
        bool isTarget = number == getProblem().target, isMarked = isTarget && getLevel() < kFirstUnmarkedLevel;
        addSprite(rail_, isMarked ? "nl_block_sep_red.png" : "nl_block_sep.png", {x, kMarkY});
        place(rail_, createCaption(std::to_string(number), 70, isMarked ? kTargetColor : kNumberColor), {x, kNumberY});
        if (isTarget) star_->setPositionX(x);
        if (isMarked) arrow_ = addSprite(rail_, "nl_target_arrow.png", {x, kArrowY});
    }
}

void LightItUpScene::gameStartAnimationFlow()
{
    constexpr float kSlide = 0.7f, kBothIn = 2 * kSlide, kArrowUp = kBothIn + 0.2f;
    rail_->setPositionX(4096);
    rail_->runAction(act::moveTo(kSlide, kRailMiddle));
    row_->setPosition(-2048, kRow.y);
    runSteps(row_, {act::delay(kSlide), act::moveTo(kSlide, kRow)});
    if (arrow_) {
        arrow_->setScale(0);
        runSteps(arrow_, {act::delay(kBothIn + 0.1f), act::scaleTo(0.1f, 1)});
    }
    runAfter(this, kArrowUp, [this] { row_->showWhatIsBelow(); });
    runAfter(this, kArrowUp + (getProblem().adds() ? 0.7f : 0.5f), [this] { setGameStart(); });
}

void LightItUpScene::setGameStart()
{
    isOpen_ = true;
    controlReady();
    if (mask_) showTheWay();
}

void LightItUpScene::showTheWay()
{
    LightItUpObject* bar = row_->getCandidate(getProblem().getRequired());
    mask_->setTarget(bar);
    mask_->fingerDragTo(row_->convertToWorldSpace(row_->getEnd() + bar->getGrip()));
}

void LightItUpScene::setCheckButton(eBtnCheck state)
{
    constexpr const char* kImages[] = {"nl_check_before.png", "nl_check_after.png", "nl_check_correct.png"};
    checkButton_->setTexture(getImagePath(kImages[int(state)]));
}

bool LightItUpScene::showHint()
{
    star_->setVisible(isOpen_);
    return isOpen_;
}

void LightItUpScene::hideHint()
{
    star_->setVisible(false);
}

// --- The child works

bool LightItUpScene::onTouchBegan(Vec2 point)
{
    if (!isOpen_) return false;
    if (held_) row_->putBack(std::exchange(held_, nullptr)); // its release was lost
    if (covers(checkButton_, point)) {
        if (!mask_ || maskIsOnButton_) check();
        return false;
    }
    LightItUpObject* bar = row_->findMovable(row_->convertToNodeSpace(point));
    if (!bar) return false;
    if (mask_ && (row_->getValue() == getProblem().target || bar->getNum() != getProblem().getRequired())) return false;
    row_->pickUp(held_ = bar);
    blockMoveEnd();
    return true;
}

void LightItUpScene::blockMoveEnd()
{
    if (!isOpen_) return;
    bool isReached = !held_ && row_->getValue() == getProblem().target;
    setCheckButton(isReached ? eBtnCheck::ready : eBtnCheck::idle);
    sentence_->setString(getProblem().getText(isReached));
    if (!mask_ || !isReached) return;
    maskIsOnButton_ = true;
    mask_->setTarget(checkButton_);
    mask_->fingerPress();
}

void LightItUpScene::check()
{
    playEffect("button.mp3");
    if (row_->getValue() == getProblem().target) return showStageClearAnimation();
    setCheckButton(eBtnCheck::ready); // until the bars are back
    row_->initBlock();
    controlMiss();
}

// --- The lamps light

void LightItUpScene::showStageClearAnimation()
{
    constexpr float kBefore = 1, kALamp = 0.06f;
    constexpr int kCountSounds = 15;
    keepRightAnswer();
    isOpen_ = maskIsOnButton_ = false;
    if (mask_) mask_->setTarget(nullptr);
    hideHint();
    setCheckButton(eBtnCheck::correct);
    sentence_->setString(getProblem().getText(true));

    int lamps = row_->lightUp(kBefore, kALamp);
    for (int lamp = 0; lamp < std::min(lamps, kCountSounds); ++lamp)
        runAfter(this, kBefore + kALamp * float(lamp + 1), [lamp] {
            playEffect((lamp < 10 ? "timecounter_0" : "timecounter_") + std::to_string(lamp) + ".mp3");
        });
    runAfter(this, kBefore + kALamp * float(lamps) + 0.3f, [this] {
        playEffect("timecounter_success.mp3");
        card_->setTexture(getImagePath("nl_signage_lighton.png"));
        setCheckButton(eBtnCheck::idle);
        runAfter(this, 0.5f, [this] { onSolved(1.3f); });
    });
}

void LightItUpScene::onSolved(float untilNext)
{
    controlSolve();
    runAfter(this, untilNext, [this] { ++problem_ == line_.problems.size() ? controlGameComplete() : setProblem(); });
}

void LightItUpScene::onSkip()
{
    if (!isOpen_) return;
    isOpen_ = maskIsOnButton_ = false;
    held_ = nullptr;
    if (mask_) mask_->setTarget(nullptr);
    hideHint();
    runAfter(this, 0.5f, [this] { onSolved(0); });
}

} // namespace HalvoGameCommon::LightItUp
