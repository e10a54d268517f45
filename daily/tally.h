#pragma once

#include "engine/engine.h"

namespace Daily
{

// The child's own figure in a costume, perhaps on a vehicle, above its shadow.
class Tally : public Node
{
public:
    static constexpr int kCurrent = -1; // what the child has on

    static Tally* create() { return make<Tally>(); }
    void drawWithInfo(int costume = kCurrent, int vehicle = kCurrent); // at half size

    void setShadowVisible(bool visible) { shadowSprite_->setVisible(visible); }
    void viewCostumeOnly();
    void viewVehicleOnly(); // its middle comes to where the costume's is
    void setIdle();         // bobs

private:
    void drawVehicle(const std::string& picture);

    Sprite *costumeSprite_ = nullptr, *vehicleSprite_ = nullptr, *shadowSprite_ = nullptr;
    Sprite* vehicleSide_ = nullptr; // before the rider
};

} // namespace Daily
