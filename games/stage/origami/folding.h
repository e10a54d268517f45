#pragma once

#include <optional>
#include <string>

#include "games/stage/origami/polygon.h"

namespace HalvoGameCommon::Origami
{

// Places on the paper go from its middle.
inline constexpr float kPaperSide = 768, kHalf = kPaperSide / 2;
inline constexpr Rect kPaper{-kHalf, -kHalf, kPaperSide, kPaperSide};

struct Fold {
    Vec2 from, to; // the line, as the child draws it; it runs through the middle or starts there

    Vec2 getKeptSide() const;
    // Of the layer that moves, from its folded place: 1 leaves it there, 0 is its mirror image.
    Affine getFlap(float folded) const;
};

// How a sheet is folded: once or twice.
struct Folding {
    std::vector<Fold> folds;

    Polygon getPiece() const; // the folded paper
    size_t countLayers() const { return size_t(1) << folds.size(); }
    // Where a layer of the piece lies while so many folds are made; 1.5 is in the midst of the second one.
    Affine getLayer(size_t layer, float foldsMade) const;
};

std::optional<Folding> findFolding(const std::string& foldType);
Rect getSlotRect(int position, bool isSmall); // the whole paper for the first three

} // namespace HalvoGameCommon::Origami
