#pragma once

#include "engine/engine.h"

// The tally in one of its costumes, perhaps before a vehicle. What has no picture looks like number 0.
class TallyView : public Node
{
public:
    static TallyView* create() { return make<TallyView>(); }
    bool init() override;

    void setCostumeAndVehicle(int costume, int vehicle); // vehicle 0: none
    void setVehicleOnly(int vehicle);
    void startAnimate(); // sways

    int costumeNumber = 0, vehicleNumber = 0;

private:
    Node* holder = nullptr;
    Sprite *costumeSprite = nullptr, *vehicleSprite = nullptr;
};
