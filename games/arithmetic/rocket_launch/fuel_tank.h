#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"
#include "games/arithmetic/rocket_launch/fuel_orders.h"

namespace HalvoGameCommon::VavuveVavere
{

// Three columns of at most nine boxes, each with its value on top. It lies in the rocket, and is seen enlarged.
class FuelTank : public Node
{
public:
    static FuelTank* create() { return make<FuelTank>(); }
    bool init() override;

    int getAmount() const;
    Node* getTopBox(size_t place) const; // null where there is none
    Node* getNumberBox(size_t place) const { return columns_[place].numberBox; }

    void setAmount(int amount);                        // at once
    void pour(int amount, std::function<void()> done); // into the empty tank, box after box
    void add(size_t place);                            // a tenth box turns all into one of the next place
    void blink(bool tooMuch, std::function<void()> done);
    void hideNumbers();

    // A pale copy of a column's top box follows the finger. Points are the world's.
    bool grab(Vec2 point);
    void drag(Vec2 point);
    void throwOut(bool toTheLeft);
    void putBack();

private:
    struct FuelObject {
        std::vector<Sprite*> boxes; // from the bottom
        Sprite* numberBox = nullptr;
        Label* number = nullptr;
    };

    Sprite* addBox(size_t place);
    void dropBox(size_t place);
    void clear(size_t place);
    void showNumber(size_t place, bool animated);
    void setLook(const std::string& look, Color numberColor);

    std::array<FuelObject, kPlaces> columns_;
    Sprite* ghost_ = nullptr;
    size_t grabbed_ = 0;
};

} // namespace HalvoGameCommon::VavuveVavere
