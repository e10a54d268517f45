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
    explicit FontSet(std::vector<const Font*> fonts) : fonts_(std::move(fonts)) {}

    const Font& getMain() const { return *fonts_[0]; }
    const Font& get(int place) const { return *fonts_[size_t(place)]; }
    // 0, the main font, also when none has the character.
    int find(char32_t character) const
    {
        for (size_t i = 0; i < fonts_.size(); ++i)
            if (fonts_[i]->getGlyph(character)) return int(i);
        return 0;
    }

private:
    std::vector<const Font*> fonts_; // never empty
};

} // namespace engine
