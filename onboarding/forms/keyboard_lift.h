#pragma once

#include "engine/scene/node.h"

// The device's keyboard takes the lower half of the screen. This slides a form up until the edit
// box in use stands above it, and back when the keyboard goes.
class KeyboardLift : public Node
{
public:
    static constexpr float kKeyboardShare = 0.55f; // of the window's height

    static void addTo(Node* form); // once the form has its place and its parent
    bool init(Node* form);
    void update(float seconds) override;

private:
    float getWantedLift() const;

    Ref<Node> form_;
    float lift_ = 0;
    float still_ = 0; // seconds: nothing slides away under a finger, nor under the second tap of two
};
