/*
 * Builds a piece from a button picture and the value's face, and scales it when picked up or held
 * over a cell. Both scalings share one tag, so the newer replaces the older.
 */
#include "games/stage/sudoku/sudoku_item.h"

namespace HalvoGameCommon::Sudoku
{

static constexpr int kScaleTag = 1;

bool Sudoku_item::init(int itsValue)
{
    constexpr Vec2 kAboveTheLip{0, 10};
    value = itsValue;
    setCascadeOpacity(true);
    Sprite* background = addPicture(this, "bg-button-" + std::to_string(value) + ".png", {}, anchor::bottomLeft);
    // Comes before the face is placed, which is centred by this size.
    setContentSize(background->getContentSize());
    face = place(this, make<Sudoku_value>(value), getMiddle(this) + kAboveTheLip);
    return true;
}

void Sudoku_item::showStartAnim()
{
    replaceAction(this, kScaleTag, popBigger(0.05f, 0.1f));
}

void Sudoku_item::showDragover(bool over)
{
    replaceAction(this, kScaleTag, act::scaleTo(0.1f, over ? 1.3f : 1));
}

} // namespace HalvoGameCommon::Sudoku
