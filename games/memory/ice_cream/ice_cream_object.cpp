#include "games/memory/ice_cream/ice_cream_object.h"

namespace HalvoGameCommon::IceCream
{

static constexpr float kShadowY = -19, kHop = 50;

bool IceCreamObject::init(const Memory::GameFiles& files, int kind, int flavour)
{
    files_ = files;
    kind_ = kind;
    flavour_ = flavour;
    setName("scoop" + std::to_string(kind));
    scoop_ = files.addSprite(this, "icecream_big_" + std::to_string(flavour) + ".png", {}, anchor::bottom, 1);
    setContentSize(scoop_->getContentSize());
    float middle = getContentSize().width / 2;
    scoop_->setPositionX(middle);
    shadow_ = files.addSprite(this, "icecream_shadow_start.png", {middle, kShadowY}, anchor::bottom);
    for (Sprite* sprite : {scoop_, shadow_}) sprite->setOpacity(0);
    return true;
}

void IceCreamObject::setShadow(const std::string& name)
{
    shadow_->setTexture(files_.images + name);
}

void IceCreamObject::onShow()
{
    constexpr float kSeconds = 0.3f;
    for (Sprite* sprite : {scoop_, shadow_}) {
        sprite->setPositionY(sprite->getPositionY() + kHop);
        sprite->runAction(ease::sineOut(act::fadeIn(kSeconds)));
        sprite->runAction(ease::quartIn(act::moveBy(kSeconds, {0, -kHop})));
    }
    files_.sound("snd_icecream_appear.mp3");
}

void IceCreamObject::onTouch()
{
    shadow_->setVisible(false);
    files_.sound("snd_icecream_pick.mp3");
}

void IceCreamObject::splash()
{
    constexpr float kSeconds = 0.25f, kFromY = 140, kPeakY = 250, kToY = 50, kReach = 200;
    constexpr int kZ = 10;
    for (float side : {-1.f, 1.f}) {
        Vec2 edge = getPosition() + Vec2(side * getContentSize().width / 2, 0);
        Vec2 from = edge + Vec2(0, kFromY), peak = edge + Vec2(side * kReach / 2, kPeakY);
        Sprite* drop = files_.addSprite(getParent(), "icecream_drop_" + std::to_string(flavour_) + ".png", from,
                                        anchor::middle, kZ);
        drop->runAction(ease::sineOut(act::bezierTo(kSeconds, from, peak, edge + Vec2(side * kReach, kToY))));
        drop->runAction(act::sequence({ease::sineOut(act::fadeOut(kSeconds)), act::removeSelf()}));
    }
    files_.sound("snd_icecream_drop.mp3");
}

void IceCreamObject::pop()
{
    constexpr float kSeconds = 0.12f;
    for (Sprite* sprite : {scoop_, shadow_})
        sprite->runAction(act::sequence(
            {ease::sineOut(act::moveBy(kSeconds, {0, kHop})), ease::sineIn(act::moveBy(kSeconds, {0, -kHop}))}));
    shadow_->runAction(act::sequence({ease::sineOut(act::fadeOut(kSeconds)), ease::sineOut(act::fadeIn(kSeconds))}));
    files_.sound("snd_icecream_appear.mp3");
}

void IceCreamObject::fadeAway()
{
    for (Sprite* sprite : {scoop_, shadow_}) sprite->runAction(ease::sineOut(act::fadeOut(0.5f)));
}

} // namespace HalvoGameCommon::IceCream
