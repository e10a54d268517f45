#include "engine/drawing/glyph_atlas.h"

#include <algorithm>
#include <cmath>

namespace engine
{

namespace
{
constexpr int kPageSize = 2048;
constexpr int kSteps = 16; // sizes to a sixteenth of a pixel
// Clear pixels around a glyph: one is drawn, for soft edges, and one keeps the neighbours away.
constexpr int kMargin = 2;
static_assert(Font::kLargestPicture + 2 * kMargin <= kPageSize);
} // namespace

GlyphAtlas* GlyphAtlas::getInstance()
{
    static auto* atlas = new GlyphAtlas;
    return atlas;
}

const GlyphAtlas::Piece& GlyphAtlas::get(const Font& font, unsigned glyph, float pixelsPerEm, float outlinePixels)
{
    auto size = uint64_t(std::lround(pixelsPerEm * kSteps)), outline = uint64_t(std::lround(outlinePixels * kSteps));
    uint64_t key = uint64_t(font.getId()) << 48 | uint64_t(glyph) << 32 | size << 16 | outline;
    auto [entry, isNew] = pieces_.try_emplace(key);
    Piece& piece = entry->second;
    if (!isNew) return piece;

    Font::Picture picture = font.draw(glyph, float(size) / kSteps, float(outline) / kSteps);
    if (picture.pixels.empty()) return piece;

    int width = picture.width + 2 * kMargin, height = picture.height + 2 * kMargin;
    size_t bytes = picture.colored ? 4 : 1;
    std::vector<uint8_t> framed(bytes * size_t(width) * size_t(height));
    for (int row = 0; row < picture.height; ++row)
        std::copy_n(&picture.pixels[bytes * size_t(row) * size_t(picture.width)], bytes * size_t(picture.width),
                    &framed[bytes * (size_t(row + kMargin) * size_t(width) + kMargin)]);

    if (picture.colored) colored_.push_back(make<Texture>(width, height, nullptr));
    Place place = picture.colored ? Place{colored_.back(), 0, 0} : reserve(width, height);
    place.texture->update(place.x, place.y, width, height, framed.data());
    Size page = place.texture->getSize();
    piece.texture = place.texture;
    piece.colored = picture.colored;
    piece.u0 = float(place.x + 1) / page.width;
    piece.v0 = float(place.y + 1) / page.height;
    piece.u1 = float(place.x + width - 1) / page.width;
    piece.v1 = float(place.y + height - 1) / page.height;
    piece.left = picture.left - 1;
    piece.bottom = picture.top - picture.height - 1;
    piece.width = width - 2;
    piece.height = height - 2;
    return piece;
}

void GlyphAtlas::tidy(size_t mostPages)
{
    constexpr size_t kColoredAPage = 100;
    if (pages_.size() + colored_.size() / kColoredAPage <= mostPages) return;
    pages_.clear();
    colored_.clear();
    pieces_.clear();
}

GlyphAtlas::Place GlyphAtlas::reserve(int width, int height)
{
    Place place{};
    for (Page& page : pages_)
        if (reserveOn(page, width, height, place)) return place;
    pages_.push_back({Texture::createMask(kPageSize, kPageSize), {}});
    reserveOn(pages_.back(), width, height, place);
    return place;
}

bool GlyphAtlas::reserveOn(Page& page, int width, int height, Place& place)
{
    // Glyphs of similar height share a shelf.
    int y = 0;
    for (Shelf& shelf : page.shelves) {
        if (height <= shelf.height && height * 4 >= shelf.height * 3 && shelf.used + width <= kPageSize) {
            place = {page.texture, shelf.used, shelf.y};
            shelf.used += width;
            return true;
        }
        y = shelf.y + shelf.height;
    }
    if (y + height > kPageSize || width > kPageSize) return false;
    int rounded = std::min((height + 7) / 8 * 8, kPageSize - y);
    page.shelves.push_back({y, rounded, width});
    place = {page.texture, 0, y};
    return true;
}

} // namespace engine
