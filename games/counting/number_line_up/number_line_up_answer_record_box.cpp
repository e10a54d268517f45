/*
 * Keeps a short ranking of wrong numbers and animates each newcomer into it. addRecord finds the
 * rank, then inserts a label and moves the lower ones on, highlights a number already listed, or
 * hands over to showAndDrop when four better ones are stored. Rows outside 0 to 3 lie beyond the
 * clipping rectangle, so labels can slide out of sight there. In each case done runs near the end
 * of the animation.
 */
#include "games/counting/number_line_up/number_line_up_answer_record_box.h"

#include "gamekit/stagecraft.h"
#include "games/counting/number_line_up/board_colors.h"

namespace HalvoGameCommon::NumberLineUp
{

using namespace Stagecraft;

constexpr int kRows = 4;
constexpr float kWidth = 500, kFontSize = 100, kHold = 1;

bool NumberLineUpAnswerRecordBox::init(QuestionType mode, int digitCount)
{
    mode_ = mode;
    digitCount_ = digitCount;
    digit_ = createCaption("0", kFontSize, kDigitColor)->getContentSize();
    setContentSize({kWidth, kRows * digit_.height});
    clip_ = place(this, ClippingRectangleNode::create({{}, getContentSize()}), {}, anchor::bottomLeft);
    return true;
}

float NumberLineUpAnswerRecordBox::getRowY(int row) const
{
    // Row 0 is at the bottom for smallest and at the top for largest. Rows -1 and 4 are centred
    // half a row outside the box, so they are just hidden.
    float y = digit_.height * (float(row) + 0.5f);
    return mode_ == QuestionType::smallest ? y : getContentSize().height - y;
}

Action* NumberLineUpAnswerRecordBox::moveToRow(const Label* label, int row) const
{
    return easeMove(0.25f, {label->getPositionX(), getRowY(row)});
}

Label* NumberLineUpAnswerRecordBox::addLabel(int number, size_t row)
{
    std::string text = std::to_string(number);
    // Centring alone would put the ones of 37 half a digit left of those of 370, so a number
    // without its leading nought moves right by that half.
    float x = kWidth / 2 + (int(text.size()) == digitCount_ ? 0 : digit_.width / 2); // the ones stay in line
    Label* label = place(clip_, createCaption(text, kFontSize, kDigitColor), {x, getRowY(int(row))});
    label->setScale(0);
    return label;
}

static Action* pop()
{
    return act::sequence({easeScale(0.2f, 1.3f), easeScale(0.05f, 1.2f), act::delay(kHold)});
}

void NumberLineUpAnswerRecordBox::addRecord(int number, std::function<void()> done)
{
    playEffect("se_lineup_wrong_listing2.mp3");
    auto isBetter = [&](const Record& other) {
        return mode_ == QuestionType::smallest ? other.number < number : other.number > number;
    };
    // The better numbers stand first, so their count is the new rank: for smallest, 370 against
    // 73, 307 and 703 gives 2. An equal number is not counted, so row lands on it if it is listed.
    size_t row = size_t(std::ranges::count_if(records_, isBetter));
    if (row == kRows) return showAndDrop(number, std::move(done));

    bool isListed = row < records_.size() && records_[row].number == number;
    if (!isListed) {
        records_.insert(records_.begin() + long(row), {number, addLabel(number, row)});
        // Runs before pop_back, so that a fifth label still gets its move to row 4, out of sight.
        for (size_t i = row + 1; i < records_.size(); ++i)
            records_[i].label->runAction(moveToRow(records_[i].label, int(i)));
        if (records_.size() > kRows) records_.pop_back();
    }
    Label* label = records_[row].label;
    if (isListed) label->setTextColor(Color::white);
    runSteps(label, {isListed ? act::sequence({easeScale(0.15f, 1.3f), act::delay(kHold)}) : pop(),
                     act::call([this, label] { label->setTextColor(getColors(digitCount_).record); }),
                     easeScale(0.15f, 1), act::delay(0.2f), act::call(std::move(done))});
}

// Worse than all four: they make room for a moment.
void NumberLineUpAnswerRecordBox::showAndDrop(int number, std::function<void()> done)
{
    // Needs all four records. They shift one row towards row -1, wait and return, while the list
    // itself stays as it was.
    for (int row = 0; row < kRows; ++row) {
        Label* other = records_[row].label;
        runSteps(other, {moveToRow(other, row - 1), act::delay(kHold), moveToRow(other, row)});
    }
    Label* label = addLabel(number, kRows - 1);
    runSteps(label, {pop(), act::call([] { playEffect("se_lineup_wrong_listing1.mp3"); }),
                     act::spawn({easeScale(0.15f, 1), moveToRow(label, kRows)}), act::delay(0.2f),
                     act::call(std::move(done)), act::removeSelf()});
}

} // namespace HalvoGameCommon::NumberLineUp
