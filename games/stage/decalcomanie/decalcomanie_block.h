#pragma once

#include "engine/drawing/image.h"
#include "games/stage/common/stage_effects.h"
#include "games/stage/common/stage_spine.h"
#include "games/stage/decalcomanie/decalcomanie_grid.h"

namespace HalvoGameCommon::Decalcomanie
{

using namespace StageKit;

inline constexpr char kAtlas[] = "decalcomanie.atlas";

// A cell of the board.
class Decalcomanie_block : public Node
{
public:
    bool init(const Grid& grid, Cell cell, ePlace half);
    // For the child's half, once the cell is in its place: the marks and the hint of a wrong cell.
    void makeAnswer(Node* markerLayer);

    bool isTouched(Vec2 worldPoint) const;
    void changeBlockColor(int number, Color color);
    void showTouchedAnimation();
    int getColorNumber() const { return colorNumber_; }

    void setIncorrect(bool incorrect);
    void showMarkers(bool shown); // it stays incorrect without them
    void showHint(bool shown);    // only an incorrect one has any

    Cell cell;

private:
    struct Piece {
        std::string picture, marker;
        bool flippedX = false, flippedY = false;
    };
    Piece choosePiece(ePlace half) const;
    Vec2 getVisibleMiddle() const; // in its parent

    const Grid* grid_ = nullptr;
    Piece piece_;
    Sprite* sprite_ = nullptr;
    Ref<Image> hitImage_;
    std::vector<Sprite*> markers_;
    StageSpine* hint_ = nullptr;
    int colorNumber_ = 0;
    bool isIncorrect_ = false;
};

} // namespace HalvoGameCommon::Decalcomanie
