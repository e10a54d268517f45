#include "engine/drawing/font_set.h"

#include <algorithm>

#include "engine/drawing/font_library.h"

namespace engine
{

int FontSet::find(char32_t character, int neighbour) const
{
    for (size_t i = 0; i < given_; ++i)
        if (fonts_[i]->getGlyph(character)) return int(i);
    if (get(neighbour).getGlyph(character)) return neighbour;

    const Font* font = FontLibrary::getInstance()->findByScript(character);
    if (!font || !font->getGlyph(character)) return 0;
    auto place = std::ranges::find(fonts_, font);
    if (place == fonts_.end()) place = fonts_.insert(place, font);
    return int(place - fonts_.begin());
}

} // namespace engine
