#include "games/number/fruit_stand/box.h"

#include "foundation/spine_util.h"
#include "games/number/common/number_game_scene.h"
#include "games/number/common/sounds.h"
#include "ui/place.h"

namespace VavarEdov
{

using namespace NumberGames;

static const std::string kImages = "VavarEdov/";
static constexpr char kLidSound[] = "VavarEdov/Sounds/counting-boxing.mp3";
static constexpr Size kWideBox{938, 430}, kTallBox{470, 834};
static constexpr float kFruit = 150;

static std::string getWord(FruitKind kind)
{
    return kind == FruitKind::apple ? "apple" : kind == FruitKind::berry ? "berry" : "orange";
}

static std::string getTitle(FruitKind kind)
{
    return kind == FruitKind::apple ? "Apple" : kind == FruitKind::berry ? "Berry" : "Orange";
}

bool Mango::init(FruitKind kind, int index)
{
    constexpr int kDrawings = 3;
    auto* picture = Sprite::create(kImages + getWord(kind) + std::to_string(index % kDrawings + 1) + ".png");
    setContentSize(picture->getContentSize());
    place(this, picture, getMiddle(this));
    return Draggable::init();
}

bool Box::init(FruitKind kind, bool horizontal, int count, bool minus)
{
    kind_ = kind;
    horizontal_ = horizontal;
    setContentSize(horizontal ? kWideBox : kTallBox);
    if (!minus) {
        std::string file = kImages + (horizontal ? "fruitstand_box_effect" : "fruitstand_boxV_effect");
        skeleton_ = place(this, SpineUtil::createSkeletonAnimation(file + ".json", file + ".atlas"), getMiddle(this));
        play("normal");
        listen();
    }
    addSlots(count);
    return true;
}

Sprite* Box::createBottom()
{
    bottom_ = Sprite::create(kImages + "box" + getTitle(kind_) + (horizontal_ ? "" : "V") + "_bottom.png");
    return bottom_;
}

// --- Slots

void Box::addSlots(int count)
{
    float top = getContentSize().height - kFruit / 2;
    int columns = horizontal_ ? 5 : 2;
    for (int index = 0; index < count; ++index) {
        float column = float(index % columns), row = float(index / columns);
        Vec2 position = horizontal_ ? Vec2(kFruit / 2 + 86 + (kFruit + 4) * column, top - 28 - (kFruit + 36) * row)
                                    : Vec2(kFruit / 2 + 75 + (kFruit + 20) * column, top - 30 - (kFruit - 3) * row);
        auto* outline = place(this, Sprite::create(kImages + "blank" + getTitle(kind_) + ".png"), position);
        outline->setVisible(isMinusBox());
        slots.push_back({outline, horizontal_ && row > 0, nullptr});
    }
}

int Box::countFruit() const
{
    return int(std::ranges::count_if(slots, [](const MangoSlot& slot) { return slot.fruit != nullptr; }));
}

MangoSlot* Box::findSlot(const Mango* fruit)
{
    auto found = std::ranges::find(slots, fruit, &MangoSlot::fruit);
    return found == slots.end() ? nullptr : &*found;
}

Vec2 Box::getPlaceOf(const MangoSlot& slot) const
{
    return getNodeToParentTransform() * slot.outline->getPosition();
}

// --- The lid

Skeleton::Entry* Box::play(const std::string& animation)
{
    return skeleton_->setAnimation(0, getWord(kind_) + "_" + animation, false);
}

void Box::showClosed()
{
    covered_ = ready_ = true;
    bottom_->setVisible(false);
    play("closed");
}

void Box::close()
{
    covered_ = true;
    playSound(kLidSound);
    play("close")->onComplete = [this](Skeleton::Entry*) {
        for (MangoSlot& slot : slots)
            if (slot.fruit) std::exchange(slot.fruit, nullptr)->removeFromParent();
        runAfter(this, 0.55f, [this] { ready_ = true; });
    };
}

void Box::open()
{
    covered_ = false;
    bottom_->setVisible(true);
    playSound(kLidSound);
    play("open");
}

void Box::listen()
{
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        return ready_ && mayOpen() && getBoundingBox().contains(getParent()->convertToNodeSpace(touch->getLocation()));
    };
    listener->onTouchEnded = [this](Touch*) {
        if (std::exchange(ready_, false)) runAfter(this, 0.5f, onOpening);
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
}

} // namespace VavarEdov
