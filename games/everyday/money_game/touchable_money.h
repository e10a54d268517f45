#pragma once

#include "engine/engine.h"
#include "games/everyday/money_game/money_level.h"

namespace MoneyGame
{

enum class Ground { belowScreen, table, tray, plate };

// A coin or a note on the table. A finger pulls it along, and it pushes the others aside. It has no size: it lies
// where its middle is.
class TouchableMoney : public Node
{
public:
    static TouchableMoney* create(const Coin& coin) { return make<TouchableMoney>(coin); }
    using Node::init;
    bool init(const Coin& coin);
    void update(float) override;
    void onExit() override;

    std::function<bool()> onPicking; // false: not now
    std::function<void()> onMoved, onReleased;
    Vec2 basePosition, waitingPosition;  // in the tray; below the screen
    Ground ground = Ground::belowScreen; // where it was laid last
    bool locked = false;

    int getValue() const { return value_; }
    Node* getFace() const { return face_; }
    Vec2 fitInto(const Rect& area, Vec2 place) const; // the nearest where it lies whole
    bool isHeld() const { return pin_; }
    bool isMoving() const;

    void returnToBase();
    void moveTo(Vec2 position);
    void leaveTable(); // nothing pushes or pulls it any more
    void insertAnimation();
    void finishInsert() { side_->setVisible(false); }

private:
    bool onTouchBegan(Vec2 point);
    void layDown();
    void dropPin();

    int value_ = 0;
    Sprite *face_ = nullptr, *side_ = nullptr, *shadow_ = nullptr;
    Ref<Node> pin_; // under the finger
    Vec2 grip_;     // which holds it there
    Vec2 takenFrom_;
};

} // namespace MoneyGame
