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

    BoardPiece* addPiece(const Shape& shape); // loose; when all are there,
    void heapUp();                            // lays them beside the board so that none hides another
    void resizeInHand(BoardPiece* piece);     // small pieces grow at once, large ones shrink on their way to the board
    BoardPiece* addFiller(Cell cell);
    void placePiece(BoardPiece* piece, Cell anchorCell);
    void sendHome(BoardPiece* piece);
    void completeSoon();

    int level_ = 0;
    Node* puzzle_ = nullptr; // the board and all on it, scaled to the screen

private:
    // How loose pieces lie
    struct Heap {
        float scale = 1, apart = 0;
        bool tidy = false;    // in rows, else here and there
        bool mayHide = false; // some may hide others, or a part of the board

        std::vector<float> getStarts(float from, float room, float length, float shift) const;
    };
    Color takeColor();
    Rect getHeapRoom() const;
    std::optional<Vec2> findSpot(const BoardPiece*, const Heap&, std::vector<Rect> taken) const;
    bool layOut(const std::vector<BoardPiece*>& pieces, const Heap& heap);

    Board board_;
    Rect boardBox_;
    std::vector<Color> colors_; // not yet used in this round
};

} // namespace NumberGames
