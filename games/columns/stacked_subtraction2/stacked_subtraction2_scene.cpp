/*
 * Leads a borrow from the tap on the tens digit to the last digit of the difference. The tap
 * strikes the digit out, a small box above it asks for what is left, and a ten slides over to the
 * ones. After that answer the columns are asked for one by one. isRegrouping_ tells the two phases
 * apart for the shared answer and pad methods, and lending_ is set just while the tap is awaited.
 */
#include "games/columns/stacked_subtraction2/stacked_subtraction2_scene.h"

#include "gamekit/kit_game.h"
#include "gamekit/problems/formula.h"
#include "games/columns/common/column_effects.h"

namespace HalvoGameCommon::StackedOperation
{

static const KitGame<StackedSubtraction2Scene> stackedSubtraction2("StackedSubtraction2");

void StackedSubtraction2Scene::setProblem()
{
    ColumnSheet::Look look = getLook("minus");
    look.firstColor = BoxColor::green;
    look.secondColor = BoxColor::pink;
    setSheet(ColumnSheet::create(getProblem(), look));
    // Each box gets as its place the number of boxes already there, so the first has 0 and the
    // next 1.
    for (int digit : getDigits(getProblem().result)) sheet_->addResultBox(digit, sheet_->result.size());
    isRegrouping_ = true;
    // The small boxes were children of the last sheet; the new ones are made when this problem's
    // ten is broken off.
    regroupingBox_ = tenBox_ = nullptr;
}

void StackedSubtraction2Scene::showProblemAnimation()
{
    sheet_->appear();
    playEffect("se_play_start.mp3");
    runAfter(this, 0.8f, [this] {
        sheet_->setDigitsState(NumberState::boxed);
        // Setting lending_ is what lets touch accept the digit, so taps during the first 0.8
        // seconds do nothing.
        lending_ = sheet_->first[kTens];
        lending_->setState(NumberState::focused);
        lending_->getBox()->setPulsing(true);
        playEffect("se_crash.mp3");
    });
}

// --- Borrowing

bool StackedSubtraction2Scene::touch(Vec2 point)
{
    if (!lending_ || !lending_->getBoundingBox().contains(sheet_->convertToNodeSpace(point))) return false;
    playEffect("se_block_touch.mp3");
    regroupingStep1Animation();
    return true;
}

// A red stroke through the digit
void StackedSubtraction2Scene::regroupingStep1Animation()
{
    constexpr Size kStroke{166, 30};
    constexpr Color kWet{255, 168, 144}, kDry{232, 63, 63};
    // Emptying lending_ at once makes touch refuse a second tap, which would start another stroke
    // and another pair of boxes.
    StackedNumberObject* digit = std::exchange(lending_, nullptr);
    digit->getBox()->setPulsing(false);
    digit->setState(NumberState::boxed);

    auto* slash = Node::create();
    slash->setCascadeOpacity(true);
    slash->setPosition(digit->getContentSize() / 2);
    slash->setRotation(-40);
    // correctAnswerAnimation finds the stroke by this name to take it away.
    digit->addChild(slash, 0, "slash");
    auto* stroke = NineSlice::createCentered(getImagePath("img_slash.png"));
    // Held at its right end, x 83, the stroke grows leftwards from width 0 to 166 and ends at x
    // -83, centred on the digit.
    stroke->setAnchorPoint({1, 0.5f});
    stroke->setPositionX(kStroke.width / 2);
    stroke->setContentSize({0, kStroke.height});
    stroke->setColor(kWet);
    slash->addChild(stroke);
    stroke->runAction(ease::cubicOut(act::spawn({act::resizeTo(0.3f, kStroke), act::tintTo(0.3f, kDry)})));
    runAfter(this, 0.7f, [this] { showRegroupingBox(); });
}

// A box rises from behind the digit, and a ten slides out of it to the ones.
void StackedSubtraction2Scene::showRegroupingBox()
{
    constexpr Vec2 kDip{0, -10}, kRecoil{-6, 0};
    StackedNumberObject* digit = sheet_->first[kTens];
    // The small box's middle lies half a cell and half a small cell above that of the digit.
    Vec2 middle = digit->getBoundingBox().center(), above = middle + Vec2(0, (kCell + kSmallCell) / 2);
    digit->runAction(act::sequence({ease::sineIn(act::moveBy(0.14f, kDip)), ease::sineOut(act::moveBy(0.14f, -kDip))}));

    auto ask = [this, digit] {
        digit->setState(NumberState::dimmed);
        askFor(regroupingBox_);
    };
    // The ten is added before the other box, so it lies behind it. It stays hidden for 0.5 seconds
    // while that box rises, then slides one cell to the right. The question comes when it arrives,
    // after 0.85 seconds.
    tenBox_ = addSmallBox(10, above);
    tenBox_->setState(AnswerState::filled);
    tenBox_->setVisible(false);
    tenBox_->runAction(
        act::sequence({act::delay(0.5f), act::show(), ease::sineOut(act::moveBy(0.35f, {kCell, 0})), act::call(ask)}));

    // A tens digit of 5 asks for 4. The box is up after 0.4 seconds and rests for 0.1, so its
    // recoil begins just as the ten comes out.
    regroupingBox_ = addSmallBox(digit->getNumber() - 1, middle);
    regroupingBox_->setState(AnswerState::focused);
    regroupingBox_->runAction(
        act::sequence({ease::backOut(act::moveTo(0.4f, above)), act::delay(0.1f),
                       ease::sineIn(act::moveBy(0.1f, kRecoil)), ease::sineOut(act::moveBy(0.1f, -kRecoil))}));
}

StackedAnswerObject* StackedSubtraction2Scene::addSmallBox(int number, Vec2 middle)
{
    auto* box = StackedAnswerObject::create(number, BoxColor::green, number >= 10);
    box->resizeBox(kSmallCell);
    box->setAnchorPoint({0.5f, 0.5f});
    box->setPosition(middle);
    sheet_->addChild(box);
    return box;
}

// --- The columns

void StackedSubtraction2Scene::setFocus()
{
    auto light = [](StackedAnswerObject* lit, StackedAnswerObject* other) {
        lit->setState(AnswerState::filled);
        lit->getBox()->setBoxState(BoxState::glowing);
        other->setState(AnswerState::dimmed);
    };
    sheet_->focusColumn(column_);
    // The ones work with the ten, and the tens with what was left of the crossed out digit, so one
    // small box is lit and the other dimmed.
    if (column_ == kOnes) light(tenBox_, regroupingBox_);
    if (column_ == kTens) light(regroupingBox_, tenBox_);
    // Done after focusColumn, so the crossed out digit ends up dimmed even when its own column is
    // in focus.
    sheet_->first[kTens]->setState(NumberState::dimmed);
    sheet_->dimResultBefore(column_);
    askFor(sheet_->result[column_]);
}

void StackedSubtraction2Scene::showNumberPad()
{
    Rect target = getAskedBox()->getBoundingBox();
    // With the sign at the right, the target starts at the left edge of the last digit in first.
    // The small box keeps its own place while regrouping.
    if (sheet_->isSignRight() && !isRegrouping_) target.origin.x = sheet_->first.back()->getBoundingBox().minX();
    openPad(target, isRegrouping_);
}

void StackedSubtraction2Scene::correctAnswerAnimation()
{
    constexpr float kMomentToLook = 0.8f;
    sheet_->removeFlashes();
    // The first right answer belongs to the small box. It clears the flag and opens the current
    // column without counting as a digit of the difference.
    if (std::exchange(isRegrouping_, false)) return runAfter(this, kMomentToLook, [this] { setFocus(); });

    playEffect("se_correct_number.mp3");
    // On the last column the borrowing marks go before the sheet is shown solved. With two result
    // digits that is when column_ is 1.
    if (column_ + 1 == sheet_->result.size()) {
        regroupingBox_->setVisible(false);
        tenBox_->setVisible(false);
        sheet_->first[kTens]->removeChildByName("slash");
        sheet_->showSolved();
    }
    runAfter(this, kMomentToLook, [this] { nextDigit(); });
}

void StackedSubtraction2Scene::nextDigit()
{
    if (++column_ < sheet_->result.size())
        setFocus();
    else
        finish();
}

} // namespace HalvoGameCommon::StackedOperation
