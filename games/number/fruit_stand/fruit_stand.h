#pragma once

#include "games/number/fruit_stand/box.h"
#include "games/number/fruit_stand/problem.h"

namespace VavarEdov
{

inline constexpr Size kGameArea{2732, 1536};

// One problem as fruit in boxes of ten, and all that the child can do with them. It shares the game area's points.
class FruitStand : public Node
{
public:
    static FruitStand* create(const Problem& problem, FruitKind kind) { return make<FruitStand>(problem, kind); }
    bool init(const Problem& problem, FruitKind kind);

    std::function<bool()> mayTouch;
    std::function<void(bool held)> onHolding;
    std::function<void()> onFruitMoved, onTenOpened, onTrayFull;
    std::function<void()> onGathered; // a box was emptied or a ten closed

    const std::vector<Box*>& getBoxes() const { return boxes_; } // from the left; what is taken away comes last
    bool isBusy() const { return busy_; }                        // a fruit is held or settles

private:
    void addOperand(int count, float x);
    void addBox(int count, bool horizontal, Vec2 position, int z);
    void addTakeAwaySide(int count);
    void addMangos(Box* box, int count);
    void openTen(Box* box);

    void bindMangoEvent(Mango* fruit);
    Box* findBoxOf(const Mango* fruit) const;
    Box* findBoxUnder(const Mango* fruit) const;
    void drop(Mango* fruit);
    void settle(Mango* fruit, float seconds);
    void closeTen(Box* box);
    void moveTray(Box* minusBox);

    FruitKind kind_ = FruitKind::apple;
    std::vector<Box*> boxes_;
    Sprite* tray_ = nullptr;
    bool busy_ = false;
};

} // namespace VavarEdov
