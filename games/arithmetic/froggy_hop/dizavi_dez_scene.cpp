#include "games/arithmetic/froggy_hop/dizavi_dez_scene.h"

#include "gamekit/input_lock.h"
#include "gamekit/kit_game.h"
#include "gamekit/play_effect.h"
#include "gamekit/right_answer.h"
#include "gamekit/speech/spoken_sums.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/arithmetic/froggy_hop/frog.h"
#include "games/arithmetic/froggy_hop/lotus.h"
#include "games/arithmetic/froggy_hop/pond_animation.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::DizaviDez
{

static const KitGame<DizaviDezScene> dizaviDez("DizaviDez");

enum Depth { kBanks = 10, kBottomRow = 20, kBigFrog = 25, kSmallFrogs, kSplash = 29, kClouds, kQuestion, kReeds = 40 };

static constexpr Color kWater{116, 194, 251};
static constexpr int kSlotsASide = 4, kTopRow = 3, kProps = 7;
static constexpr Vec2 kFirstSlot{305, 188}, kSlotStep{479, 339};
static constexpr float kMiddleColumnsLift = 50;
static constexpr Vec2 kFrogOnFirstSlot{-40, -20}, kFrogOnFarBank{249, 151};
static constexpr Vec2 kQuestionEnd{698, 1279};
static constexpr float kQuestionWidth = 400, kQuestionToEnd = 215, kFontSize = 130;

static HalvoGameSoundManager* sounds()
{
    return HalvoGameSoundManager::getInstance();
}

static float drawMoment()
{
    return 0.1f * float(randomInt(1, 4));
}

Vec2 DizaviDezScene::Slot::getPosition() const
{
    float lift = column == 1 || column == 2 ? kMiddleColumnsLift : 0;
    return kFirstSlot + Vec2(kSlotStep.x * float(column), kSlotStep.y * float(row) + lift);
}

// --- Set-up

bool DizaviDezScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("dizavidez.bank");
    addChild(ColorLayer::create(kWater));
    pond_ = addGameRoot();
    addScenery();
    splash_ = place(pond_, createPondAnimation("pondjump_fx_ani.json"), {}, anchor::middle, kSplash);
    splash_->setVisible(false);
    bigFrog_ = place(pond_, Frog::create(Frog::frogSize::big), seat_.getPosition() + kFrogOnFirstSlot, anchor::middle,
                     kBigFrog);
    addSkipButton([this] { checkAnswer(answerPad_); });
    setInputLocked(this, true); // a pad answers when the finger lifts, so none may land before the question stands
    return true;
}

bool DizaviDezScene::isOpen() const
{
    return !isInputLocked(this);
}

void DizaviDezScene::addScenery()
{
    auto add = [this](const char* image, Vec2 position, Vec2 point, int z) {
        return place(pond_, Sprite::create(getImagePath(image)), position, point, z);
    };
    add("image-ripples.png", getMiddle(pond_), anchor::middle, 0)->setScale(2);
    leftBehind_ = {add("image-starting-gorund.png", {549, 248}, anchor::topRight, kBanks)};
    farBank_ = add("image-starting-gorund-ending.png", {1483, 1035}, anchor::bottomLeft, kBanks);
    farBank_->setOpacity(0);
    add("image-cloud-01.png", {942, 944}, anchor::bottomRight, kClouds);
    farCloud_ = add("image-cloud-02.png", {1598, 944}, anchor::bottomLeft, kClouds);
    add("image-cloud-03.png", {2120, 98}, anchor::bottomLeft, kClouds);
    add("image-cloud-04.png", {1907, 72}, anchor::topLeft, kClouds);
    add("image-element-left-side.png", {599, 490}, anchor::right, kReeds);
    add("image-element-right-side.png", {2055, 650}, anchor::left, kReeds);
}

void DizaviDezScene::prepareStart()
{
    problems_ = loadProblems(getLevel());
    setTotalProblems(int(problems_.size()));
}

void DizaviDezScene::handleStart()
{
    if (problems_.empty()) return controlGameComplete();
    setProblem();
}

// --- A problem

void DizaviDezScene::setProblem()
{
    voiceFiles_ = getTimesTableClips(getProblem().firstOperand, getProblem().secondOperand);
    runAfter(this, 0.3f, [this] { voiceSoundId_ = sounds()->playEffectSound(voiceFiles_[0]); });
    addQuestion();
    fillPond();
    if (currentIndex_ + 1 == problems_.size()) {
        farCloud_->runAction(act::fadeOut(0.2f));
        farBank_->runAction(act::fadeIn(0.4f));
    }
    controlReady(int(currentIndex_) + 1);
}

