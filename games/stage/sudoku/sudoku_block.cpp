/*
 * Draws one cell as a stack: a background, a tint for wrong values, a tint for a piece held over
 * it, and the value's face. The tints fade by themselves, so the look can change without
 * disturbing them. The look is set from outside and not stored here.
 */
#include "games/stage/sudoku/sudoku_block.h"

namespace HalvoGameCommon::Sudoku
{

// An empty cell's, then by value.
static constexpr Color kValueColors[] = {{255, 250, 247}, {106, 204, 246}, {247, 110, 159}, {246, 141, 107},
                                         {222, 245, 107}, {200, 107, 243}, {107, 203, 63}};
static constexpr Color kWrongFill{255, 226, 223}, kDragOverFill{255, 208, 96};

static void fadeLayer(Node* layer, bool in)
{
    // A fade still running would otherwise go on changing the opacity against the new one.
    layer->stopAllActions();
    layer->runAction(act::fadeTo(0.05f, in ? 255 : 0));
}

bool Sudoku_block::init(int itsIndex, int itsValue, float side)
{
    index = itsIndex;
    value = itsValue;
    setContentSize({side, side});
    auto addLayer = [this](Color color) {
        return place(this, ColorLayer::create(color, getContentSize()), {}, anchor::bottomLeft);
    };
    background_ = addLayer(Color::white);
    wrongLayer_ = addLayer(kWrongFill.withAlpha(0));
    dragOverLayer_ = addLayer(kDragOverFill.withAlpha(0));
    face = place(this, make<Sudoku_value>(value), getMiddle(this));
    return true;
}

void Sudoku_block::show(Look look)
{
    // The value is the index into the colours, so it must not exceed 6. Empty and faint cells
    // share entry 0.
    background_->setColor(kValueColors[look == Look::filled ? value : 0]);
    face->setVisible(look != Look::empty);
    face->setOpacity(look == Look::faint ? 128 : 255);
}

void Sudoku_block::showDragover(bool over)
{
    fadeLayer(dragOverLayer_, over);
}

void Sudoku_block::showWrong(bool wrong)
{
    fadeLayer(wrongLayer_, wrong);
}

} // namespace HalvoGameCommon::Sudoku
