#include "games/boards/cuckoo/cuckoo_scene.h"

#include <algorithm>

#include "app/halvo_game_controller.h"
#include "audio/halvo_game_sound_manager.h"
#include "engine/widgets/button.h"
#include "engine/widgets/finger_size.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"
#include "games/boards/cuckoo/cuckoo_bird.h"
#include "games/boards/cuckoo/cuckoo_number.h"

namespace HalvoGameCommon::Cuckoo
{

using namespace Stagecraft;

static const KitGame<CuckooScene> cuckoo("Cuckoo");

static constexpr float kDialY = 720, kDialRadius = 546, kCardStep = 250;
static constexpr float kBeforeTheFirstHole = 0.3f, kPerHole = 0.7f, kLongestHesitation = 5, kPop = 0.2f, kEnd = 0.5f;

static void popUp(Button* button, float delay)
{
    button->stopAllActions();
    button->setScale(0);
    button->setVisible(true);
    runSteps(button, {act::delay(delay), ease::bounceOut(act::scaleTo(kPop, 1)),
                      act::call([button] { button->setTouchEnabled(true); })});
}

static void putAway(Button* button, Action* shrink)
{
    button->stopAllActions();
    button->setTouchEnabled(false);
    runSteps(button, {shrink, act::hide()});
}

// --- Set-up

bool CuckooScene::init()
{
    if (!HalvoGameScene::init()) return false;
    level_ = readLevel(getLevel());
    float width = getContentSize().width;
    Sprite* forest = addSprite(this, "tellingtime_cuckoo_bg.png", {width / 2, 0}, anchor::bottom);
    forest->setScale(width / forest->getContentSize().width);
    addSprite(this, "memory_clock_case.png", {width / 2, 0}, anchor::bottom);
    addSkipButton([this] {
        if (isAnswering_) clearStage();
    });
    return true;
}

void CuckooScene::prepareStart()
{
    setTotalProblems(level_.stageCount);
    dial_ = place(this, Node::create(), {getContentSize().width / 2, kDialY});
    for (int number = 1; number <= kHoles; ++number) addHole(number);
    addButtons();
}

void CuckooScene::addHole(int number)
{
    CuckooHole* hole =
        level_.hasBirds ? static_cast<CuckooHole*>(CuckooBird::create(number)) : CuckooNumber::create(number);
    hole->setName("hole" + std::to_string(number));
    holes_.push_back(place(dial_, hole, hole->getDirection() * kDialRadius));

    TouchListener* listener = addTouchListener(hole);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this, hole](Touch* touch) {
        if (!hole->contains(touch->getLocation())) return false;
        if (pressed_ && isNext(pressed_)) checkTouch(pressed_); // two hands overlap
        if (!isAnswering_) {
            tapAlong(hole);
            return false;
        }
        if (!hole->canBePressed()) return false;
        hole->onPressed();
        pressed_ = hole;
        return true;
    };
    listener->onTouchEnded = [this, hole](Touch* touch) {
        hole->onUnpressed();
        if (pressed_ == hole) pressed_ = nullptr;
        if (hole->contains(touch->getLocation()) || isWithinTap(touch)) checkTouch(hole);
    };
    listener->onTouchCancelled = [this, hole](Touch*) {
        hole->onUnpressed();
        if (pressed_ == hole) pressed_ = nullptr;
    };
}

Button* CuckooScene::addButton(const std::string& name)
{
    std::string picture = getImagePath("memory_button_" + name);
    auto* button = place(dial_, Button::create(picture + "_normal.png", picture + "_touch.png"), {});
    button->setName(name);
    button->setTouchEnabled(false);
    button->setVisible(false);
    return button;
}

void CuckooScene::addButtons()
{
    static constexpr Color kTitle{50, 71, 39}, kPressedTitle{109, 153, 89};
    constexpr float kFontSize = 120, kRoom = 480;
    readyButton_ = addButton("ready");
    readyButton_->setTitleFontName(ParamManager::getInstance()->fontPath);
    readyButton_->setTitleFontSize(kFontSize);
    readyButton_->setTitleText(HalvoGameController::getInstance()->getStringForKey("Game_cuckoo_ready"));
    float width = readyButton_->getTitleRenderer()->getContentSize().width;
    if (width > kRoom) readyButton_->setTitleFontSize(kFontSize * kRoom / width);
    readyButton_->setTitleColor(kTitle);
    readyButton_->setTouchEventListener([this](Widget* button, TouchEvent event) {
        bool isPressed = event == TouchEvent::began || (event == TouchEvent::moved && button->isHighlighted());
        readyButton_->setTitleColor(isPressed ? kPressedTitle : kTitle);
    });
    readyButton_->setClickListener([this](Widget*) {
        showSequence();
        putAway(readyButton_, ease::bounceIn(act::scaleTo(kPop, 0)));
    });

    againButton_ = addButton("again");
    againButton_->setClickListener([this](Widget*) {
        showSequence();
        hideAgainButton();
    });
}

