/*
 * Lays out a grid with a drawing plane over it, and one corner shared by a pencil picture and a
 * wipe button. The plane's _drawn flag decides which of the two is seen, so showTool() has to run
 * after whatever may change it: the end of a stroke and a wipe.
 */
#include "aipractice/quiz/squared_paper.h"

#include "aipractice/quiz/quiz_art.h"
#include "gamekit/simple_jot_plane.h"
#include "ui/buttons/picture_button.h"
#include "ui/place.h"

namespace AIPracticeQuiz
{

static constexpr float kSquare = 64, kStrokeWidth = 8;
static constexpr Vec2 kMargin{29, 22};
static constexpr Color kPencil{130, 127, 122};

bool SquaredPaper::init(Size about)
{
    // Only one margin comes off before the squares are counted, but the size has both. A width of
    // 700 gives 671 / 64, so 10 columns and 698 in all; 670 gives the same 698, so the paper can
    // be slightly larger than asked.
    int columns = int((about.width - kMargin.x) / kSquare), rows = int((about.height - kMargin.y) / kSquare);
    Size size(Vec2(float(columns), float(rows)) * kSquare + kMargin * 2);
    setContentSize(size);
    // One line more than there are squares, to close the last one.
    for (int i = 0; i <= columns; ++i)
        place(this, createStretched("img_line_grid_vertical", {0, size.height}), {kMargin.x + kSquare * float(i), 0},
              anchor::bottomLeft);
    for (int i = 0; i <= rows; ++i)
        place(this, createStretched("img_line_grid_horizontal", {size.width, 0}), {0, kMargin.y + kSquare * float(i)},
              anchor::bottomLeft);

    jotPlane_ = HalvoGameCommon::SimpleJotPlane::create();
    jotPlane_->setup(size, kPencil, kStrokeWidth);
    jotPlane_->setSoundFile("Sounds/sfx_pencilloop.mp3");
    jotPlane_->_strokeEndedCallback = [this] { showTool(); };
    addChild(jotPlane_);

    auto wipe = [this] {
        // While the paper is not writable the button does nothing, so what was drawn stays.
        if (!jotPlane_->isTouchEnabled()) return;
        jotPlane_->clear();
        showTool();
    };
    pencil_ = place(this, Sprite::create(getPicture("icn_writing")), size, anchor::topRight);
    pencil_->setName("pencil");
    clearButton_ = place(this, createPictureButton(getPicture("btn_clear"), "", wipe), size, anchor::topRight);
    clearButton_->setName("wipe");
    showTool();
    return true;
}

void SquaredPaper::showTool()
{
    pencil_->setVisible(!jotPlane_->_drawn);
    clearButton_->setVisible(jotPlane_->_drawn);
}

void SquaredPaper::setWritable(bool writable)
{
    jotPlane_->setTouchEnabled(writable);
}

void SquaredPaper::stopDrawing()
{
    jotPlane_->stopDrawing();
}

} // namespace AIPracticeQuiz
