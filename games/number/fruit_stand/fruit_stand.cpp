#include "games/number/fruit_stand/fruit_stand.h"

#include "games/number/common/number_game_scene.h"
#include "games/number/common/sounds.h"
#include "ui/place.h"

namespace VavarEdov
{

using namespace NumberGames;

static const std::string kSounds = "VavarEdov/Sounds/";

static constexpr Vec2 kCenter{kGameArea.width / 2, kGameArea.height / 2};
static constexpr float kTwoApart = 550, kThreeApart = 600;
static constexpr float kSingleY = kCenter.y + 300, kUpperY = kCenter.y + 500, kLowerY = kCenter.y + 100;
static constexpr Vec2 kTakeAway = kCenter + Vec2(kTwoApart, 400), kTrayTopLeft{kCenter.x + 80, kGameArea.height + 60};

// A box lies beneath its fruit while it is open, and above them as it closes. The lower of two comes after both.
static constexpr int kOpenZ = 3, kFruitZ = 4, kClosedZ = 6, kLowerBox = 10, kHeldZ = 20;

static int getLayerOf(const Box* box)
{
    return box->getLocalZOrder() > kLowerBox ? kLowerBox : 0;
}

static int getFruitZ(const Box* box, const MangoSlot& slot)
{
    return getLayerOf(box) + kFruitZ + slot.inSecondRow;
}

// --- The arrangement

bool FruitStand::init(const Problem& problem, FruitKind kind)
{
    kind_ = kind;
    const std::vector<int>& operands = problem.operands;
    if (!problem.hasTwoOperands()) {
        for (size_t i = 0; i < operands.size(); ++i)
            addBox(operands[i], false, {kCenter.x + (float(i) - 1) * kThreeApart, kSingleY}, kClosedZ);
        return true;
    }
    addOperand(operands[0], kCenter.x - kTwoApart);
    if (problem.isSubtraction)
        addTakeAwaySide(operands[1]);
    else
        addOperand(operands[1], kCenter.x + kTwoApart);
    return true;
}

void FruitStand::addOperand(int count, float x)
{
    if (count <= Box::kTen) return addBox(count, true, {x, kSingleY}, kOpenZ);
    addBox(Box::kTen, true, {x, kUpperY}, kClosedZ);
    addBox(count - Box::kTen, true, {x, kLowerY}, kLowerBox + kOpenZ);
}

void FruitStand::addBox(int count, bool horizontal, Vec2 position, int z)
{
    Box* box = place(this, Box::create(kind_, horizontal), position, anchor::middle, z);
    box->setName("box" + std::to_string(boxes_.size() + 1));
    box->mayOpen = [this] { return !busy_ && mayTouch(); };
    box->onOpening = [this, box] { openTen(box); };
    boxes_.push_back(box);
    place(this, box->createBottom(), position, anchor::middle, getLayerOf(box));
    if (count == Box::kTen)
        box->showClosed();
    else
        addMangos(box, count);
}

void FruitStand::addTakeAwaySide(int count)
{
    tray_ = place(this, Sprite::create("VavarEdov/mango-shop_image_plate.png"), kTrayTopLeft, anchor::topLeft);
    boxes_.push_back(place(this, Box::createMinusBox(kind_, count), kTakeAway, anchor::middle, kOpenZ));
}

void FruitStand::addMangos(Box* box, int count)
{
    for (int index = 0; index < count; ++index) {
        MangoSlot& slot = box->slots[size_t(index)];
        slot.fruit = Mango::create(kind_, index);
        slot.fruit->home = box->getPlaceOf(slot);
        place(this, slot.fruit, slot.fruit->home, anchor::middle, getFruitZ(box, slot));
        bindMangoEvent(slot.fruit);
    }
}

void FruitStand::openTen(Box* box)
{
    constexpr Vec2 kPopUp{0, 10};
    onTenOpened();
    reorderChild(box, getLayerOf(box) + kOpenZ);
    box->open();
    addMangos(box, Box::kTen);
    for (MangoSlot& slot : box->slots) {
        slot.fruit->setPosition(slot.fruit->home - kPopUp);
        slot.fruit->runAction(act::moveBy(0.12f, kPopUp));
    }
}

// --- Moving fruit

void FruitStand::bindMangoEvent(Mango* fruit)
{
    fruit->onPicking = [this, fruit] {
        if (busy_ || fruit->locked || !mayTouch()) return false;
        busy_ = true;
        playSound(kSounds + "counting-zipped.mp3");
        fruit->stopAllActions();
        reorderChild(fruit, kHeldZ);
        onHolding(true);
        return true;
    };
    fruit->onMoved = [this] { onFruitMoved(); };
    fruit->onDropped = [this, fruit] { drop(fruit); };
    fruit->onCancelled = [this, fruit] { settle(fruit, 0.1f); };
}

Box* FruitStand::findBoxOf(const Mango* fruit) const
{
    return *std::ranges::find_if(boxes_, [fruit](Box* box) { return box->findSlot(fruit) != nullptr; });
}

Box* FruitStand::findBoxUnder(const Mango* fruit) const
{
    auto getDistance = [fruit](const Box* box) { return box->getPosition().distance(fruit->getPosition()); };
    Box* nearest = nullptr;
    for (Box* box : boxes_) {
        if (!box->getBoundingBox().intersects(fruit->getBoundingBox())) continue;
        if (!nearest || getDistance(box) < getDistance(nearest)) nearest = box;
    }
    return nearest;
}

void FruitStand::drop(Mango* fruit)
{
    playSound(kSounds + "tokenappear.mp3");
    Box *source = findBoxOf(fruit), *target = findBoxUnder(fruit);
    MangoSlot* from = source->findSlot(fruit);
    MangoSlot* to = target && !target->isShowCover() ? target->findSlot(nullptr) : nullptr;
    if (!to || (target == source && from < to)) return settle(fruit, 0.1f);

    to->fruit = std::exchange(from->fruit, nullptr);
    from->outline->setVisible(source->isMinusBox());
    to->outline->setVisible(false);
    fruit->home = target->getPlaceOf(*to);
    settle(fruit, 0.05f);

    if (source->countFruit() == 0) onGathered();
    if (!target->isFull()) return;
    for (MangoSlot& slot : target->slots) slot.fruit->locked = true;
    if (target->isMinusBox())
        moveTray(target);
    else
        closeTen(target);
}

void FruitStand::settle(Mango* fruit, float seconds)
{
    Box* box = findBoxOf(fruit);
    reorderChild(fruit, getFruitZ(box, *box->findSlot(fruit)));
    onHolding(false);
    fruit->runAction(act::sequence({ease::exponentialOut(act::moveTo(seconds, fruit->home)), act::place(fruit->home)}));
    runAfter(this, seconds, [this] { busy_ = false; });
}

void FruitStand::closeTen(Box* box)
{
    constexpr Vec2 kSinking{0, -28};
    for (MangoSlot& slot : box->slots) {
        slot.fruit->stopAllActions();
        slot.fruit->setPosition(slot.fruit->home);
        slot.fruit->runAction(act::moveBy(0.12f, kSinking));
    }
    reorderChild(box, getLayerOf(box) + kClosedZ);
    box->close();
    onGathered();
}

void FruitStand::moveTray(Box* minusBox)
{
    constexpr float kWait = 0.4f;
    runAfter(this, kWait, [] { playSound(kSounds + "Start_1.mp3"); });
    std::vector<Node*> leaving = {tray_, minusBox};
    for (MangoSlot& slot : minusBox->slots) leaving.push_back(slot.fruit);
    for (Node* node : leaving)
        node->runAction(act::sequence({act::delay(kWait), ease::cubicInOut(act::moveBy(0.5f, {0, 1000}))}));
    onTrayFull();
}

} // namespace VavarEdov
