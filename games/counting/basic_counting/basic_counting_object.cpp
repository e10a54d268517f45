/*
 * A treat made of a picture and a number badge that starts hidden. The wiggle runs on the picture
 * and the hop on the whole node, so the two can overlap without disturbing each other.
 */
#include "games/counting/basic_counting/basic_counting_object.h"

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::BasicCounting
{

using namespace Stagecraft;

bool BasicCountingObject::init(int number, const std::string& picture)
{
    setName("treat" + std::to_string(number));
    sprite_ = addSprite(this, picture, {}, anchor::bottom);
    // The picture stays centred on the node, yet its anchor is at the foot, so it wiggles about
    // its base.
    sprite_->setPositionY(-sprite_->getContentSize().height / 2);
    badge_ = addSprite(this, "countingmc_labelbg.png");
    place(badge_, createCaption(std::to_string(number), 64, kInk, badge_->getContentSize()), getMiddle(badge_));
    showNumber(false);
    return true;
}

bool BasicCountingObject::isTouchedIn(Vec2 worldPoint) const
{
    // A touch is refused until the last wiggle has ended; a hop does not count, as it runs on the
    // node.
    return sprite_->getNumberOfRunningActions() == 0 && covers(sprite_, worldPoint);
}

void BasicCountingObject::showSelectAction()
{
    runSteps(sprite_, {act::rotateTo(0.07f, 12), act::rotateTo(0.07f, -12), act::rotateTo(0.01f, 0)});
}

void BasicCountingObject::hop(float delay)
{
    constexpr float kHeight = 50;
    runSteps(this, {act::delay(delay), ease::sineOut(act::moveBy(0.15f, {0, kHeight})),
                    ease::sineIn(act::moveBy(0.15f, {0, -kHeight}))});
}

void BasicCountingObject::showNumber(bool shown)
{
    sprite_->setOpacity(shown ? 178 : 255);
    badge_->setVisible(shown);
}

} // namespace HalvoGameCommon::BasicCounting
