#pragma once

#include "engine/drawing/image.h"
#include "games/stage/fraction_pizza/pizza_look.h"

namespace HalvoGameCommon::FractionPizza
{

// Its picture is cut out of that of the whole pizza. Its anchor is the pizza's middle, or that of its strip.
class PizzaPiece : public Node
{
public:
    bool init(const PizzaCuts& cuts, const std::string& id, const Image* wholePizza);

    const std::string& getId() const { return id_; }
    Vec2 getOutward() const { return outward_; } // through its middle; none for a strip and the uncut pizza
    Vec2 getGuidePoint() const;                  // on it, in its parent
    bool isSolid(Vec2 ownPoint) const;

    void showFractionBalloon(int denominator, float seconds);
    void showLifted(bool lifted);
    void showOverItsPlace(bool over);
    void showDimmed();

    bool isPlaced = false;
    int zIndex = 0;

private:
    std::string id_;
    Vec2 outward_;
    Ref<Image> pixels_;
    Sprite* picture_ = nullptr;
};

} // namespace HalvoGameCommon::FractionPizza
