#include "games/patterns/sticky/sticky_counter.h"

#include "app/halvo_game_controller.h"
#include "gamekit/rounded_rect.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Sticky
{

static constexpr float kChangeX = 150;

bool StickyCounter::init(Color panel, Color bar)
{
    constexpr Color kDigits{200, 233, 255};
    constexpr float kOnPhones = 1.7f;
    numbers_ = place(this, Node::create(), {});
    if (HalvoGameController::getInstance()->isPhone()) numbers_->setScale(kOnPhones);
    place(numbers_, RoundedRect::create({66, 146}, 33, panel), {}, anchor::left);
    place(this, RoundedRect::create({1900, 14}, 7, bar), {}, anchor::left);
    inRing_ = addNumber({32, 38}, kDigits);
    inRow_ = addNumber({32, -36}, kDigits);
    for (Label** change : {&ringChange_, &rowChange_}) {
        *change = addNumber({}, Color::white);
        (*change)->setOpacity(0);
    }
    return true;
}

Label* StickyCounter::addNumber(Vec2 position, Color color)
{
    return place(numbers_, Stagecraft::createCaption("0", 50, color), position);
}

void StickyCounter::reset(int creatures)
{
    creatures_ = creatures;
    inRow_->setString(std::to_string(creatures));
}

void StickyCounter::setCount(int inRing)
{
    int change = inRing - std::exchange(count_, inRing);
    inRing_->setString(std::to_string(inRing));
    inRow_->setString(std::to_string(creatures_ - inRing));
    showChange(ringChange_, change, 27, 80);
    showChange(rowChange_, -change, -43, -80);
}

void StickyCounter::showChange(Label* label, int change, float y, float drift)
{
    label->stopAllActions();
    label->setString((change > 0 ? "+" : "") + std::to_string(change));
    label->setPosition(kChangeX, y);
    label->setOpacity(255);
    label->runAction(act::spawn({act::moveBy(0.4f, {0, drift}), act::fadeOut(0.4f)}));
}

} // namespace HalvoGameCommon::Sticky
