#pragma once

#include "games/stage/common/stage_effects.h"
#include "games/stage/fraction_pizza/pizza_cuts.h"

namespace HalvoGameCommon::FractionPizza
{

using namespace StageKit;

inline constexpr char kAtlas[] = "pizza_motion.atlas";
inline constexpr float kPizzaRadius = 350; // also half the side of a square one
inline constexpr Size kRectangleSize{720, 540};

Vec2 getClockDirection(float degrees);
// From the middle of a round or square pizza to where that line meets its edge.
Vec2 getRim(const PizzaCuts& cuts, int line);

Node* addDashes(Node* parent, Vec2 from, Vec2 to, Color color);

// A fraction's two numbers and its bar, which is at the node's position.
class FractionLabel : public Node
{
public:
    bool init(float fontSize);
    void show(int numerator, int denominator, Color color);

private:
    Label *numerator_ = nullptr, *denominator_ = nullptr;
    Sprite* bar_ = nullptr;
};

} // namespace HalvoGameCommon::FractionPizza
