#include "games/number/multiplication_table/aim_marks.h"

#include "foundation/vesk_font_manager.h"
#include "games/number/common/board_piece.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace MultiplicationTable
{

static constexpr float kFontSize = 68, kToTheLabels = 134, kLitScale = 1.25f;
static constexpr Color kLit{255, 192, 57}, kPrinted{232, 238, 255};
static constexpr int kOverFilledCell = 120;

static Vec2 getPoint(Cell cell)
{
    return Vec2(float(cell.column), float(-cell.row)) * NumberGames::BoardPiece::kCell;
}

static void light(Label* label, bool lit)
{
    label->setTextColor(lit ? kLit : kPrinted);
    label->setScale(lit ? kLitScale : 1);
}

Label* AimMarks::createLabel(const std::string& text)
{
    return VeskLabel::createLabel(text, kFontSize, {}, VeskFontManager::getInstance()->getVeskFontName(), kLit);
}

bool AimMarks::init()
{
    addChild(marks_ = Node::create());
    for (int factor = 0; factor < kSide; ++factor) {
        std::string text = std::to_string(factor);
        rowLabels_.push_back(place(this, createLabel(text), getPoint({0, factor}) - Vec2(kToTheLabels + 12, 0)));
        columnLabels_.push_back(place(this, createLabel(text), getPoint({factor, 0}) + Vec2(0, kToTheLabels)));
    }
    hide();
    return true;
}

Sprite* AimMarks::addMark(Cell cell)
{
    return place(marks_, Sprite::create("MultiplicationTable/multiplicationtable_slot_aim.png"), getPoint(cell));
}

void AimMarks::show(const Shape& cells, const OpenCells& open)
{
    for (Cell cell : cells) {
        addMark(cell);
        light(rowLabels_[size_t(cell.row)], true);
        light(columnLabels_[size_t(cell.column)], true);
    }
    if (cells.size() != 1) return;

    auto addToWay = [&](Cell cell) { addMark(cell)->setOpacity(open.isOpen(cell) ? 255 : kOverFilledCell); };
    for (int row = 0; row <= cells[0].row; ++row) addToWay({cells[0].column, row});
    for (int column = 0; column < cells[0].column; ++column) addToWay({column, cells[0].row});
}

void AimMarks::hide()
{
    marks_->removeAllChildren();
    for (Label* label : rowLabels_) light(label, false);
    for (Label* label : columnLabels_) light(label, false);
}

} // namespace MultiplicationTable
