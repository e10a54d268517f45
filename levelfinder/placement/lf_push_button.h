#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

class VeskLabelV2;

namespace LevelFinder
{

// An answer of the placement test. It is given as soon as the finger lands on it.
class LFPushButton : public Node
{
public:
    using Callback = std::function<void(const std::string& text)>;
    using Node::init;
    bool init(Size size, const std::string& text, float fontSize, Callback touched);

    const std::string& getText() const;
    void addDots(); // as many as its number says
    void setChecked();

    bool enabled = false;

private:
    Node *normalImage_ = nullptr, *chosenImage_ = nullptr;
    VeskLabelV2* label_ = nullptr;
};

} // namespace LevelFinder
