/*
 * Asks for the sum of each column in a row of its own and then for the total. column_ drives the
 * flow: setFocus asks for the box it points at, correctAnswerAnimation answers a right entry, and
 * nextDigit moves on. A column_ equal to the number of partial sums stands for the total, and one
 * more leads to finish.
 */
#include "games/columns/stacked_addition1/stacked_addition1_scene.h"

#include "gamekit/kit_game.h"
#include "games/columns/common/column_effects.h"

namespace HalvoGameCommon::StackedOperation
{

static const KitGame<StackedAddition1Scene> stackedAddition1("StackedAddition1");

void StackedAddition1Scene::setProblem()
{
    std::vector<int> sums = getColumnSums(getProblem(), Carries::leftOut);
    ColumnSheet::Look look = getLook("plus");
    // Room for the total, a line and one row for each sum. With two sums that is 236 + 44 + 472 =
    // 752, so the rows stand at 516 and 280, the lower one just above the line's room.
    look.answersHeight = kCell + ColumnSheet::kLineRoom + kCell * float(sums.size());
    setSheet(ColumnSheet::create(getProblem(), look));
    sheet_->addResultBox(getProblem().result, 0);
    lowerLine_ = sheet_->addLine(kCell);
    // Drops the pointers to the boxes of the problem before.
    partialSums_.clear();
    for (size_t column = 0; column < sums.size(); ++column)
        partialSums_.push_back(sheet_->addBox(sums[column], getColumnColor(int(column)), column,
                                              look.answersHeight - kCell * float(column + 1)));
}

void StackedAddition1Scene::showProblemAnimation()
{
    constexpr float kApart = 0.1f;
    sheet_->appear();
    // Each part comes 0.1 s after the one before. With two sums the rows start at 0.3 and 0.4 s,
    // the line at 0.5, the total at 0.6, and the first question at 1.2.
    float delay = 0.2f;
    for (Node* row : partialSums_) fadeInAfter(row, delay += kApart);
    fadeInAfter(lowerLine_, delay += kApart);
    fadeInAfter(sheet_->result.front(), delay += kApart);
    playEffect("se_play_start.mp3");
    runAfter(this, delay + 0.6f, [this] { setFocus(); });
}

void StackedAddition1Scene::setFocus()
{
    if (column_ == partialSums_.size()) {
        sheet_->setDigitsState(NumberState::plain);
        setPartialSumsState(column_, AnswerState::filled);
        return askFor(sheet_->result.front());
    }
    sheet_->focusColumn(column_);
    // Touches just the rows before column_; the later ones keep their state.
    setPartialSumsState(column_, AnswerState::dimmed);
    askFor(partialSums_[column_]);
}

void StackedAddition1Scene::setPartialSumsState(size_t count, AnswerState state)
{
    for (size_t i = 0; i < count; ++i) partialSums_[i]->setState(state);
}

void StackedAddition1Scene::correctAnswerAnimation()
{
    auto goOn = [this] { runAfter(this, 0.3f, [this] { nextDigit(); }); };
    playEffect("se_correct_number.mp3");
    sheet_->removeFlashes();
    if (column_ == partialSums_.size()) {
        setPartialSumsState(column_, AnswerState::dimmed);
        sheet_->showSolved();
        return goOn();
    }
    partialSums_[column_]->setState(AnswerState::filled);
    // The ones need no zeros. In column 1 a sum of 7 grows to 70 on screen, while getNumber()
    // stays 7, and goOn waits until the box has grown.
    if (column_ == 0) return goOn();
    partialSums_[column_]->getBox()->appendZeros(int(column_), goOn);
}

void StackedAddition1Scene::nextDigit()
{
    if (++column_ < partialSums_.size())
        showSeparateDashLine();
    else if (column_ == partialSums_.size())
        setFocus();
    else
        finish();
}

// Between the columns that are done and the next one
void StackedAddition1Scene::showSeparateDashLine()
{
    StackedAnswerObject* row = partialSums_[column_];
    float height = sheet_->getContentSize().height - row->getPositionY();
    Node* line = createDashedLine(height, height - 3, 10);
    // The row's position is its bottom right corner, so the line runs from there to the sheet's
    // top, on the side of the finished column.
    line->setPosition(row->getPosition());
    line->setColor(row->getBox()->getColors().separator);
    sheet_->addChild(line, sheet_->first.front()->getLocalZOrder());
    drawDashedLine(line, 0.01f, [this, line] {
        // The next box is asked for before the line fades, so the fade does not hold up the child.
        line->runAction(act::sequence({act::delay(0.8f), act::call([this] { setFocus(); }),
                                       ease::sineOut(act::fadeOut(0.12f)), act::removeSelf()}));
    });
}

} // namespace HalvoGameCommon::StackedOperation
