#pragma once

#include <map>
#include <string>
#include <vector>

#include "art/pictures/studio.h"

namespace art
{

// The pictures of some skeletons on one page. Pieces that are drawn alike are there once.
class Sheet
{
public:
    struct Piece {
        std::string place, name;
        int width = 0, height = 0; // pixels
        int coarse = 1;
        std::vector<std::string> layers;
        int x = 0, y = 0;
    };

    // The name of the region that shows it.
    std::string add(Piece piece);
    const std::vector<Piece>& pieces() const { return pieces_; }

    void arrange(); // throws when a page can't hold them
    int width() const { return width_; }
    int height() const { return height_; }
    Pixels draw(const Studio& studio) const;
    std::string atlas(const std::string& page) const;

private:
    bool fits(int width);

    std::vector<Piece> pieces_;
    std::map<std::string, std::string> byLook_;
    std::map<std::string, int> names_;
    int width_ = 0, height_ = 0;
};

} // namespace art
