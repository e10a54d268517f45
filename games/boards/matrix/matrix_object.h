#pragma once

#include <string>

#include "gamekit/dragging/draggable.h"
#include "games/boards/matrix/matrix_problems.h"

namespace HalvoGameCommon::Matrix
{

// A header or a cell of the board, or a loose piece beside it.
class MatrixObject : public Draggable
{
public:
    // The board's rows tell which stickers have the right size.
    static MatrixObject* create(const Matrix_boardobj& what, Size size, int rows, Vec2 home)
    {
        return make<MatrixObject>(what, size, rows, home);
    }
    using Draggable::init;
    bool init(const Matrix_boardobj& what, Size size, int rows, Vec2 home);

    const Matrix_boardobj& getWhat() const { return what_; }
    bool isLoose() const { return what_.kind == MatrixPieceKind::Option && !isDone_; }
    bool isEmpty() const { return what_.kind == MatrixPieceKind::Blank && !isDone_; }
    bool fits(const MatrixObject* cell) const
    {
        return cell->isEmpty() && cell->what_.pictureName == what_.pictureName;
    }

    void showFace(bool shown) { face_->setVisible(shown); }
    void lift();
    void fill(MatrixObject* cell);
    void returnToBase();

private:
    void glideTo(Vec2 place);

    Matrix_boardobj what_;
    Vec2 home_;
    bool isDone_ = false;
    Node* face_ = nullptr;
    Sprite *shadow_ = nullptr, *depth_ = nullptr;
};

} // namespace HalvoGameCommon::Matrix
