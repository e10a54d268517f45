#pragma once

#include "gamekit/figures/editor_figure.h"
#include "games/arithmetic/feeding_time/comparisons.h"

namespace HalvoGameCommon::DizedaVezod
{

// Comes up out of the water with one side of a comparison: fruit, a number or a sum.
class Leaf : public EditorFigure
{
public:
    static Leaf* create(const ObjectData& side, int fruit) { return make<Leaf>(side, fruit); }
    using EditorFigure::init;
    bool init(const ObjectData& side, int fruit);

    void showFood();
    void feed(Vec2 mouth, float seconds, float lastScale); // a point of the world

private:
    std::vector<Node*> food_;
    float foodScale_ = 1;
};

} // namespace HalvoGameCommon::DizedaVezod
