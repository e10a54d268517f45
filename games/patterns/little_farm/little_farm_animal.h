#pragma once

#include <functional>

#include "engine/engine.h"
#include "games/patterns/little_farm/little_farm_problems.h"

namespace HalvoGameCommon::LittleFarm
{

// Its position is the point between its feet.
class LittleFarmAnimal : public Node
{
public:
    static LittleFarmAnimal* create(Animal type) { return make<LittleFarmAnimal>(type); }
    using Node::init;
    bool init(Animal type);

    // Into the barn or off the farm, with its note of the scale. Then it is gone.
    void hopTo(float x, const Problem::Move& move, std::function<void()> done);
    // Found out: it is startled, laughs and runs. The result is the seconds until it arrives.
    float fleeTo(Vec2 target, float delay, bool calls);

private:
    void startAnimating();
    void setFace(const std::string& mood);
    std::string getTrunk(int step) const;

    Animal type_ = Animal::wolf;
    Sprite *body_ = nullptr, *face_ = nullptr;
};

} // namespace HalvoGameCommon::LittleFarm
