#pragma once

#include "games/number/common/board_piece.h"
#include "games/number/common/number_game_scene.h"

namespace NumberGames
{

// A square board of numbers, with loose pieces on the side of the child's hand.
class BoardScene : public NumberGameScene
{
public:
    static constexpr float kSnapReach = 80;

    void prepareNewGameWithLevel(const Json::Value& parameters) override;

    Vec2 getCellCorner(Cell cell) const;             // lower left, among the pieces
    std::vector<BoardPiece*> getLoosePieces() const; // those that show, from back to front

protected:
    struct Board {
        std::string background, picture;
        int side = 0;     // cells
        Vec2 firstCorner; // of the lower left cell, in the picture
        BoardPiece::Numbering numbering = nullptr;
    };
    bool initBoard(const std::string& screen, const Board& board);

    BoardPiece* addPiece(const Shape& shape); // loose, where there is room beside the board
    BoardPiece* addFiller(Cell cell);
    void placePiece(BoardPiece* piece, Cell anchorCell);
    void sendHome(BoardPiece* piece);
    void completeSoon();

    int level_ = 0;
    Node* puzzle_ = nullptr; // the board and all on it, scaled to the screen

private:
    Color takeColor();
    Rect getHeapRoom() const;
    Vec2 findSpot(const BoardPiece* piece) const;

    Board board_;
    Rect boardBox_;
    std::vector<Color> colors_; // not yet used in this round
};

} // namespace NumberGames
