#include "games/number/common/card_row.h"

#include "games/number/common/sounds.h"
#include "ui/place.h"

namespace NumberGames
{

std::vector<std::string> CardRow::getDigits()
{
    return {"0", "1", "2", "3", "4", "5", "6", "7", "8", "9"};
}

bool CardRow::init(const std::vector<std::string>& texts, const Look& look)
{
    ghost_ = NumberCard::create("", look.picture, look.ink);
    ghost_->setOpacity(look.ghostOpacity);
    ghost_->setVisible(false);
    addChild(ghost_);

    Size size = ghost_->getContentSize();
    float x = 0;
    for (const std::string& text : texts) {
        auto* card = place(this, NumberCard::create(text, look.picture, look.ink), Vec2(x, 0) + getMiddle(ghost_));
        card->setName("card" + text);
        bindCardEvent(card, look.heldScale);
        cards_.push_back(card);
        x += size.width + look.gap;
    }
    setContentSize({x - look.gap, size.height});
    return true;
}

void CardRow::bindCardEvent(NumberCard* card, float heldScale)
{
    card->onPicking = [=, this] {
        if (isBusy() || (mayPick && !mayPick())) return false;
        playSound(kPickUpSound);
        ghost_->setNumberString(card->getNumberString());
        ghost_->setPosition(card->getPosition());
        ghost_->setVisible(true);
        reorderChild(card, 0);
        card->setScale(heldScale);
        return true;
    };
    card->onMoved = [=, this] { onMoved(card); };
    card->onDropped = [=, this] {
        onLetGo();
        onDropped(card);
    };
    card->onCancelled = [=, this] {
        onLetGo();
        glideHome(card);
    };
}

void CardRow::accept(NumberCard* card, std::function<void()> done)
{
    playSound(kRightSound);
    card->setScale(0.5f);
    card->runAction(act::sequence(
        {act::moveTo(0.01f, ghost_->getPosition()), ease::backOut(act::scaleTo(0.2f, 1)), act::call([this, done] {
             ghost_->setVisible(false);
             done();
         })}));
}

void CardRow::refuse(NumberCard* card)
{
    if (isFarFromHome(card)) playSound(kWrongSound);
    glideHome(card);
}

void CardRow::glideHome(NumberCard* card)
{
    card->runAction(
        act::sequence({ease::exponentialOut(act::moveTo(0.18f, ghost_->getPosition())), act::call([=, this] {
                           card->setPosition(ghost_->getPosition());
                           card->setScale(1);
                           ghost_->setVisible(false);
                       })}));
}

bool CardRow::isFarFromHome(const NumberCard* card) const
{
    constexpr float kNear = 100;
    return card->getPosition().distance(ghost_->getPosition()) > kNear;
}

NumberCard* CardRow::findCard(const std::string& text) const
{
    auto found = std::ranges::find(cards_, text, &NumberCard::getNumberString);
    return found == cards_.end() ? nullptr : *found;
}

} // namespace NumberGames
