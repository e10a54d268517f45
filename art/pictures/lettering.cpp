/*
 * Turns a text into SVG path data with FreeType. The constructor decodes one character after
 * another, loads its glyph in font units and has the outline sent through kDraw to a Pen, which
 * scales the points and appends the commands. The advances move the pen on and add up to the
 * width.
 */
#include "art/pictures/lettering.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <memory>
#include <stdexcept>

#include "art/fonts/font_finder.h"
#include "art/pictures/sketch.h"

namespace art
{

namespace
{

struct Pen {
    std::string path;
    float scale, x;

    void go(char command, std::initializer_list<const FT_Vector*> points)
    {
        path += command;
        // Fonts count y upwards and SVG downwards, hence the minus.
        for (const FT_Vector* p : points) path += format("%.2f %.2f ", x + p->x * scale, -p->y * scale);
    }
};

// Each callback returns 0 through the comma operator, because FreeType stops the outline at any
// other value.
constexpr FT_Outline_Funcs kDraw = {[](const FT_Vector* to, void* pen) { return ((Pen*)pen)->go('M', {to}), 0; },
                                    [](const FT_Vector* to, void* pen) { return ((Pen*)pen)->go('L', {to}), 0; },
                                    [](const FT_Vector* a, const FT_Vector* to, void* pen) {
                                        return ((Pen*)pen)->go('Q', {a, to}), 0;
                                    },
                                    [](const FT_Vector* a, const FT_Vector* b, const FT_Vector* to, void* pen) {
                                        return ((Pen*)pen)->go('C', {a, b, to}), 0;
                                    },
                                    0,
                                    0};

} // namespace

static char32_t nextCharacter(const std::string& text, size_t& i)
{
    unsigned char c = (unsigned char)text[i++];
    int more = c < 0x80 ? 0 : c < 0xE0 ? 1 : c < 0xF0 ? 2 : 3;
    // The first byte keeps only its payload bits: 0xC3 0xA9 gives 3, then 3 << 6 | 0x29 = 0xE9.
    char32_t code = more == 0 ? c : c & (0x3F >> more);
    while (more-- > 0 && i < text.size()) code = code << 6 | ((unsigned char)text[i++] & 0x3F);
    return code;
}

Lettering::Lettering(const std::string& text, const std::string& fontFile, float size)
{
    FT_Library opened = nullptr;
    if (FT_Init_FreeType(&opened)) throw std::runtime_error("no font library");
    // Closing the library also closes the face opened from it, even when a missing letter throws.
    std::unique_ptr<FT_LibraryRec_, decltype(&FT_Done_FreeType)> library(opened, FT_Done_FreeType);
    FT_Face face;
    if (FT_New_Face(library.get(), findFont(fontFile).c_str(), 0, &face))
        throw std::runtime_error("there is no font " + fontFile);

    // With size 80 and 1000 units per em the scale is 0.08, so an advance of 500 moves the pen by
    // 40.
    Pen pen{"", size / face->units_per_EM, 0};
    auto load = [&](char32_t character) {
        FT_UInt glyph = FT_Get_Char_Index(face, character);
        if (glyph == 0 || FT_Load_Glyph(face, glyph, FT_LOAD_NO_SCALE | FT_LOAD_NO_HINTING))
            throw std::runtime_error(fontFile + " has no letter for a part of \"" + text + "\"");
    };
    for (size_t i = 0; i < text.size();) {
        load(nextCharacter(text, i));
        FT_Outline_Decompose(&face->glyph->outline, &kDraw, &pen);
        pen.x += face->glyph->advance.x * pen.scale;
    }
    path_ = pen.path;
    width_ = pen.x;
    // This replaces the glyph in the face, so it has to come after the text is drawn. A font
    // without an H throws here.
    load('H');
    capHeight_ = face->glyph->metrics.horiBearingY * pen.scale;
}

} // namespace art
