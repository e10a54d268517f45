/*
 * Lays out one written calculation and changes its looks as it is worked. Columns count from the
 * right, with 0 for the ones, so one index reaches the digits that stand above each other. init()
 * builds the digits, sign and line hidden, and appear() fades them in; answer boxes are added by
 * separate calls and stay hidden until they are asked for.
 */
#include "games/columns/common/column_sheet.h"

#include "gamekit/halvo_game_scene.h"
#include "games/columns/common/column_effects.h"

namespace HalvoGameCommon::StackedOperation
{

static constexpr float kBorder = 34, kBorderWithSignRight = 50, kRightSignX = 130, kRightSignRoom = 190;
static constexpr float kLineHeight = 20;
static constexpr Color kLineColor{46, 111, 168};
static constexpr int kDigitsZ = 10, kFlashesZ = 100;

// --- Building

ColumnSheet* ColumnSheet::create(const ColumnProblem& problem, const Look& look)
{
    return make<ColumnSheet>(problem, look);
}

bool ColumnSheet::init(const ColumnProblem& problem, const Look& look)
{
    look_ = look;
    auto columns = size_t(problem.countColumns());
    // On the left the sign takes a cell of its own, which a longer result can use as well. For 95
    // + 17 = 112 both ways give three cells: 2 + 1, or the larger of 2 and 3.
    size_t cells = look.isSignRight ? std::max(columns, getDigits(problem.result).size()) : columns + 1;
    float border = look.isSignRight ? kBorderWithSignRight : kBorder, secondY = look.answersHeight + kLineRoom;
    // Both widths must be set before the line and digits are added, since these take their
    // positions from them.
    lineWidth_ = kCell * float(cells) + 2 * border;
    onesEdge_ = lineWidth_ - border;
    setContentSize({lineWidth_ + (look.isSignRight ? kRightSignRoom : 0), secondY + 2 * kCell});
    setAnchorPoint({0.5f, 0.5f});
    // Lets a fade of the whole sheet reach its digits and boxes.
    setCascadeOpacity(true);

    line_ = addLine(look.answersHeight);
    addDigits(second, problem.second, look.secondColor, secondY);
    addDigits(first, problem.first, look.firstColor, secondY + kCell);
    sign_ = Sprite::create(getImagePath("img_" + look.sign + ".png"));
    sign_->setPosition(look.isSignRight ? Vec2(lineWidth_ + kRightSignX, line_->getPositionY())
                                        : Vec2(getMiddleX(columns), secondY + kCell / 2));
    sign_->setVisible(false);
    addChild(sign_);
    // A layer of its own lets removeFlashes() clear the signs without touching the digits.
    flashes_ = Node::create();
    addChild(flashes_, kFlashesZ);
    return true;
}

void ColumnSheet::addDigits(std::vector<StackedNumberObject*>& row, int number, std::optional<BoxColor> color, float y)
{
    // The row grows as the loop runs, so its size is the column of the digit at hand. It has to be
    // empty at the start.
    for (int digit : getDigits(number)) {
        auto* object = StackedNumberObject::create(digit, color.value_or(getColumnColor(int(row.size()))));
        object->setPosition(getRightEdge(row.size()), y);
        object->setVisible(false);
        addChild(object, kDigitsZ);
        row.push_back(object);
    }
}

Node* ColumnSheet::addLine(float bottom)
{
    auto* line = NineSlice::createCentered(getImagePath("img_baseline.png"));
    line->setContentSize({lineWidth_, kLineHeight});
    line->setPosition(lineWidth_ / 2, bottom + kLineRoom / 2);
    line->setColor(kLineColor);
    line->setVisible(false);
    addChild(line);
    return line;
}

StackedAnswerObject* ColumnSheet::addBox(int expected, BoxColor color, size_t column, float y)
{
    auto* box = StackedAnswerObject::create(expected, color);
    box->setPosition(getRightEdge(column), y);
    box->setVisible(false);
    addChild(box);
    return box;
}

void ColumnSheet::addResultBox(int expected, size_t column)
{
    // Boxes are appended, so they must be added from the ones on for their index to equal their
    // column.
    result.push_back(addBox(expected, BoxColor::yellow, column, 0));
}

// --- Looks

void ColumnSheet::appear()
{
    for (Node* digit : first) fadeInAfter(digit, 0);
    for (Node* digit : second) fadeInAfter(digit, 0.1f);
    // On the left the sign comes with the second number, on the right with the line it stands
    // level with.
    fadeInAfter(sign_, look_.isSignRight ? 0.2f : 0.1f);
    fadeInAfter(line_, 0.2f);
}

void ColumnSheet::setDigitsState(NumberState state)
{
    for (auto* digit : first) digit->setState(state);
    for (auto* digit : second) digit->setState(state);
}

void ColumnSheet::focusColumn(size_t column)
{
    setDigitsState(NumberState::dimmed);
    if (column < first.size()) first[column]->setState(NumberState::focused);
    if (column < second.size()) second[column]->setState(NumberState::focused);
    // The sign flashes just where both numbers have a digit: for 125 + 7 in the ones, but not in
    // the tens, where the 2 alone is focused.
    if (column < std::min(first.size(), second.size())) flashSign(column, first[column]->getPositionY());
}

void ColumnSheet::dimResultBefore(size_t column)
{
    // result must hold at least as many boxes as column says.
    for (size_t i = 0; i < column; ++i) result[i]->setState(AnswerState::dimmed);
}

void ColumnSheet::showSolved()
{
    setDigitsState(NumberState::plain);
    for (auto* box : result) box->setState(AnswerState::bare);
}

void ColumnSheet::popRow(Row row)
{
    if (row == kResult)
        for (auto* box : result) box->getBox()->popDigits();
    else
        for (auto* digit : row == kFirst ? first : second) digit->getBox()->popDigits();
}

void ColumnSheet::flashSign(size_t column, float y)
{
    constexpr const char* kColors[] = {"pink", "green", "purple"};
    // There are three colours, so column must be 0, 1 or 2.
    auto* sign = Sprite::create(getImagePath("img_" + look_.sign + "_" + kColors[column] + ".png"));
    sign->setPosition(getMiddleX(column), y);
    sign->setScale(0.5f);
    // The flash takes itself away after 0.15 + 0.08 + 1 + 0.1 = 1.33 seconds, so no pointer to it
    // is kept.
    sign->runAction(act::sequence({ease::sineOut(act::scaleTo(0.15f, 1.3f)), ease::sineOut(act::scaleTo(0.08f, 1)),
                                   act::delay(1), act::fadeOut(0.1f), act::removeSelf()}));
    flashes_->addChild(sign);
}

void ColumnSheet::removeFlashes()
{
    // Ends flashes that are still under way; the layer itself stays for the next ones.
    flashes_->removeAllChildren();
}

} // namespace HalvoGameCommon::StackedOperation
