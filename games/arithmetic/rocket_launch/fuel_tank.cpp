#include "games/arithmetic/rocket_launch/fuel_tank.h"

#include <algorithm>

#include "gamekit/play_effect.h"
#include "games/arithmetic/rocket_launch/glowing_number.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::VavuveVavere
{

struct Column {
    Vec2 base;  // the middle of its lowest box
    float step; // to the next one
    Rect touchArea;
};
constexpr Column kColumns[kPlaces] = {
    {{141, 1185.03f}, 29, {122, 1170, 50, 270}},
    {{53, 1185.75f}, 28.8f, {-11, 1170, 128, 270}},
    {{-90, 1240}, 15.2f, {-154, 1170, 128, 270}},
};
constexpr float kBoxScale = 0.3f, kDropY = 1632, kNumberAbove = 15;
constexpr size_t kMostBoxes = 9;
constexpr int kFall = 0; // its action's tag

static std::string getPicture(const std::string& name, size_t place)
{
    return getImagePath(name + std::to_string(place) + ".png");
}

static Vec2 getRestingPlace(size_t place, size_t box)
{
    return kColumns[place].base + Vec2(0, kColumns[place].step * float(box));
}

bool FuelTank::init()
{
    for (size_t i = 0; i < kPlaces; ++i) {
        FuelObject& column = columns_[i];
        column.numberBox = place(this, Sprite::create(getPicture("numberbox_", i)), {}, anchor::middle, 1);
        column.number =
            place(column.numberBox, createGlowingNumber("", kSmallNumber), getMiddle(column.numberBox) + Vec2(0, 7));
        column.numberBox->setVisible(false);
    }
    return true;
}

int FuelTank::getAmount() const
{
    int amount = 0;
    for (size_t place = 0; place < kPlaces; ++place) amount += kPlaceValues[place] * int(columns_[place].boxes.size());
    return amount;
}

Node* FuelTank::getTopBox(size_t place) const
{
    return columns_[place].boxes.empty() ? nullptr : columns_[place].boxes.back();
}

// --- Filling

void FuelTank::setAmount(int amount)
{
    for (size_t place = 0; place < kPlaces; ++place) {
        clear(place);
        for (int i = 0; i < getDigit(amount, place); ++i) addBox(place);
        showNumber(place, false);
    }
}

void FuelTank::pour(int amount, std::function<void()> done)
{
    float last = 0;
    for (size_t place = 0; place < kPlaces; ++place) {
        for (int i = 0; i < getDigit(amount, place); ++i) {
            float wait = 0.1f * float(place) + 0.05f * float(i);
            runAfter(this, wait, [this, place] { dropBox(place); });
            last = std::max(last, wait);
        }
    }
    runAfter(this, last + 0.3f, std::move(done));
}

void FuelTank::add(size_t place)
{
    if (getAmount() + kPlaceValues[place] > kFullTank) return;
    for (; columns_[place].boxes.size() == kMostBoxes; ++place) clear(place);
    playEffect("fuelinnerbutton_" + std::to_string(place) + ".mp3");
    dropBox(place);
}

Sprite* FuelTank::addBox(size_t column)
{
    auto& boxes = columns_[column].boxes;
    auto* box = place(this, Sprite::create(getPicture("energy", column)), getRestingPlace(column, boxes.size()));
    box->setScale(kBoxScale);
    boxes.push_back(box);
    return box;
}

void FuelTank::dropBox(size_t place)
{
    Sprite* box = addBox(place);
    Action* fall =
        act::sequence({act::moveTo(0.15f, box->getPosition()), act::call([this, place] { showNumber(place, true); })});
    fall->setTag(kFall);
    box->setPositionY(kDropY);
    box->runAction(fall);
}

void FuelTank::clear(size_t place)
{
    if (place == grabbed_) putBack();
    for (Sprite* box : std::exchange(columns_[place].boxes, {})) box->removeFromParent();
    showNumber(place, false);
}

// --- Looks

void FuelTank::showNumber(size_t place, bool animated)
{
    auto& [boxes, numberBox, number] = columns_[place];
    numberBox->stopAllActions();
    numberBox->setVisible(!boxes.empty());
    if (boxes.empty()) return;
    float above = boxes.back()->getContentSize().height / 2 * kBoxScale + kNumberAbove;
    numberBox->setPosition(getRestingPlace(place, boxes.size() - 1) + Vec2(0, above));
    number->setString(std::to_string(kPlaceValues[place] * int(boxes.size())));
    numberBox->setScale(animated ? 0 : kBoxScale);
    if (animated) numberBox->runAction(act::scaleTo(0.1f, kBoxScale));
}

void FuelTank::hideNumbers()
{
    for (FuelObject& column : columns_) column.numberBox->setVisible(false);
}

void FuelTank::setLook(const std::string& look, Color numberColor)
{
    for (size_t place = 0; place < kPlaces; ++place) {
        for (Sprite* box : columns_[place].boxes) box->setTexture(getPicture("energy" + look, place));
        columns_[place].numberBox->setTexture(getPicture("numberbox" + look + "_", place));
        columns_[place].number->setTextColor(numberColor);
        showNumber(place, false);
    }
}

void FuelTank::blink(bool tooMuch, std::function<void()> done)
{
    constexpr Color kWarning{255, 128, 54};
    tooMuch ? setLook("red", kWarning) : setLook("white", Color::white);
    Action* once = act::sequence({act::delay(0.3f), act::hide(), act::delay(0.3f), act::show()});
    runAction(
        act::sequence({act::repeat(once, 2), act::call([this] { setLook("", kGlow); }), act::call(std::move(done))}));
}

// --- Taking out

bool FuelTank::grab(Vec2 point)
{
    constexpr int kPale = 102;
    if (ghost_) return false;
    for (size_t i = 0; i < kPlaces; ++i) {
        Node* top = getTopBox(i);
        if (!top || top->getActionByTag(kFall) || !kColumns[i].touchArea.contains(convertToNodeSpace(point))) continue;
        grabbed_ = i;
        ghost_ = place(this, Sprite::create(getPicture("energy", i)), top->getPosition());
        ghost_->setScale(kBoxScale);
        ghost_->setOpacity(kPale);
        ghost_->setGlobalZOrder(1);
        return true;
    }
    return false;
}

void FuelTank::drag(Vec2 point)
{
    if (ghost_) ghost_->setPosition(convertToNodeSpace(point));
}

void FuelTank::throwOut(bool toTheLeft)
{
    if (!ghost_) return;
    auto& boxes = columns_[grabbed_].boxes;
    boxes.back()->removeFromParent();
    boxes.pop_back();
    showNumber(grabbed_, true);
    playEffect("hb_back.mp3");

    Sprite* box = std::exchange(ghost_, nullptr);
    float x = convertToWorldSpace(box->getPosition()).x;
    float way = toTheLeft ? -x - box->getContentSize().width : Director::getInstance()->getWinSize().width - x;
    box->setOpacity(255);
    box->runAction(act::sequence({act::moveBy(0.15f, {way, 0}), act::removeSelf()}));
}

void FuelTank::putBack()
{
    removeChild(std::exchange(ghost_, nullptr));
}

} // namespace HalvoGameCommon::VavuveVavere
