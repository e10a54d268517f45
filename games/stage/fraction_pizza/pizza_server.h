#pragma once

#include "gamekit/dragging/item_drag_control.h"
#include "games/stage/common/guide_hand.h"
#include "games/stage/fraction_pizza/pizza.h"

namespace HalvoGameCommon::FractionPizza
{

// Lets the child drag so many pieces to their own places on the plate. It stands where the pizza does.
class PizzaServer : public Node
{
public:
    bool init(Pizza* pizza, Node* plate, int wanted);
    bool isServing() const { return dragControl_->isDragEnabled(); }
    Vec2 getWayToThePlate() const { return way_; }
    std::vector<PizzaPiece*> getUnplaced() const;

    std::function<void(int placed)> onPlaced;
    std::function<void()> onFinished;

private:
    void processItemDragControl();
    void accept(PizzaPiece* piece);
    void startGuideTimer(float seconds);

    Pizza* pizza_ = nullptr;
    int wanted_ = 0, placed_ = 0;
    Vec2 way_;
    ItemDragControl* dragControl_ = nullptr;
    GuideHand* guideHand_ = nullptr;
};

} // namespace HalvoGameCommon::FractionPizza
