#include "games/number/fruit_stand/tutorial_hand.h"

#include "games/number/fruit_stand/fruit_stand.h"

namespace VavarEdov
{

static Vec2 getPlace(const Box* box, int slot)
{
    return box->getPlaceOf(box->slots[size_t(std::clamp(slot, 0, int(box->slots.size()) - 1))]);
}

bool TutorialHand::init(const FruitStand* stand)
{
    stand_ = stand;
    setName("hand");
    setVisible(false);
    return ClickHand::init();
}

void TutorialHand::showGathering()
{
    const Box *from = stand_->getBoxes()[0], *to = stand_->getBoxes()[1];
    if (from->countFruit() > to->countFruit()) std::swap(from, to);
    slide(getPlace(from, from->countFruit() - 1), getPlace(to, to->countFruit()), 1.3f);
}

void TutorialHand::showOpening()
{
    tapping_ = true;
    setVisible(true);
    setPosition(stand_->getBoxes()[0]->getPosition());
    runAction(act::repeatForever(act::sequence({act::delay(0.5f), act::call([this] { pressAnimation(false); }),
                                                act::delay(0.5f), act::call([this] { releaseAnimation(false); })})));
}

void TutorialHand::onTenOpened()
{
    constexpr int kEndOfFirstRow = 4;
    if (!tapping_) return;
    leave();
    const Box *ten = stand_->getBoxes().front(), *plate = stand_->getBoxes().back();
    if (!plate->isFull()) slide(getPlace(ten, kEndOfFirstRow), getPlace(plate, plate->countFruit()), 0.3f);
}

void TutorialHand::onFruitMoved()
{
    if (!tapping_) leave();
}

void TutorialHand::leave()
{
    tapping_ = false;
    stopAllActions();
    stopAnimation();
    setVisible(false);
}

void TutorialHand::slide(Vec2 from, Vec2 to, float wait)
{
    setVisible(true);
    showDrag(from, to, {.beforePress = wait, .beforeMove = 0.2f});
}

} // namespace VavarEdov
