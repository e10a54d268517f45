#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

// A card or button of the level test. Its position is its middle.
class leveltest_option_object : public Node
{
public:
    using Node::init;
    bool init(const std::string& normalFace, const std::string& pressedFace);

    Sprite* getFace() const { return face_; }

    std::function<bool()> onPressing; // false: not now
    std::function<void()> onTapped;   // a moment after the finger has landed
    std::function<void()> onReleased; // without it the card stays pressed

private:
    Sprite* face_ = nullptr;
};
