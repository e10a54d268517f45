#pragma once

#include <functional>

#include "engine/engine.h"

namespace HalvoGameCommon::VavuveVavere
{

class FuelTank;

// Hangs from the top of the window and tells how much fuel is wanted. Its coordinates are the window's.
class Display : public Node
{
public:
    static Display* create(bool leftHanded) { return make<Display>(leftHanded); }
    using Node::init;
    bool init(bool leftHanded);

    void dropIn(int amount, std::function<void()> seen);
    // Adds up the columns beside it, and lets the wrong sum bump against the right one.
    void compareWith(const FuelTank* tank, std::function<void()> done);

private:
    void addUp(Label* sum, Node* numberBox, int value, int total, float wait);

    float inwards_ = 1; // 1 is to the right
    Node *panel_ = nullptr, *icon_ = nullptr;
    Label* wanted_ = nullptr;
};

} // namespace HalvoGameCommon::VavuveVavere
