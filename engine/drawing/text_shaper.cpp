#include "engine/drawing/text_shaper.h"

#include <hb.h>

#include "engine/base/utf8.h"
#include "engine/drawing/reading_order.h"

namespace engine
{

static constexpr char32_t kNoBreakSpace = 0xA0, kJoiner = 0x200D, kEmojiLook = 0xFE0F;

bool isBlank(char32_t c)
{
    return c == ' ' || (c >= 9 && c <= 13) || c == 0x3000 || (c >= 0x2000 && c <= 0x200A && c != 0x2007);
}

// Accents, joiners and what is joined stay with the letter before them.
static bool isPartOfLetter(char32_t c, char32_t before)
{
    if (before == kJoiner) return true;
    if (c < 0x300) return false;
    auto category = hb_unicode_general_category(hb_unicode_funcs_get_default(), c);
    return category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK || category == HB_UNICODE_GENERAL_CATEGORY_FORMAT;
}

namespace
{

class Shaper
{
public:
    Shaper(std::u32string text, const FontSet& fonts)
        : text_(std::move(text)), fonts_(fonts), levels_(findReadingLevels(text_))
    {
        glyphs_.reserve(text_.size());
        for (size_t i = 0; i < text_.size(); ++i) {
            char32_t c = text_[i];
            if (c == '\n') {
                flush();
                glyphs_.push_back({.character = c, .index = unit_, .visible = false});
            } else if (c >= ' ' || c == '\t') {
                add(c == '\t' ? ' ' : c, i);
            }
            unit_ += c > 0xFFFF ? 2 : 1;
        }
        flush();
    }

    std::vector<TextGlyph> take() { return std::move(glyphs_); }

private:
    void add(char32_t c, size_t place)
    {
        bool stays = length_ > 0 && (isBlank(c) || isPartOfLetter(c, text_[place - 1])) &&
                     (c == kEmojiLook || fonts_.get(font_).getGlyph(c));
        if (!stays) {
            int font = fonts_.find(c, font_);
            if (font != font_) flush();
            font_ = font;
        }
        int8_t level = levels_.empty() ? 0 : levels_[place];
        if (level != level_) flush();
        level_ = level;
        if (length_ == 0) {
            firstPlace_ = place;
            firstUnit_ = unit_;
        }
        // Some fonts have a no-break space of twice the width.
        hb_buffer_add(buffer(), c == kNoBreakSpace ? ' ' : c, unsigned(place));
        ++length_;
    }

    // Shapes what one font draws in one direction.
    void flush()
    {
        if (length_ == 0) return;
        hb_buffer_t* run = buffer();
        hb_buffer_set_content_type(run, HB_BUFFER_CONTENT_TYPE_UNICODE);
        bool fromRight = level_ % 2 != 0;
        hb_buffer_set_direction(run, fromRight ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
        static const hb_language_t noLanguage = hb_language_from_string("und", -1);
        hb_buffer_set_language(run, noLanguage);
        hb_buffer_guess_segment_properties(run);
        // Each letter stays one of its own.
        static const hb_feature_t features[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, unsigned(-1)},
                                                {HB_TAG('c', 'l', 'i', 'g'), 0, 0, unsigned(-1)}};
        hb_shape(fonts_.get(font_).getShapes(), run, features, 2);
        if (fromRight) hb_buffer_reverse(run);

        unsigned count = 0;
        const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(run, &count);
        const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(run, &count);
        constexpr float em = Font::kUnits;
        int unit = firstUnit_;
        size_t place = firstPlace_;
        for (unsigned i = 0; i < count; ++i) {
            for (; place < infos[i].cluster; ++place) unit += text_[place] > 0xFFFF ? 2 : 1;
            const auto& p = positions[i];
            glyphs_.push_back({text_[place], unit, p.x_advance / em, p.x_offset / em, p.y_offset / em,
                               uint16_t(infos[i].codepoint), uint8_t(font_), level_, !isBlank(text_[place])});
        }
        hb_buffer_clear_contents(run);
        length_ = 0;
    }

    static hb_buffer_t* buffer()
    {
        static hb_buffer_t* buffer = hb_buffer_create();
        return buffer;
    }

    std::u32string text_;
    const FontSet& fonts_;
    std::vector<int8_t> levels_;
    std::vector<TextGlyph> glyphs_;
    int unit_ = 0, firstUnit_ = 0, font_ = 0, length_ = 0;
    int8_t level_ = 0;
    size_t firstPlace_ = 0;
};

} // namespace

std::vector<TextGlyph> shapeText(std::string_view utf8, const FontSet& fonts)
{
    return Shaper(toUtf32(utf8), fonts).take();
}

} // namespace engine
