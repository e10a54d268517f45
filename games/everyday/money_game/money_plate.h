#pragma once

#include "engine/engine.h"
#include "games/everyday/money_game/touchable_money.h"

namespace engine
{
class Button;
}

namespace MoneyGame
{

void makeObstacle(Node* node); // coins don't get past it

// The red plate to pay on. It has a card with the price and tells what lies on it, or a receipt and a check button.
class MoneyPlate : public Node
{
public:
    static MoneyPlate* create(Task task) { return make<MoneyPlate>(task); }
    using Node::init;
    bool init(Task task);

    std::function<void()> onCheck;

    bool holds(const Node* coin) const { return getBoundingBox().contains(coin->getPosition()); }
    Vec2 findRoom(const TouchableMoney* coin) const; // the nearest on the red, beside the cards
    void showTarget(const std::string& amount);
    void showCurrent(const std::string& amount);
    void setCheckButton(bool enabled, bool beckons = false);
    void clear();

private:
    Sprite* addPicture(const std::string& name);
    void addAmountCard();
    void addReceipt();

    Sprite *card_ = nullptr, *counter_ = nullptr, *receipt_ = nullptr;
    Vec2 receiptPlace_;
    Button* button_ = nullptr;
};

} // namespace MoneyGame
