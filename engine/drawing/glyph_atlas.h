#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/base/object.h"
#include "engine/drawing/font.h"
#include "engine/drawing/texture.h"

namespace engine
{

// The glyphs of all labels at the pixel sizes they are drawn at, in few textures.
class GlyphAtlas
{
public:
    static GlyphAtlas* getInstance();

    struct Piece {
        const Texture* texture = nullptr; // null: nothing to draw
        bool colored = false;             // has its own colours
        float u0 = 0, v0 = 0, u1 = 0, v1 = 0;
        // In pixels from the glyph's origin, y up; a clear edge all around included.
        int left = 0, bottom = 0, width = 0, height = 0;
    };
    const Piece& get(const Font& font, unsigned glyph, float pixelsPerEm, float outlinePixels);

    // Before a frame: starts afresh when there are too many glyphs.
    void tidy(size_t mostPages = 4);

private:
    struct Shelf {
        int y, height, used;
    };
    struct Page {
        Ref<Texture> texture;
        std::vector<Shelf> shelves;
    };
    struct Place {
        Texture* texture;
        int x, y;
    };
    Place reserve(int width, int height);
    static bool reserveOn(Page& page, int width, int height, Place& place);

    std::vector<Page> pages_;
    std::vector<Ref<Texture>> colored_; // few: each has its own
    std::unordered_map<uint64_t, Piece> pieces_;
};

} // namespace engine
