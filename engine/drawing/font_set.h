#pragma once

#include <vector>

#include "engine/drawing/font.h"

namespace engine
{

// A font and those that step in, in this order, for characters that it lacks.
// The first one alone decides about heights.
class FontSet
{
public:
    explicit FontSet(std::vector<const Font*> fonts) : fonts_(std::move(fonts)), given_(fonts_.size()) {}

    const Font& getMain() const { return *fonts_[0]; }
    const Font& get(int place) const { return *fonts_[size_t(place)]; }
    // 0, the main font, also when none has the character. Digits and signs that the given fonts
    // lack come from the neighbour's font, if it has them.
    int find(char32_t character, int neighbour = 0) const;

private:
    mutable std::vector<const Font*> fonts_; // never empty; those of other scripts join when they are asked for
    size_t given_;
};

} // namespace engine
