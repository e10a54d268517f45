/*
 * Asks for each column's whole sum, starting with the ones, and moves the ten of a sum over to the
 * next column. carry_ points to the carried digit from regroupingAnimation until the next right
 * answer, and null means that nothing is carried. After a right answer nextDigit follows either
 * directly after a pause or at the end of the regrouping.
 */
#include "games/columns/stacked_addition2/stacked_addition2_scene.h"

#include "gamekit/kit_game.h"
#include "games/columns/common/column_effects.h"

namespace HalvoGameCommon::StackedOperation
{

static const KitGame<StackedAddition2Scene> stackedAddition2("StackedAddition2");

void StackedAddition2Scene::setProblem()
{
    setSheet(ColumnSheet::create(getProblem(), getLook("plus")));
    // The size of result serves as the next column's index, which relies on addResultBox adding
    // one box each time.
    for (int sum : getColumnSums(getProblem(), Carries::added)) sheet_->addResultBox(sum, sheet_->result.size());
}

void StackedAddition2Scene::showProblemAnimation()
{
    sheet_->appear();
    playEffect("se_play_start.mp3");
    runAfter(this, 0.8f, [this] { setFocus(); });
}

void StackedAddition2Scene::setFocus()
{
    if (carry_) {
        carry_->setState(NumberState::focused);
        sheet_->flashSign(column_, sheet_->getContentSize().height);
    }
    sheet_->focusColumn(column_);
    sheet_->dimResultBefore(column_);
    askFor(sheet_->result[column_]);
}

void StackedAddition2Scene::correctAnswerAnimation()
{
    playEffect("se_correct_number.mp3");
    // Must come before the regrouping, which stores a new carry. Clearing the pointer keeps
    // setFocus from using the removed node.
    if (carry_) std::exchange(carry_, nullptr)->removeFromParent();
    StackedAnswerObject* box = sheet_->result[column_];
    // The last column is never regrouped: a sum of 12 there stays whole in its box.
    if (box == sheet_->result.back()) {
        sheet_->showSolved();
    } else if (box->getNumber() >= 10) {
        box->getBox()->setDashLineVisible(false);
        return runAfter(this, 0.5f, [this] { regroupingAnimation(); });
    }
    runAfter(this, 0.8f, [this] { nextDigit(); });
}

// The sum's two digits part; the ones stay, and the ten shrinks and rises.
void StackedAddition2Scene::regroupingAnimation()
{
    constexpr Vec2 kParting{20, 0};
    constexpr float kRise = 0.5f;
    StackedAnswerObject* box = sheet_->result[column_];
    int sum = box->getNumber();
    // A sum of 14 leaves 4 here and 1 in the carry. setNumber makes a new box, so its state is set
    // again; the focused state hides the digit, hence setLabelVisible afterwards.
    box->setNumber(sum % 10, BoxColor::yellow);
    box->setState(AnswerState::focused);
    box->getBox()->setLabelVisible(true);
    // Starts 20 to the left and springs back, while the carry does the same from the right.
    box->setPosition(box->getPosition() - kParting);
    box->runAction(ease::backOut(act::moveBy(0.2f, kParting)));

    float x = sheet_->getMiddleX(column_ + 1);
    carry_ = StackedNumberObject::create(sum / 10, BoxColor::yellow);
    carry_->getBox()->setBoxState(BoxState::focused);
    carry_->setAnchorPoint({0.5f, 0.5f});
    carry_->setPosition(Vec2(x, kCell / 2) + kParting);
    sheet_->addChild(carry_, sheet_->first.front()->getLocalZOrder());
    // Shrinking takes as long as the rise that starts with it, so both end together.
    auto shrink = [this, box] {
        carry_->getBox()->scaleAnimation(kSmallCell, kRise);
        box->setState(AnswerState::filled);
    };
    auto settle = [this] {
        carry_->setState(NumberState::boxed);
        // column_ has not moved on yet, so the carry's column is one further.
        carry_->getBox()->setBoxColor(getColumnColor(int(column_) + 1));
    };
    // The carry's middle stops 83 above the sheet's top, half its small size, so it rests on the
    // top edge.
    carry_->runAction(
        act::sequence({ease::backOut(act::moveBy(0.2f, -kParting)), act::delay(0.6f), act::call(shrink),
                       ease::sineOut(act::moveTo(kRise, {x, sheet_->getContentSize().height + kSmallCell / 2})),
                       act::call(settle), act::delay(0.5f), act::call([this] { nextDigit(); })}));
}

void StackedAddition2Scene::nextDigit()
{
    if (++column_ < sheet_->result.size())
        setFocus();
    else
        finish();
}

} // namespace HalvoGameCommon::StackedOperation