void DizaviDezScene::addQuestion()
{
    auto write = [](const std::string& text) {
        return HalvoGameLabel::create(text, kFontSize, HalvoFontManager::getInstance()->getHalvoBoldFont(), kInk);
    };
    question_ = place(pond_, Node::create(), kQuestionEnd, anchor::middle, kQuestion);
    auto* label = place(question_, write(getProblem().getQuestion()), {-kQuestionToEnd, 0}, anchor::right);
    label->setScale(std::min(1.f, kQuestionWidth / label->getContentSize().width));
    questionMark_ = place(question_, Sprite::create(getImagePath("image-question-mark-normal.png")), {}, anchor::right);
    answerLabel_ =
        place(question_, write(std::to_string(getProblem().answer)), questionMark_->getBoundingBox().center());
    answerLabel_->setScale(label->getScale());
    answerLabel_->setVisible(false);

    question_->setCascadeOpacity(true);
    question_->setOpacity(0);
    question_->runAction(
        act::sequence({act::delay(0.1f), act::fadeIn(0.5f), act::call([this] { setInputLocked(this, false); })}));
}

void DizaviDezScene::fillPond()
{
    std::vector<Slot> slots{{2, kTopRow}}; // the rest of that row is under the clouds
    for (int row = 0; row < kTopRow; ++row)
        for (int column = 0; column < kSlotsASide; ++column) slots.push_back({column, row});
    std::erase(slots, seat_);
    shuffle(slots);

    std::vector<int> choices = getProblem().drawChoices();
    int decorations = 0;
    for (Slot slot : slots) {
        bool bearsPad = slot.row == 0 ? currentIndex_ > 0 && slot.column > 0 : slot.row < kTopRow;
        if (bearsPad && !choices.empty()) {
            addPad(slot, choices.back());
            choices.pop_back();
        } else {
            addDecoration(slot, decorations++);
        }
    }
}

void DizaviDezScene::addPad(Slot slot, int number)
{
    auto* pad = Lotus::create(number, [this](Lotus* touched) {
        if (!isOpen()) return;
        playEffect("se_touch_point_01.mp3");
        checkAnswer(touched);
    });
    pad->setOpacity(0);
    pad->runAction(act::fadeIn(0.5f));
    place(pond_, pad, slot.getPosition(), anchor::middle, kBottomRow - slot.row);
    if (number != getProblem().answer) return leftBehind_.push_back(pad);
    answerSlot_ = slot;
    answerPad_ = pad;
}

void DizaviDezScene::addDecoration(Slot slot, int index)
{
    Skeleton* prop = createPondAnimation("pondjump_bgprop_ani.json");
    prop->setAnimation(0, "bgprop" + std::to_string(std::min(index + 1, kProps)), true);
    leftBehind_.push_back(place(pond_, prop, slot.getPosition(), anchor::middle, kBottomRow - slot.row));
}

// --- An answer

void DizaviDezScene::checkAnswer(Lotus* pad)
{
    if (!isOpen()) return;
    setInputLocked(this, true);
    if (pad == answerPad_)
        hopOn(pad->getPosition());
    else
        fallIn(pad);
}

void DizaviDezScene::hopOn(Vec2 target)
{
    keepRightAnswer();
    questionMark_->setVisible(false);
    answerLabel_->setVisible(true);
    sounds()->stopEffectSound(voiceSoundId_);
    sounds()->playEffectSound(voiceFiles_[1]);
    answerPad_->onLanding(getProblem().getQuestion() + " " + std::to_string(getProblem().answer));
    frogJump(bigFrog_, target, 0);
    if (currentIndex_ % 2 == 1) addSmallFrog(target);
    arrangeSmallFrogV(target);

    runAfter(this, 1.5f, [this] {
        controlSolve(int(currentIndex_) + 1);
        restFrogs();
    });
    runAfter(this, 2.5f, [this] { ++currentIndex_ == problems_.size() ? onComplete() : redraw(); });
}

