/*
 * Finds with FriBidi how deeply runs of opposite direction are nested in a text, and puts a line's
 * glyphs in the order in which they stand. arrange() goes by the levels stored in the glyphs and
 * takes one line at a time.
 */
#include "engine/drawing/reading_order.h"

#include <fribidi.h>

#include <algorithm>

namespace engine
{

static bool isReadFromRight(char32_t c)
{
    constexpr char32_t kHebrew = 0x590; // the first such script
    if (c < kHebrew) return false;
    FriBidiCharType type = fribidi_get_bidi_type(c);
    return type == FRIBIDI_TYPE_RTL || type == FRIBIDI_TYPE_AL;
}

std::vector<int8_t> findReadingLevels(const std::u32string& text)
{
    // Spares most texts the analysis; an empty text ends here too.
    if (std::ranges::none_of(text, isReadFromRight)) return {};
    auto length = FriBidiStrIndex(text.size());
    std::vector<FriBidiCharType> types(text.size());
    std::vector<FriBidiLevel> levels(text.size());
    FriBidiParType page = FRIBIDI_PAR_LTR; // the app's own texts are, and names stand among them
    fribidi_get_bidi_types(reinterpret_cast<const FriBidiChar*>(text.data()), length, types.data());
    // 0 means failure, and the text is then treated as read from the left.
    if (fribidi_get_par_embedding_levels_ex(types.data(), nullptr, length, &page, levels.data()) == 0) return {};
    return levels;
}

void arrange(std::span<TextGlyph> line)
{
    while (!line.empty() && !line.back().visible) line = line.first(line.size() - 1); // a blank stays at the end
    int highest = 0;
    for (const TextGlyph& glyph : line) highest = std::max<int>(highest, glyph.level);
    // From the deepest level down, each run at or above the level is reversed. For a B 1 2 C with
    // levels 0 1 2 2 1, level 2 gives a B 2 1 C and level 1 then a C 1 2 B: the digits, turned
    // twice, read forwards again.
    for (int level = highest; level > 0; --level) {
        auto turns = [level](const TextGlyph& glyph) { return glyph.level >= level; };
        for (auto begin = line.begin(); begin != line.end();) {
            begin = std::find_if(begin, line.end(), turns);
            auto end = std::find_if_not(begin, line.end(), turns);
            std::reverse(begin, end);
            begin = end;
        }
    }
}

} // namespace engine
