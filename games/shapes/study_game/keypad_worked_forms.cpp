/*
 * Lays out the forms that lead the child to an answer through steps, columns, jumps or a division
 * frame. Each reads formula_.tokens, with numbers at even places and signs at odd ones, and sets
 * its parts around the middle of the form. Boxes carry the value they expect, from getValue() for
 * the whole formula or its first step. Where stepMode_ is set, boxes open one after another, so
 * the order in which they are listed is part of the design.
 */
#include "games/shapes/study_game/keypad_form.h"
#include "games/shapes/study_game/study_look.h"

// The forms that show the way to the answer.
namespace HalvoGameCommon::MathStudyGame
{

using namespace Stagecraft;

// Number, sign, number. For 8 + 5 - 3 the first step is 8 + 5, worth 13, while the whole is worth
// 10.
static constexpr size_t kFirstStep = 3; // tokens

// Dashes up to the first that reaches that far.
static Node* createDashes(const std::string& picture, float reach)
{
    constexpr float kBetween = 16, kThick = 6;
    Node* dashes = createGroup({});
    // Starting one gap before zero puts the first dash at 0. With dashes 40 wide and a reach of
    // 100 the ends are 40, 96 and 152, so the group may be wider than asked. Even a reach below
    // zero gets one dash.
    float end = -kBetween;
    do end = place(dashes, createUi(picture), {end + kBetween, 0}, anchor::bottomLeft)->getBoundingBox().maxX();
    while (end < reach);
    dashes->setContentSize({end, kThick});
    return dashes;
}

static void addRule(Node* column, float y)
{
    place(column, createStretched("ui/normal_line.png", {column->getContentSize().width, 4}), {0, y}, anchor::left);
}

// --- Two steps under brackets

void KeypadForm::addSteps()
{
    constexpr float kRowRise = 348, kBelowRow = 36, kArrowHalf = 22, kBesideBox = 40;
    Node* row = place(this, createOperationWithAnswerBox(Direction::BELOW_LEFT), getMiddle(this) + Vec2(0, kRowRise));
    // Turns the middle of a child of the row into the form's coordinates. The children have to
    // follow the tokens, so 0, 2 and 4 are the numbers.
    auto cellX = [&](size_t i) {
        return row->getBoundingBox().minX() + row->getChildren()[i]->getBoundingBox().midX();
    };
    float top = row->getBoundingBox().minY() - kBelowRow;

    // The first bracket is centred between the first two numbers, the second between that centre
    // and the third number. With numbers at 100, 500 and 900 the centres are 300 and 600 and the
    // widths 400 and 600.
    float firstX = (cellX(0) + cellX(2)) / 2, secondX = (firstX + cellX(4)) / 2, arrowX = cellX(6) + kArrowHalf;
    place(this, createBracket(1, cellX(2) - cellX(0), getValue(kFirstStep)), {firstX, top}, anchor::top);
    place(this, createBracket(2, cellX(4) - firstX, getValue()), {secondX, top}, anchor::top);

    Node* arrow = place(this, createUi("v_line_red_2.png"), {arrowX, top}, anchor::topRight);
    // The dashes run left from the arrow and stop short of the second step's box, which is centred
    // on secondX.
    float width = arrowX - (secondX + kBox.width / 2 + kBesideBox);
    place(arrow, createDashes("h_line_red.png", width - 58), {2, 0}, anchor::bottomRight);

    // The boxes were made as row, step 1, step 2 and become step 1, step 2, row, the order in
    // which step mode opens them. This has to be done before the view takes the blanks' addresses.
    std::rotate(blanks_.begin(), blanks_.begin() + 1, blanks_.end()); // the row's box comes last
    stepMode_ = true;
}

// Both brackets hang from the same height, but the second is taller, so its box comes below the
// first one's. The group is at least as wide as a box, however close the numbers are.
Node* KeypadForm::createBracket(int step, float width, int value)
{
    constexpr Color kBlue{86, 117, 229};
    constexpr float kCorners = 48, kAboveBox = 28;
    bool isFirst = step == 1;
    Node* node = createGroup({std::max(width, kBox.width), isFirst ? 274.f : 577.f});
    Vec2 top = Vec2(node->getContentSize().width / 2, node->getContentSize().height);

    Node* dashes = createDashes(isFirst ? "h_line_blue.png" : "h_line_red.png", width - 64);
    // The width follows the dashes as they turned out, not the width asked for, so whole dashes
    // fit between the corners. The height leaves room for the box and a gap below.
    Size size(dashes->getContentSize().width + kCorners, top.y - kAboveBox - kBox.height);
    Node* bracket =
        place(node, createStretched("ui/dash_line_" + std::to_string(step) + ".png", size), top, anchor::top);
    place(bracket, dashes, {size.width / 2, 0}, anchor::bottom);

    Node* circle = place(bracket, createUi("number_circle_s.png"), {size.width / 2, 27}, anchor::bottom);
    circle->setColor(isFirst ? kBlue : kAccent);
    place(circle, createNumber(std::to_string(step), isFirst ? 48 : 44, Color::white), getMiddle(circle));

    auto padDirection = !isFirst                         ? Direction::RIGHT
                        : getContentSize().width > kWide ? Direction::LEFT_TOP // not over the second step
                                                         : Direction::RIGHT_TOP;
    place(node, createAnswerBox(value, Color::black, padDirection), {top.x, 0}, anchor::bottom);
    return node;
}

// --- Two steps in columns

void KeypadForm::addColumnSteps()
{
    // The columns are made in solving order, since step mode opens the boxes as listed: first
    // result, the same number carried over, final result.
    constexpr Vec2 kRow{0, 354}, kBetween{0, -94}, kFirst{-402, -94}, kSecond{274, -94};
    place(this, createOperationNode(), getMiddle(this) + kRow)->setScale(0.75f);
    place(this, createUi("dash_line_4.png"), getMiddle(this) + kBetween);
    place(this, createColumn(false), getMiddle(this) + kFirst);
    place(this, createColumn(true), getMiddle(this) + kSecond);
    stepMode_ = true;
}

// The second one begins with the first one's result, which the child carries over.
Node* KeypadForm::createColumn(bool isSecond)
{
    constexpr float kPadding = 36, kSignRoom = 128, kRule = 182, kLowerRow = 256, kUpperRow = 400, kHeight = 472;
    const auto& tokens = formula_.tokens;
    // For 8 + 5 - 3 the first column sets 8 over + 5 with a box for 13; the second has a box for
    // 13 over - 3 and a box for 10.
    int between = getValue(kFirstStep);
    std::string upper = isSecond ? std::to_string(between) : tokens[0], lower = tokens[isSecond ? 4 : 2];
    // The longer number sets the width for all boxes of the column: n digits need n cells and n -
    // 1 gaps, hence the one gap taken off, plus padding on both sides.
    Size box(float(std::max(upper.size(), lower.size())) * (kDigit.width + kGap) - kGap + 2 * kPadding, kBox.height);
    float right = box.width + kSignRoom;

    Node* column = createGroup({right, kHeight});
    addRule(column, kRule);
    place(column, createCell(tokens[isSecond ? 3 : 1], kDigit.width), {kPadding, kLowerRow}, anchor::left);
    place(column, createDigits(lower), {right - kPadding, kLowerRow}, anchor::right);
    if (isSecond) {
        // The carried number is made before the result, so it opens first.
        place(column, createAnswerBox(between, Color::black, Direction::RIGHT_TOP, box), {right, kUpperRow},
              anchor::right);
        place(column, createAnswerBox(getValue(), kAccent, Direction::RIGHT_BOTTOM, box), {right, 0},
              anchor::bottomRight);
    } else {
        place(column, createDigits(upper), {right - kPadding, kUpperRow}, anchor::right);
        place(column, createAnswerBox(between, Color::black, Direction::RIGHT, box), {right, 0}, anchor::bottomRight);
    }
    return column;
}

// --- Two jumps

void KeypadForm::addJumps()
{
    constexpr Vec2 kStart{-407, -94}, kEnd{407, -94};
    constexpr float kBubbleX = 172, kBubbleY = 174, kAbove = 97;
    constexpr Color kBubble{177, 236, 255};
    Vec2 middle = getMiddle(this);
    place(this, createCell(formula_.tokens[0]), middle + kStart);
    place(this, createUi("line_5.png"), middle + kStart + Vec2(-3, kAbove), anchor::bottomLeft);
    // Tokens 1 and 3 are the signs, each followed by its number. The first jump goes left of the
    // middle, the second right.
    for (size_t sign : {1, 3}) {
        Node* bubble =
            place(this, createPlate(kBox, kBubble), middle + Vec2(sign == 1 ? -kBubbleX : kBubbleX, kBubbleY));
        Node* number = createCell(formula_.tokens[sign + 1]);
        // Shares the spare width between both ends. In a box 300 wide with a sign of 80 and a
        // number of 160, free is 30: the sign fills 30 to 110 and the number 110 to 270.
        float free = (kBox.width - kDigit.width - number->getContentSize().width) / 2;
        place(bubble, createCell(formula_.tokens[sign], kDigit.width), {free, kBox.height / 2}, anchor::left);
        place(bubble, number, {kBox.width - free, kBox.height / 2}, anchor::right);
    }
    place(this, createUi("line_6.png"), middle + Vec2(0, kBubbleY));
    place(this, createUi("line_7.png"), middle + kEnd + Vec2(22, kAbove), anchor::bottomRight);
    auto padDirection = getContentSize().width > kWide ? Direction::RIGHT : Direction::LEFT_TOP; // not over the jumps
    place(this, createAnswerBox(getValue(), kAccent, padDirection), middle + kEnd);
}

// --- Columns with a colour for each place, and a box for each digit

void KeypadForm::addColumns()
{
    constexpr Size kTile{160, 160};
    constexpr float kStep = 192, kRule = 184, kLowerRow = 288, kHeight = 506;
    constexpr Color kPlaces[] = {{163, 247, 235}, {173, 232, 254}, {235, 218, 255}, Color::white};
    const std::string &upper = formula_.tokens[0], &lower = formula_.tokens[2];
    // One tile for the sign, then a step for each digit of the longer number.
    float right = kTile.width + kStep * float(std::max(upper.size(), lower.size()));

    Node* column = place(this, createGroup({right, kHeight}), getMiddle(this) + Vec2(-96, 40));
    addRule(column, kRule);
    place(column, createCell(formula_.tokens[1], kTile.width), {0, kLowerRow}, anchor::left);
    for (auto [number, y] : {std::pair{upper, kLowerRow + kStep}, {lower, kLowerRow}})
        for (size_t k = 0; k < number.size(); ++k) {
            Node* tile = createPlate(kTile, kPlaces[std::min<size_t>(k, 3)]);
            // Counted from the right: for 345, k = 0 is the 5. Ones thus stand over ones even if
            // the numbers differ in length, and each place keeps its colour; from the fourth on
            // they are white.
            place(tile, createNumber({number.rbegin()[long(k)]}), getMiddle(tile));
            place(column, tile, {right - kStep * float(k), y}, anchor::right);
        }
    // Each character becomes a digit by taking off '0', which a minus sign would spoil.
    std::string result = std::to_string(std::abs(getValue()));
    // A box for each digit, ones first, with no fixed order of answering. A result may be longer
    // than both numbers: for 58 + 67 the 1 of 125 has its right edge at 544 - 384 = 160, just
    // below the sign.
    for (size_t k = 0; k < result.size(); ++k) {
        auto padDirection = k == 0 ? Direction::RIGHT_TOP : Direction::LEFT_TOP; // not over the places before
        place(column, createAnswerBox(result.rbegin()[long(k)] - '0', kAccent, padDirection, kTile),
              {right - kStep * float(k), 0}, anchor::bottomRight);
    }
}

// --- Long division

void KeypadForm::addLongDivision()
{
    // The parts have fixed places in this frame. The divisor is held by its right edge at 80, so
    // more digits grow leftwards, away from the line at 121.
    Node* frame = place(this, createGroup({447, 334}), getMiddle(this) + Vec2(0, 40));
    place(frame, createUi("division_line.png"), {121, 0}, anchor::bottomLeft);
    place(frame, createDigits(formula_.tokens[0]), {284, 76});
    place(frame, createDigits(formula_.tokens[2]), {80, 76}, anchor::right);
    place(frame, createAnswerBox(getValue(), kAccent, Direction::RIGHT_TOP), {414, 190}, anchor::bottomRight);
}

} // namespace HalvoGameCommon::MathStudyGame
