#pragma once

#include "games/everyday/money_game/touchable_money.h"

namespace MoneyGame
{

// A money box for one kind of money. Its position is its middle, where the slot is.
class MoneyPouch : public Node
{
public:
    static MoneyPouch* create(const MoneyLevel& level, const MoneyObject& money)
    {
        return make<MoneyPouch>(level, money);
    }
    using Node::init;
    bool init(const MoneyLevel& level, const MoneyObject& money);

    int getValue() const { return value_; }
    Size getSize() const { return box_->getContentSize(); }
    bool holds(const Node* coin) const { return box_->getBoundingBox().contains(coin->getPosition() - getPosition()); }
    void textureHighlighted(bool on) { selectEffect_->setVisible(on); }
    void swallow(TouchableMoney* coin); // and say its name

private:
    void successHighlighted();

    int value_ = 0;
    std::string spokenName_;
    bool markStays_ = false;
    Sprite *box_ = nullptr, *correctEffect_ = nullptr, *selectEffect_ = nullptr, *mark_ = nullptr;
};

} // namespace MoneyGame
