#include "games/stage/decalcomanie/decalcomanie_block.h"

namespace HalvoGameCommon::Decalcomanie
{

static constexpr float kMarkedSquare = 162; // what the squares' markers are drawn for
enum { kTintTag = 8765, kTouchTag = 4680 };

bool Decalcomanie_block::init(const Grid& grid, Cell itsCell, ePlace half)
{
    grid_ = &grid;
    cell = itsCell;
    piece_ = choosePiece(half);
    setContentSize(grid.cellSize);
    sprite_ = addPicture(this, piece_.picture, getMiddle(this));
    sprite_->setContentSize(grid.cellSize);
    sprite_->setFlippedX(piece_.flippedX);
    sprite_->setFlippedY(piece_.flippedY);
    return true;
}

// The board's outer corners are round, and its edges cut the hexagons.
Decalcomanie_block::Piece Decalcomanie_block::choosePiece(ePlace half) const
{
    bool isRight = half == ePlace::right, isTop = cell.y == 1, isBottom = cell.y == grid_->rows;
    bool isOuter = cell.x == 1, isInner = cell.x == grid_->columns;
    if (grid_->shape == Grid::Shape::circle) return {"block_circle.png", grid_->marker};
    if (grid_->shape == Grid::Shape::square)
        return isOuter && (isTop || isBottom) ? Piece{"block_sqaure_corner.png", "square_corner", !isRight, isTop}
                                              : Piece{"block_sqaure.png", "square"};

    auto hexagon = [](const std::string& cut, bool flippedX, bool flippedY) {
        return Piece{"block_hexagon_" + cut + ".png", "hexagon_" + cut, flippedX, flippedY};
    };
    if (isTop || isBottom)
        return hexagon(isOuter   ? "half_horizontal_02"
                       : isInner ? "half_horizontal_03"
                                 : "half_horizontal_01",
                       isRight, isBottom);
    if (cell.y % 2 == 0 ? isOuter : isInner) return hexagon("half_vertical", isOuter == isRight, false);
    return hexagon("full", false, false);
}

// The board's edges and the axis cut some hexagons.
Vec2 Decalcomanie_block::getVisibleMiddle() const
{
    Rect box = getBoundingBox();
    return {(std::max(box.minX(), 0.f) + std::min(box.maxX(), kHalfSize.width)) / 2,
            (std::max(box.minY(), 0.f) + std::min(box.maxY(), kHalfSize.height)) / 2};
}

void Decalcomanie_block::makeAnswer(Node* markerLayer)
{
    Vec2 middle = convertPoint(getParent(), getPosition(), markerLayer);
    for (const char* layer : {"_shadow.png", "_line.png"}) {
        Sprite* marker =
            addPicture(markerLayer, "incorrect_" + piece_.marker + layer, middle, anchor::middle, int(markers_.size()));
        marker->setFlippedX(piece_.flippedX);
        marker->setFlippedY(piece_.flippedY);
        marker->setOpacity(0);
        if (grid_->shape == Grid::Shape::square)
            marker->setScale(grid_->cellSize.width / kMarkedSquare, grid_->cellSize.height / kMarkedSquare);
        markers_.push_back(marker);
    }
    hint_ = place(markerLayer, StageSpine::create("decal_hint.json", kAtlas),
                  convertPoint(getParent(), getVisibleMiddle(), markerLayer), anchor::middle, 2);
    hint_->skeletonNode->setName("hint");
    showHint(false);
    if (grid_->shape == Grid::Shape::hexagon) hitImage_ = Image::load(getImagePath_ui(piece_.picture));
}

bool Decalcomanie_block::isTouched(Vec2 worldPoint) const
{
    Vec2 point = convertToNodeSpace(worldPoint);
    if (!Rect({}, getContentSize()).contains(point)) return false;
    if (grid_->shape == Grid::Shape::circle) return point.distance(getMiddle(this)) <= getMiddle(this).x;
    return grid_->shape == Grid::Shape::square || isSolidAt(sprite_, hitImage_, worldPoint);
}

void Decalcomanie_block::changeBlockColor(int number, Color color)
{
    colorNumber_ = number;
    replaceAction(sprite_, kTintTag, act::tintTo(0.1f, color));
}

void Decalcomanie_block::showTouchedAnimation()
{
    getParent()->reorderChild(this, getLocalZOrder());
    sprite_->setScale(1);
    replaceAction(sprite_, kTouchTag,
                  act::sequence({ease::out(act::scaleTo(0.05f, 1.1f), 2), ease::in(act::scaleTo(0.1f, 1), 2)}));
}

// --- When it is wrong

void Decalcomanie_block::setIncorrect(bool incorrect)
{
    isIncorrect_ = incorrect;
    showMarkers(incorrect);
}

void Decalcomanie_block::showMarkers(bool shown)
{
    for (Sprite* marker : markers_) {
        marker->stopAllActions();
        marker->runAction(act::fadeTo(0.1f, shown ? 255 : 0));
    }
}

void Decalcomanie_block::showHint(bool shown)
{
    hint_->skeletonNode->setVisible(shown && isIncorrect_);
    if (!shown || !isIncorrect_) return hint_->skeletonNode->clearTracks();
    hint_->show_anim_onFinished(grid_->animation, [this] { hint_->showOnce(grid_->animation); });
}

} // namespace HalvoGameCommon::Decalcomanie