void CuckooScene::handleStart()
{
    startStage(0.5f);
    scheduleUpdate();
}

// --- A stage

void CuckooScene::startStage(float delay)
{
    if (stage_ == level_.stageCount) return controlGameComplete(kEnd);
    progress_ = 0;
    hesitation_ = 0;
    sequence_ = drawSequence(level_.sequenceLength, sequence_);
    for (CuckooHole* hole : holes_) {
        auto found = std::ranges::find(sequence_, hole->getNumber());
        hole->solved = false;
        hole->setAnswerOrder(found == sequence_.end() ? 0 : int(found - sequence_.begin()) + 1);
    }
    popUp(readyButton_, delay);
    runAfter(this, delay, [] { playEffect("ferris_slotin.mp3"); });
}

bool CuckooScene::isWaitingForReady() const
{
    return readyButton_ && readyButton_->isTouchEnabled();
}

void CuckooScene::showSequence()
{
    isAnswering_ = false;
    tappedAlong_ = 0;
    hesitation_ = 0;
    playEffect("ferris_pickup.mp3");
    auto getMoment = [](size_t index) { return kBeforeTheFirstHole + kPerHole * float(index); };
    float end = getMoment(sequence_.size());
    for (size_t i = 0; i < sequence_.size(); ++i) {
        int number = sequence_[i];
        runAfter(this, getMoment(i), [number] { HalvoGameSoundManager::getInstance()->cardinalNumber(number); });
        if (level_.showOnHoles) getHole(number)->peekAnswer(getMoment(i));
        if (level_.showNumberCards) dropCard(i, getMoment(i), end);
    }
    runAfter(this, end, [this] {
        isAnswering_ = true;
        controlReady();
    });
}

void CuckooScene::dropCard(size_t index, float at, float until)
{
    constexpr Color kYellow{255, 255, 0};
    Sprite* card = addSprite(dial_, "memory_q_number_bg.png");
    card->setName("card" + std::to_string(index + 1));
    addSprite(card, "memory_number_" + std::to_string(sequence_[index]) + "_white.png", getMiddle(card))
        ->setColor(kYellow);
    float fall = getContentSize().height / 2 + card->getContentSize().height;
    card->setPosition(kCardStep * (float(index) - float(sequence_.size() - 1) / 2), fall);
    runSteps(card, {act::delay(at), ease::bounceIn(act::moveBy(kPop, {0, -fall})), act::delay(until - at),
                    ease::out(act::moveBy(kPop, {0, -fall}), 3), act::removeSelf()});
}

// A child who hesitates may see the sequence again.
void CuckooScene::update(float seconds)
{
    if (!isAnswering_ || againButton_->isVisible()) return;
    hesitation_ += seconds;
    if (hesitation_ > kPerHole) tappedAlong_ = 0;
    if (hesitation_ > kLongestHesitation) popUp(againButton_, 0);
}

void CuckooScene::hideAgainButton()
{
    putAway(againButton_, ease::in(act::scaleTo(kPop, 0), 3));
}

// --- An answer

// Many tap each hole when it is shown. They go on for a moment when they may answer, tap the last one twice, or have
// begun anew a little early.
bool CuckooScene::tapAlong(const CuckooHole* hole)
{
    int order = hole->getAnswerOrder();
    if (order != 1 && order != tappedAlong_ && order != tappedAlong_ + 1) return false;
    tappedAlong_ = order;
    return true;
}

bool CuckooScene::isNext(const CuckooHole* hole) const
{
    int order = hole->getAnswerOrder();
    return level_.strictOrder ? order == progress_ + 1 : order > 0;
}

void CuckooScene::checkTouch(CuckooHole* hole)
{
    hesitation_ = 0;
    if (!isAnswering_ || hole->solved) return;
    if (isNext(hole)) {
        tappedAlong_ = 0;
        hole->solved = true;
        hole->onTouchInOrder();
        if (++progress_ == level_.sequenceLength) clearStage();
    } else if (hole->getAnswerOrder() == 0) {
        hole->onTouchMiss();
        miss();
    } else if (!tapAlong(hole)) {
        hole->onTouchOutOfOrder();
        miss();
    }
}

void CuckooScene::miss()
{
    isAnswering_ = false;
    hideAgainButton();
    controlMiss();
    runAfter(this, 0.5f, [this] { controlGameComplete(kEnd); });
}

void CuckooScene::clearStage()
{
    isAnswering_ = false;
    hideAgainButton();
    keepRightAnswer();
    ++stage_;
    for (CuckooHole* hole : holes_) hole->celebrate(level_.sequenceLength);
    float celebration = level_.hasBirds ? CuckooBird::kDanceSeconds + 0.5f
                                        : CuckooNumber::getRunningLightSeconds(level_.sequenceLength);
    runAfter(this, level_.hasBirds ? 0.5f : 1.4f, [this] { controlSolve(); });
    runAfter(this, celebration, [this] { startStage(1); });
}

} // namespace HalvoGameCommon::Cuckoo
