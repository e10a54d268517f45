/*
 * Lays out a written sum as rows of single characters. create() stores the places first, as
 * addRow() reads them for the numbers and later for the answer.
 */
#include "gamekit/figures/column_sum.h"

#include "engine/base/utf8.h"
#include "ui/place.h"

namespace HalvoGameCommon
{

ColumnSum* ColumnSum::create(const std::vector<std::string>& numbers, const std::string& sign, const Look& look)
{
    auto* sum = make<ColumnSum>();
    sum->onesX_ = look.ones.x;
    sum->digitStep_ = look.step.x;
    sum->answerY_ = look.answerY;
    sum->setCascadeOpacity(true);

    place(sum, look.rule.get(), {0, 0});
    place(sum, look.write(sign == "x" ? "×" : sign == "/" ? "÷" : sign), {look.signX, look.ones.y});
    // Earlier numbers stand higher: with ones.y 40 and a step of 60, three numbers are at 160, 100
    // and 40.
    for (size_t i = 0; i < numbers.size(); ++i)
        sum->addRow(numbers[i], look.ones.y + look.step.y * float(numbers.size() - 1 - i), look.write);
    return sum;
}

Node* ColumnSum::addAnswer(const std::string& text, const Write& write)
{
    return addRow(text, answerY_, write);
}

Node* ColumnSum::addRow(const std::string& text, float y, const Write& write)
{
    auto* row = Node::create();
    row->setCascadeOpacity(true);
    row->setPosition(onesX_, y);
    addChild(row);
    // Split by character, not by byte, so that a sign such as "×" takes one place. "123" with a
    // step of 50 goes to -100, -50 and 0.
    std::u32string characters = toUtf32(text);
    for (size_t i = 0; i < characters.size(); ++i)
        place(row, write(toUtf8(characters.substr(i, 1))), {-digitStep_ * float(characters.size() - 1 - i), 0});
    return row;
}

} // namespace HalvoGameCommon
