#pragma once

#include "gamekit/buttons/vesk_control.h"
#include "games/patterns/little_farm/little_farm_problems.h"

namespace HalvoGameCommon::LittleFarm
{

// A card with the faces of up to seven animals.
class AnimalPanel : public VeskControl
{
public:
    static AnimalPanel* create() { return make<AnimalPanel>(); }
    bool init() override;

    void setAnimals(const Animals& animals);
    void shake();
    void check();
    void flip();

    bool isCorrect = false;

private:
    Node *front_ = nullptr, *back_ = nullptr, *faces_ = nullptr;
};

} // namespace HalvoGameCommon::LittleFarm
