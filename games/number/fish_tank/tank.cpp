#include "games/number/fish_tank/tank.h"

#include "engine/animation/editor_scene.h"
#include "foundation/vesk_util.h"
#include "games/number/common/number_card.h"
#include "ui/place.h"

namespace FishTank
{

using NumberGames::createNumerals;

static constexpr float kFade = 0.3f;
static constexpr Vec2 kAboveTheSign{0, 352}, kBesideTheTank{-750, 234};
static constexpr Color kOutline{24, 96, 150}, kOnTheWall{176, 84, 12};

// The holder's tag is the size of the font.
static Label* addLabel(Node* holder)
{
    Label* label = place(holder, createNumerals("", float(holder->getTag()), Color::white), {});
    label->setOutline(kOutline, 6);
    return label;
}

static Rect getArea(const Node* tank, const std::string& name)
{
    Vec2 topLeft = tank->getChildByName(name + "LT")->getPosition();
    Vec2 bottomRight = tank->getChildByName(name + "RB")->getPosition();
    return {topLeft.x, bottomRight.y, bottomRight.x - topLeft.x, topLeft.y - bottomRight.y};
}

bool Tank::init(const std::string& kind, bool isSource)
{
    Node* tank = EditorScene::load("FishTank/fishgame_node_tank_" + kind + ".csb");
    if (!tank) return false;
    addChild(tank);
    isSource_ = isSource;
    glassSize_ = tank->getChildByName("sprite")->getContentSize();
    water_ = getArea(tank, "nodeBoundary");
    entry_ = getArea(tank, "nodeEnter");

    sign_ = tank->getChildByName("spriteSign");
    label_ = addLabel((sign_ ? sign_ : tank)->getChildByName("nodeLabel"));
    if (!sign_) sign_ = label_;
    VeskUtil::setCascadeOpacityEnabledAll(sign_);
    circle_ = tank->getChildByName("spriteCircle");
    secondLabel_ = addLabel(circle_ ? circle_->getChildByName("nodeLabel") : tank->getChildByName("nodeLabelPhase2"));
    reset();
    return true;
}

// --- A problem

void Tank::reset()
{
    count_ = initial_ = target_ = 0;
    sign_->stopAllActions();
    sign_->setOpacity(0);
    secondLabel_->setOpacity(circle_ ? 255 : 0);
    if (circle_) circle_->setVisible(false);
}

void Tank::setSource(int count)
{
    count_ = initial_ = count;
    secondLabel_->setString(std::to_string(count));
    label_->setString(std::to_string(count));
    if (circle_) fadeSign(255);
}

void Tank::setTarget(int count, bool hidden)
{
    target_ = count;
    label_->setString(hidden ? "?" : std::to_string(count));
    fadeSign(255);
    if (count == 0 && !hidden) sign_->runAction(act::sequence({act::blink(3, 3), act::hide()}));
}

void Tank::enableCountPopup()
{
    popup_ = place(this, createNumerals("", 110, kOnTheWall), kAboveTheSign);
}

void Tank::flashBeside(int number)
{
    Label* label = createNumerals(std::to_string(number), 120, kOnTheWall);
    place(this, label, kBesideTheTank, anchor::left)->setOpacity(0);
    label->runAction(act::sequence({act::fadeIn(kFade), act::delay(1.5f), act::fadeOut(kFade), act::removeSelf()}));
}

void Tank::showSecondPhase()
{
    if (isSource_)
        secondLabel_->runAction(act::fadeIn(kFade));
    else if (sign_->isVisible())
        fadeSign(0);
}

// --- Fish come and go

void Tank::setFishCount(int delta)
{
    count_ += delta;
    if (!isSource_) fadeSign(count_ == target_ ? 0 : 255);
    if (popup_) {
        popup_->stopAllActions();
        popup_->setOpacity(0);
        popup_->setString(std::to_string(count_));
        popup_->runAction(
            act::sequence({ease::sineOut(act::fadeIn(0.2f)), act::delay(0.6f), ease::sineOut(act::fadeOut(0.2f))}));
    }
    if (circle_) {
        secondLabel_->setString(std::to_string(count_));
        circle_->setVisible(count_ != initial_);
    }
}

void Tank::fadeSign(int opacity)
{
    sign_->stopAllActions();
    sign_->setVisible(true);
    sign_->runAction(act::fadeTo(kFade, opacity));
}

} // namespace FishTank
