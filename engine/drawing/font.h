#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/geometry.h"

struct FT_FaceRec_;
struct hb_blob_t;
struct hb_font_t;

namespace engine
{

// One font file. All measures are in ems: 0.5 is 10 points at size 20.
class Font
{
public:
    // Null when the file holds no font that can be drawn. Of pictures in one size, as emoji are, only
    // other fonts' missing characters are taken: they have no line of their own.
    static std::unique_ptr<Font> open(const std::string& path, int face = 0);
    ~Font();

    int getId() const { return id_; }
    float getAscent() const { return ascent_; }
    float getDescent() const { return descent_; } // positive
    bool isBold() const { return bold_; }

    unsigned getGlyph(char32_t character) const; // 0 when the font lacks it
    Rect getInk(unsigned glyph) const;           // around the glyph's origin

    // For the shaper; positions come in 1/kUnits em.
    static constexpr int kUnits = 65536;
    hb_font_t* getShapes() const { return shapes_; }

    struct Picture {
        int width = 0, height = 0;
        int left = 0, top = 0; // of the top left corner, from the glyph's origin, y up
        bool colored = false;
        std::vector<uint8_t> pixels; // a byte each, how much it covers; coloured: RGBA, premultiplied
    };
    static constexpr int kLargestPicture = 2000; // pixels a side; what is larger isn't drawn
    // An outline makes the glyph fatter all around, unless it is a picture.
    Picture draw(unsigned glyph, float pixelsPerEm, float outlinePixels) const;

private:
    Font() = default;

    hb_blob_t* file_ = nullptr;
    hb_font_t* shapes_ = nullptr;
    FT_FaceRec_* face_ = nullptr;
    int id_ = 0;
    float ascent_ = 0, descent_ = 0;
    bool bold_ = false;
};

} // namespace engine
