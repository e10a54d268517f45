#include "games/boards/matrix/matrix_object.h"

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Matrix
{

using namespace Stagecraft;

bool MatrixObject::init(const Matrix_boardobj& what, Size size, int rows, Vec2 home)
{
    using enum MatrixPieceKind;
    what_ = what;
    home_ = home;
    setContentSize(size);
    setCascadeOpacity(true);
    std::string sized = "Matrix_" + std::to_string(rows) + "_" + std::to_string(rows) + "_";
    if (what.kind == Option) {
        shadow_ = addSprite(this, sized + "Shadow.png", getMiddle(this));
        depth_ = addSprite(this, sized + "Depth.png", getMiddle(this));
    }

    bool isCell = what.kind == PreAnswered || what.kind == Blank;
    face_ = place(this, Node::create(), getMiddle(this));
    face_->setName("face");
    face_->setCascadeOpacity(true);
    face_->setVisible(!isCell);
    if (isCell || what.kind == Option) addSprite(face_, sized + "Sticker.png");
    if (!what.pictureName.empty()) addSprite(face_, what.pictureName + ".png");
    return Draggable::init();
}

void MatrixObject::lift()
{
    playEffect("matrix_clickblock.mp3");
    stopAllActions();
    setOpacity(255);
    shadow_->setVisible(false);
    runAction(act::scaleTo(0.2f, 1.1f));
}

void MatrixObject::fill(MatrixObject* cell)
{
    playEffect("matrix_rightanswer.mp3");
    isDone_ = cell->isDone_ = true;
    letGo();
    depth_->setVisible(false);
    glideTo(cell->home_);
}

void MatrixObject::returnToBase()
{
    shadow_->setVisible(true);
    glideTo(home_);
}

void MatrixObject::glideTo(Vec2 place)
{
    constexpr float kSeconds = 0.15f;
    stopAllActions();
    runAction(act::spawn({act::scaleTo(kSeconds, 1), act::moveTo(kSeconds, place)}));
}

} // namespace HalvoGameCommon::Matrix
