#include "games/arithmetic/number_balance/razozarid_ivuvevuve_scene.h"

#include <algorithm>

#include "engine/scene/one_finger_listener.h"
#include "gamekit/kit_game.h"
#include "gamekit/play_effect.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"
#include "games/arithmetic/number_balance/board.h"
#include "games/arithmetic/number_balance/box.h"
#include "games/arithmetic/number_balance/scale.h"
#include "games/arithmetic/number_balance/slot.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

static const KitGame<RazozaridIvuvevuveScene> razozaridIvuvevuve("RazozaridIvuvevuve");

// --- Set-up

bool RazozaridIvuvevuveScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("razozaridivuvevuve.bank");
    Size window = getContentSize();
    Node* room = place(this, Sprite::create(getImagePath("bg.png")), getMiddle(this));
    room->setScale(
        std::max(window.width / room->getContentSize().width, window.height / room->getContentSize().height));
    balance_ = place(this, Scale::create(), {window.width / 2, 0});

    auto* listener = listener_ = Stagecraft::addOneFingerListener(this);
    listener->onTouchBegan = [this](Touch* touch) { return pickUp(touch); };
    listener->onTouchMoved = [this](Touch* touch) { drag(touch); };
    listener->onTouchEnded = [this](Touch*) { letGo(); };
    listener->onTouchCancelled = [this](Touch*) { cancelDrag(); };
    scheduleUpdate();
    return true;
}

void RazozaridIvuvevuveScene::prepareStart()
{
    problems_ = loadProblems(getLevel());
    setTotalProblems(int(problems_.size()));
    if (problems_.empty()) return controlGameComplete();
    runAfter(this, 1.3f, [this] { setProblem(); });
}

void RazozaridIvuvevuveScene::update(float)
{
    balance_->keepPlatesLevel();
    if (board_) board_->follow(dragged_);
}

// --- A problem

void RazozaridIvuvevuveScene::setProblem()
{
    balance_->hideSums();
    removeChild(std::exchange(board_, nullptr));
    runAfter(this, 0.5f, [this] { layOut(); });
}

void RazozaridIvuvevuveScene::layOut()
{
    addChild(board_ = Board::create(getProblem(), balance_));
    playEffect("weight_in.mp3");
    controlReady();
    runAfter(this, 0.5f, [this] {
        board_->settle();
        isOpen_ = true;
        if (auto plates = board_->readPlates()) checkAnswer(*plates, true);
    });
}

bool RazozaridIvuvevuveScene::showHint()
{
    if (!isOpen_ || balance_->isMoving() || !board_->isStill()) return false;
    if (dragged_) endDrag();
    balance_->hideSums();
    balance_->holdLevel(true);
    board_->showAnswer(true);
    return true;
}

void RazozaridIvuvevuveScene::hideHint()
{
    if (!board_ || !board_->isShowingAnswer()) return;
    balance_->holdLevel(false);
    board_->showAnswer(false);
    isOpen_ = false;
    runAfter(this, 0, [this] { isOpen_ = true; }); // the touch that ends the hint was for its boxes
}

// --- Dragging

bool RazozaridIvuvevuveScene::takesTouches() const
{
    return isOpen_ && !dragged_ && !balance_->isTilting() && !board_->isShowingAnswer();
}

bool RazozaridIvuvevuveScene::pickUp(Touch* touch)
{
    if (!takesTouches() || !(dragged_ = board_->findLooseBox(touch->getLocation()))) return false;
    playEffect(isSign(dragged_->getText()) ? "sign_touch_1.mp3" : "weight_touch_1.mp3");
    dragged_->rest();
    dragged_->setLocalZOrder(2);
    return true;
}

void RazozaridIvuvevuveScene::drag(Touch* touch)
{
    dragged_->setPosition(dragged_->getPosition() + touch->getDelta());
    if (Slot* slot = board_->findPlateSlotUnder(dragged_); slot && !slot->getBox()) land(slot);
}

void RazozaridIvuvevuveScene::land(Slot* slot)
{
    Box* box = endDrag();
    slot->hold(box);
    box->wiggle();
    balance_->setLastLoaded(Plate(slot->place / kPlacesAPlate));
    if (auto plates = board_->readPlates()) return checkAnswer(*plates, false);
    balance_->wobble();
    playEffect(isSign(box->getText()) ? "sign_placed_1.mp3" : "weight_placed_3.mp3");
}

// What is dropped off a plate falls into the tray, and so does the box that another one is laid on.
void RazozaridIvuvevuveScene::letGo()
{
    playEffect("sign_fall_1.mp3");
    Slot *under = board_->findPlateSlotUnder(dragged_), *free = board_->findFreeTraySlot();
    if (Box* other = under ? under->getBox() : nullptr; other && free) {
        free->hold(other);
        other->rest();
        other->glideToSlot();
    }
    if (under && !under->getBox()) return land(under);
    if (free && !dragged_->slot->isInTray) free->hold(dragged_);
    cancelDrag();
}

void RazozaridIvuvevuveScene::cancelDrag()
{
    if (!dragged_) return;
    Box* box = endDrag();
    if (!box->slot->isInTray) box->wiggle();
    box->glideToSlot();
}

Box* RazozaridIvuvevuveScene::endDrag()
{
    listener_->letGo();
    dragged_->setLocalZOrder(1);
    return std::exchange(dragged_, nullptr);
}

// --- Weighing

void RazozaridIvuvevuveScene::checkAnswer(const Tokens& plates, bool quietly)
{
    int left = weigh(plates, Plate::left), right = weigh(plates, Plate::right);
    if (left != right) {
        if (!quietly) controlMiss(), playEffect("quiz_incorrect_2.mp3");
        balance_->blinkSums(plates);
        return balance_->leanTo(left > right ? Scale::Lean::left : Scale::Lean::right);
    }
    isOpen_ = false;
    keepRightAnswer();
    playEffect("quiz_correct_2.mp3");
    for (Box* box : board_->getBoxes()) box->rest();
    balance_->hideSums();
    balance_->leanTo(Scale::Lean::level);
    awaitRest();
}

void RazozaridIvuvevuveScene::awaitRest()
{
    if (balance_->isMoving()) return runAfter(this, 0, [this] { awaitRest(); });
    controlSolve();
    runAfter(this, 1.3f, [this] { goOn(); });
}

void RazozaridIvuvevuveScene::goOn()
{
    if (problem_ + 1 == problems_.size()) return controlGameComplete();
    ++problem_;
    balance_->showEqualSign(false);
    board_->flyOut();
    playEffect("weight_out.mp3");
    runAfter(this, 1, [this] { setProblem(); });
}

} // namespace HalvoGameCommon::RazozaridIvuvevuve
