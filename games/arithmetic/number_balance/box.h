#pragma once

#include <string>

#include "gamekit/figures/editor_figure.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

class Slot;

// A weight with a number on it, or a sign.
class Box : public EditorFigure
{
public:
    static constexpr size_t kColorSets = 7;

    static Box* create(const std::string& text, size_t colorSet);

    const std::string& getText() const { return text_; }
    bool contains(Vec2 worldPoint) const;

    void wiggle(); // it may be moved
    void rest();
    void glideToSlot();
    bool isGliding() const;

    Slot* slot = nullptr;
    Slot* hintSlot = nullptr;
    bool isLocked = false;

private:
    void drawNumber(size_t colorSet);

    std::string text_;
    Node* body_ = nullptr;
};

} // namespace HalvoGameCommon::RazozaridIvuvevuve
