#include "games/data/data_sort/fruit_object.h"

#include "ui/place.h"

namespace HalvoGameCommon::DataSort
{

static constexpr Vec2 kLifted{0, 10}, kShadow{10, -10}, kLiftedShadow{20, -20};
static constexpr int kShade = 102;
static constexpr float kQuick = 0.07f, kFlight = 0.3f;

bool FruitObject::init(const std::string& picture, size_t kind)
{
    constexpr Color kShadowColor{52, 49, 84};
    if (!Draggable::init()) return false;
    kind_ = kind;
    shadow_ = Sprite::create(picture);
    shadow_->setColor(kShadowColor);
    shadow_->setOpacity(kShade);
    setContentSize(shadow_->getContentSize());
    setAnchorPoint(anchor::middle);
    place(this, shadow_, getMiddle(this) + kShadow);
    sprite_ = place(this, Sprite::create(picture), getMiddle(this));
    return true;
}

static void change(Node* node, Vec2 position, Action* look)
{
    node->stopAllActions();
    node->runAction(act::spawn({act::moveTo(kQuick, position), look}));
}

void FruitObject::lift()
{
    stopAllActions();
    change(sprite_, getMiddle(this) + kLifted, act::scaleTo(kQuick, 1.1f));
    change(shadow_, getMiddle(this) + kLiftedShadow, act::fadeTo(kQuick, 0));
}

void FruitObject::lowerPicture()
{
    change(sprite_, getMiddle(this), act::scaleTo(kQuick, 1));
}

void FruitObject::lower()
{
    lowerPicture();
    change(shadow_, getMiddle(this) + kShadow, act::fadeTo(kQuick, kShade));
}

void FruitObject::settle(Vec2 home)
{
    lower();
    runAction(ease::in(act::moveTo(0.1f, home_ = home), 2));
}

void FruitObject::goHome()
{
    lower();
    runAction(ease::in(act::moveTo(kFlight, home_), 2));
}

void FruitObject::placeIn(Vec2 middle, Size cell)
{
    constexpr Size kSpare{50, 30};
    placed_ = true;
    letGo();
    stopAllActions();
    lowerPicture();
    shadow_->setVisible(false);
    const Size own = getContentSize();
    float scale = std::min((cell.height - kSpare.height) / own.height, (cell.width - kSpare.width) / own.width);
    runAction(ease::in(act::spawn({act::moveTo(kFlight, middle), act::scaleTo(kFlight, scale)}), 2));
}

} // namespace HalvoGameCommon::DataSort
