/*
 * Packs pictures onto one page and describes where each lies. All pieces must be added before
 * arrange(), which sorts them and sets their places; draw() and atlas() then read those places and
 * the page's size.
 */
#include "art/figures/sheet.h"

#include <algorithm>
#include <cstring>
#include <stdexcept>

#include "art/workshop/recipe_mistake.h"

namespace art
{

static constexpr int kLargest = 2048; // a page that every device can show
static constexpr int kGap = 2;

std::string Sheet::add(Piece piece)
{
    std::string look = format("%dx%d/%d", piece.width, piece.height, piece.coarse);
    for (const std::string& layer : piece.layers) look += "\n" + layer;
    auto known = byLook_.find(look);
    if (known != byLook_.end()) return known->second;
    // The first piece of a name keeps it and the next one with another look becomes "arm~1", since
    // the count is read before it grows.
    if (int same = names_[piece.name]++) piece.name += "~" + std::to_string(same);
    byLook_[look] = piece.name;
    pieces_.push_back(std::move(piece));
    return pieces_.back().name;
}

void Sheet::arrange()
{
    // A stable sort keeps pieces of equal height in the order they were added, so the same pieces
    // give the same page.
    std::stable_sort(pieces_.begin(), pieces_.end(),
                     [](const Piece& a, const Piece& b) { return a.height > b.height; });
    for (int width = 64; width <= kLargest; width *= 2)
        if (fits(width)) return;
    throw std::runtime_error("the pictures don't fit on a page; draw the largest ones coarse");
}

// In rows, the tallest first, on a page that isn't higher than wide.
bool Sheet::fits(int width)
{
    int x = kGap, y = kGap, row = 0;
    for (Piece& piece : pieces_) {
        if (x + piece.width + kGap > width) {
            x = kGap;
            y += row + kGap;
            row = 0;
        }
        // Still too wide after a new row was begun, or too low a page: arrange() tries twice the
        // width.
        if (x + piece.width + kGap > width || y + piece.height + kGap > width) return false;
        piece.x = x;
        piece.y = y;
        x += piece.width + kGap;
        row = std::max(row, piece.height);
    }
    width_ = width;
    // Rounds the height up to a multiple of 4: 54 becomes 56.
    height_ = (y + row + kGap + 3) / 4 * 4;
    return true;
}

Pixels Sheet::draw(const Studio& studio) const
{
    Pixels page(width_, height_);
    for (const Piece& piece : pieces_) {
        try {
            Pixels drawn =
                studio.draw(piece.layers, piece.width * piece.coarse, piece.height * piece.coarse, piece.coarse);
            for (int y = 0; y < piece.height; ++y)
                std::memcpy(page.row(piece.y + y) + piece.x, drawn.row(y), size_t(piece.width) * 4);
        } catch (const std::exception& mistake) {
            // Adds the piece's place, so that the message leads to the recipe.
            throw RecipeMistake(piece.place, mistake.what());
        }
    }
    return page;
}

std::string Sheet::atlas(const std::string& page) const
{
    std::string text = "{\"page\": \"" + page + "\", \"regions\": {";
    // The first region follows a bare line break, the later ones a comma.
    const char* separator = "\n";
    for (const Piece& piece : pieces_) {
        text += format("%s\"%s\": [%d, %d, %d, %d]", separator, piece.name.c_str(), piece.x, piece.y, piece.width,
                       piece.height);
        separator = ",\n";
    }
    return text + "\n}}\n";
}

} // namespace art
