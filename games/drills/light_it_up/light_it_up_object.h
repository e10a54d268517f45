#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::LightItUp
{

constexpr Size kUnit{148, 110};
constexpr float kStep = kUnit.width - 10; // from a unit to the next, and from a number to the next

// A bar of lamps side by side. Its position is the middle of the first.
class LightItUpObject : public Node
{
public:
    static constexpr int kColors = 5;

    static LightItUpObject* create(int num, int color) { return make<LightItUpObject>(num, color); }
    using Node::init;
    bool init(int num, int color);

    int getNum() const { return num_; }
    Vec2 getGrip() const { return {kStep * float(num_ - 1) / 2, 0}; } // from its position to its middle
    void setBlockLightOnAnimation(float delay, float interval);

    Vec2 origin; // where it returns to

private:
    std::string getUnitImage(int unit, bool lit) const;

    int num_ = 0, color_ = 0;
    std::vector<Sprite*> units_;
};

} // namespace HalvoGameCommon::LightItUp
