#pragma once

#include "engine/engine.h"

namespace Grocery
{

// One of four animals, drawn by lot. Its position is its middle.
class Customer : public Sprite
{
public:
    enum class Face { normal, success, fail };
    struct Animal {
        std::string name;
        Vec2 reposition; // takes the margin of its picture off the screen
        float walk = 0;  // in the first version, towards the bag
    };

    static Customer* create() { return make<Customer>(); }
    bool init() override;

    const Animal& getAnimal() const { return animal_; }
    void show(Face face);

private:
    Animal animal_;
};

} // namespace Grocery
