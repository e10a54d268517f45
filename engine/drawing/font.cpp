#include "engine/drawing/font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb-ot.h>

#include <cmath>

namespace engine
{

static FT_Library freeType()
{
    static FT_Library library = [] {
        FT_Library l = nullptr;
        FT_Init_FreeType(&l);
        return l;
    }();
    return library;
}

std::unique_ptr<Font> Font::open(const std::string& path, int face)
{
    std::unique_ptr<Font> font(new Font);
    font->file_ = hb_blob_create_from_file(path.c_str());
    unsigned length = 0;
    const char* bytes = hb_blob_get_data(font->file_, &length);
    if (length == 0 || FT_New_Memory_Face(freeType(), reinterpret_cast<const FT_Byte*>(bytes), FT_Long(length), face,
                                          &font->face_) != 0)
        return nullptr;
    if (!FT_IS_SCALABLE(font->face_) && FT_Select_Size(font->face_, 0) != 0) return nullptr;

    hb_face_t* shapes = hb_face_create(font->file_, unsigned(face));
    font->shapes_ = hb_font_create(shapes);
    hb_face_destroy(shapes);
    hb_font_set_scale(font->shapes_, kUnits, kUnits);

    static int fonts = 0;
    font->id_ = fonts++;
    if (FT_IS_SCALABLE(font->face_)) {
        font->ascent_ = float(font->face_->ascender) / font->face_->units_per_EM;
        font->descent_ = -float(font->face_->descender) / font->face_->units_per_EM;
    }
    font->bold_ = font->face_->style_flags & FT_STYLE_FLAG_BOLD;
    return font;
}

Font::~Font()
{
    if (face_) FT_Done_Face(face_);
    hb_font_destroy(shapes_);
    hb_blob_destroy(file_);
}

unsigned Font::getGlyph(char32_t character) const
{
    constexpr char32_t kNoSign = 0x80; // pictures have blanks and digits of their own, which no text wants
    if (character < kNoSign && !FT_IS_SCALABLE(face_)) return 0;
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(shapes_, character, &glyph) ? glyph : 0;
}

Rect Font::getInk(unsigned glyph) const
{
    hb_glyph_extents_t ink{};
    hb_font_get_glyph_extents(shapes_, glyph, &ink);
    float em = kUnits;
    return {ink.x_bearing / em, (ink.y_bearing + ink.height) / em, ink.width / em, -ink.height / em};
}

static FT_Glyph fatten(FT_Glyph glyph, float pixels)
{
    FT_Stroker stroker = nullptr;
    if (FT_Stroker_New(freeType(), &stroker) != 0) return glyph;
    FT_Stroker_Set(stroker, std::lround(pixels * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Stroker_Done(stroker);
    return glyph;
}

// A picture in another size: each pixel is the mean of 4 × 4 places in the old one.
static Font::Picture scale(const FT_GlyphSlotRec_& slot, float factor)
{
    constexpr int kPlaces = 4, kChannels[] = {2, 1, 0, 3}; // from BGRA
    const FT_Bitmap& from = slot.bitmap;
    auto resize = [factor](auto length) { return int(std::lround(float(length) * factor)); };
    Font::Picture to{
        resize(from.width), resize(from.rows), resize(slot.bitmap_left), resize(slot.bitmap_top), true, {}};
    if (from.pixel_mode != FT_PIXEL_MODE_BGRA) return to;
    for (int y = 0; y < to.height; ++y)
        for (int x = 0; x < to.width; ++x)
            for (int channel : kChannels) {
                int sum = 0;
                for (int place = 0; place < kPlaces * kPlaces; ++place) {
                    int row = (2 * (kPlaces * y + place / kPlaces) + 1) * int(from.rows) / (2 * kPlaces * to.height);
                    int column = (2 * (kPlaces * x + place % kPlaces) + 1) * int(from.width) / (2 * kPlaces * to.width);
                    sum += from.buffer[row * from.pitch + 4 * column + channel];
                }
                to.pixels.push_back(uint8_t(sum / (kPlaces * kPlaces)));
            }
    return to;
}

Font::Picture Font::draw(unsigned glyph, float pixelsPerEm, float outlinePixels) const
{
    Picture picture;
    if (!FT_IS_SCALABLE(face_)) {
        if (FT_Load_Glyph(face_, glyph, FT_LOAD_COLOR) != 0) return picture;
        return scale(*face_->glyph, pixelsPerEm / float(face_->size->metrics.y_ppem));
    }
    FT_Set_Char_Size(face_, 0, std::lround(pixelsPerEm * 64), 0, 0);
    FT_Glyph shape = nullptr;
    if (FT_Load_Glyph(face_, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
        FT_Get_Glyph(face_->glyph, &shape) != 0)
        return picture;
    if (outlinePixels > 0) shape = fatten(shape, outlinePixels);
    FT_BBox box;
    FT_Glyph_Get_CBox(shape, FT_GLYPH_BBOX_PIXELS, &box);
    bool fits = box.xMax - box.xMin <= kLargestPicture && box.yMax - box.yMin <= kLargestPicture;
    if (fits && FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
        auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        const FT_Bitmap& bitmap = drawn->bitmap;
        picture = {int(bitmap.width), int(bitmap.rows), drawn->left, drawn->top, false, {}};
        picture.pixels.reserve(size_t(picture.width) * size_t(picture.height));
        for (int row = 0; row < picture.height; ++row) {
            const uint8_t* line = bitmap.buffer + row * bitmap.pitch;
            picture.pixels.insert(picture.pixels.end(), line, line + picture.width);
        }
    }
    FT_Done_Glyph(shape);
    return picture;
}

} // namespace engine
