#include "games/number/fish_tank/equation_card.h"

#include "foundation/vesk_util.h"
#include "games/number/common/number_card.h"
#include "ui/place.h"

namespace FishTank
{

static constexpr float kSeconds = 0.1f, kSmallOfLarge = 0.85f;

bool EquationCard::init(const std::string& text, Face face)
{
    constexpr float kNumberSize = 116, kSignSize = 140;
    constexpr Color kInk{69, 69, 69};
    text_ = text;
    setCascadeOpacity(true);
    addChild(picture_ = Sprite::create());
    addChild(label_ = NumberGames::createNumerals(text, VeskUtil::isNumber(text) ? kNumberSize : kSignSize, kInk));
    show(face);
    return Draggable::init();
}

void EquationCard::show(Face face)
{
    constexpr Vec2 kAboveTheLip{0, 5};
    face_ = face;
    picture_->setTexture(face == Face::small  ? "FishTank/fishgame_card_small.png"
                         : face == Face::held ? "FishTank/fishgame_card_large_with_depth.png"
                                              : "FishTank/fishgame_card_large.png");
    setContentSize(picture_->getContentSize());
    setScale(1);
    picture_->setPosition(getMiddle(this));
    label_->setPosition(getMiddle(this) + kAboveTheLip);
}

void EquationCard::lift()
{
    stopAllActions();
    setOpacity(255);
    show(Face::held);
    setLocalZOrder(1);
    setScale(kSmallOfLarge);
    runAction(act::scaleTo(kSeconds, 1));
}

void EquationCard::settleAt(Vec2 slot)
{
    letGo();
    stopAllActions();
    show(Face::placed);
    setLocalZOrder(0);
    runAction(act::moveTo(kSeconds, slot));
}

void EquationCard::goHome()
{
    stopAllActions();
    setLocalZOrder(0);
    runAction(act::sequence({act::spawn({act::moveTo(kSeconds, home), act::scaleTo(kSeconds, kSmallOfLarge)}),
                             act::call([this] { show(Face::small); })}));
}

} // namespace FishTank