void DizaviDezScene::fallIn(Lotus* pad)
{
    Vec2 home = bigFrog_->getPosition(), there = pad->getPosition();
    pad->onLandingFail();
    bigFrog_->jumpFail();
    runAfter(this, Frog::kCrouch, [this, there] {
        controlMiss();
        bigFrog_->runAction(act::moveTo(Frog::kFlight, there));
    });
    runAfter(this, 0.83f, [] { playEffect("se_wrong_01.mp3"); });
    runAfter(this, 0.93f, [pad] { pad->showNumber(false); });
    runAfter(this, 1.53f, [this, there] {
        splash_->setPosition(there + Vec2(0, 32));
        splash_->setVisible(true);
        splash_->setAnimation(0, "pond_reposition", false);
        bigFrog_->setPosition(there + Vec2(0, 100));
        bigFrog_->jumpBack();
    });
    runAfter(this, 1.63f, [this, home] { bigFrog_->runAction(act::moveTo(0.7f, home)); });
    runAfter(this, 2.13f, [this, pad] {
        splash_->setVisible(false);
        pad->showNumber(true);
        pad->idle();
    });
    runAfter(this, 2.43f, [this] {
        playEffect("se_frog_crying_01.mp3");
        questionMark_->setTexture(getImagePath("image-question-mark-wrong.png"));
        questionMark_->runAction(
            act::repeat(act::sequence({act::moveBy(0.05f, {20, 0}), act::moveBy(0.05f, {-20, 0})}), 3));
        setInputLocked(this, false);
    });
}

// --- The frogs

void DizaviDezScene::frogJump(Frog* frog, Vec2 target, float delay)
{
    constexpr float kLongJump = 500;
    auto takeOff = [frog, target] {
        bool isLong = std::abs(frog->getPositionX() - target.x) > kLongJump;
        if (frog->isBig()) playEffect(isLong ? "se_frog_jump_02.mp3" : "se_frog_jump_01.mp3");
    };
    auto land = [this, frog] {
        if (frog->isBig()) playEffect(isFinalHop_ ? "se_frog_landing_02.mp3" : "se_frog_landing_01.mp3");
        if (isFinalHop_) runAfter(frog, 0.4f, [frog] { frog->finish(); });
    };
    frog->runAction(act::sequence({act::delay(delay), act::call([frog] { frog->jump(); }), act::delay(Frog::kCrouch),
                                   act::call(takeOff), act::moveTo(Frog::kFlight, target), act::call(land)}));
}

void DizaviDezScene::addSmallFrog(Vec2 beside)
{
    Vec2 offset = pick<Vec2>({{200, -150}, {-200, -150}, {200, 150}, {-200, 150}});
    auto* frog = place(pond_, Frog::create(Frog::frogSize::small), beside + offset, anchor::middle, kSmallFrogs);
    frog->floating();
    frog->setOpacity(0);
    frog->runAction(act::fadeIn(0.5f));
    smallFrogs_.push_back(frog);
}

void DizaviDezScene::arrangeSmallFrogV(Vec2 centre)
{
    constexpr float kWidth = 400, kBelow = 50;
    size_t count = smallFrogs_.size();
    for (size_t i = 1; i <= count; ++i) {
        Vec2 offset(kWidth * (float(i) / float(count + 1) - 0.5f), -kBelow);
        frogJump(smallFrogs_[i - 1], centre + offset, i == count ? 0.5f : drawMoment());
    }
}

void DizaviDezScene::restFrogs()
{
    bigFrog_->idle();
    for (Frog* frog : smallFrogs_) runAfter(frog, drawMoment(), [frog] { frog->idle(); });
}

// --- Onwards

void DizaviDezScene::redraw()
{
    constexpr float kScroll = 0.3f, kUntilNext = 0.4f;
    seat_ = {answerSlot_.column, 0};
    Vec2 way = seat_.getPosition() - answerSlot_.getPosition();
    std::vector<Node*> moving = leftBehind_;
    moving.insert(moving.end(), {answerPad_, bigFrog_});
    moving.insert(moving.end(), smallFrogs_.begin(), smallFrogs_.end());
    for (Node* node : moving) node->runAction(act::moveBy(kScroll, way));

    leftBehind_.push_back(question_);
    for (Node* node : leftBehind_)
        node->runAction(act::sequence({act::fadeOut(kScroll), act::delay(kUntilNext), act::removeSelf()}));
    leftBehind_ = {answerPad_};
    runAfter(this, kUntilNext, [this] {
        answerPad_->retire();
        restFrogs();
        setProblem();
    });
}

void DizaviDezScene::onComplete()
{
    constexpr float kNarrowest = 1.4f;
    Size window = Director::getInstance()->getWinSize();
    isFinalHop_ = true;
    Vec2 target = farBank_->getPosition() + kFrogOnFarBank;
    frogJump(bigFrog_, target, 0);
    arrangeSmallFrogV(target + Vec2(window.width / window.height < kNarrowest ? 0 : 250, 10));
    for (float seconds : {1.5f, 1.8f}) runAfter(this, seconds, [] { playEffect("se_frog_crying_01.mp3"); });
    runAfter(this, 2.5f, [this] { controlGameComplete(); });
}

} // namespace HalvoGameCommon::DizaviDez
