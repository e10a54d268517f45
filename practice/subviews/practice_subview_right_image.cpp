/*
 * Shows the two numbers of a calculation one below the other over a rule, in two forms. One writes
 * tens and ones beside matching rods and cubes, with heights taken from the rod picture. The other
 * hands both numbers to a column sum as three digits each and sizes its cells by the room. Both
 * read their operands and sign from the text through the same two helpers.
 */
#include "practice/subviews/practice_subview_right_image.h"

#include "foundation/format_text.h"
#include "gamekit/figures/column_sum.h"
#include "ui/place.h"

static constexpr float kRuleHeight = 20, kFontSize = 180;
static constexpr float kTensX = 200, kOnesX = 313, kBlocksX = 440;

static std::string findMathSymbolFromEquation(const std::string& text)
{
    // The first of these signs that occurs anywhere wins; a text with none of them counts as a
    // division.
    for (const char* sign : {"+", "-", "*"})
        if (text.find(sign) != text.npos) return sign;
    return "÷";
}

static std::vector<int> getOperands(const std::string& text)
{
    std::vector<int> numbers = PracticeSubview::getNumbers(text, "+-*/,");
    // Pads with 0 or cuts, so that callers can read two entries whatever the text held: "23" gives
    // 23 and 0.
    numbers.resize(2);
    return numbers;
}

void PracticeSubviewRightImage::displayRightImage(const std::string& text)
{
    constexpr float kLineGap = 70;
    float rodHeight = Sprite::create(getArt("practiceQuiz_tens.png"))->getContentSize().height;
    // Heights run downwards from 0, the top of the first line. With rods 200 high, the second line
    // starts at -270.
    float secondTop = -rodHeight - kLineGap;
    std::vector<int> numbers = getOperands(text);
    addLine(numbers[0], 0);
    addLine(numbers[1], secondTop);
    place(this, createText(findMathSymbolFromEquation(text), kFontSize), {60, secondTop - rodHeight / 2});
    // The rule comes last because its length is taken from what is already drawn, plus 20.
    addAt(ColorLayer::create(kInk, {getDrawnBounds().maxX() + 20, kRuleHeight}), {0, secondTop - rodHeight - kLineGap});
}

void PracticeSubviewRightImage::addLine(int number, float top)
{
    float middle = top - Sprite::create(getArt("practiceQuiz_tens.png"))->getContentSize().height / 2;
    // A number below 10 gets no leading zero, while its ones are written even when they are 0.
    if (number >= 10) place(this, createText(std::to_string(number / 10), kFontSize), {kTensX, middle});
    place(this, createText(std::to_string(number % 10), kFontSize), {kOnesX, middle});

    // Gives back the block's box, from which the next block's corner is found.
    auto addBlock = [this](const char* picture, Vec2 corner) {
        return place(this, Sprite::create(getArt(picture)), corner, anchor::topLeft)->getBoundingBox();
    };
    Vec2 corner(kBlocksX, top);
    for (int rod = 0; rod < number / 10; ++rod) corner.x = addBlock("practiceQuiz_tens.png", corner).maxX() + 4;
    corner.x += 20;
    // Rods go side by side, but cubes hang below one another from the top of the line, 1 apart.
    for (int cube = 0; cube < number % 10; ++cube) corner.y = addBlock("practiceQuiz_ones.png", corner).minY() - 1;
}

void PracticeSubviewRightImage::displayVerticalOP(const std::string& text, float roomWidth)
{
    // Four columns, for the sign and three digits. A room 430 wide gives cells of 100 and steps of
    // 105.
    float cell = (roomWidth - 30) / 4, step = cell + 5;
    std::vector<int> numbers = getOperands(text);
    // Seen from the middle, the sign is 1.5 steps to the left and the ones 1.5 to the right. The
    // padding, 7 as "007", fills the columns between.
    auto* sum = HalvoGameCommon::ColumnSum::create(
        {formatText("%03d", numbers[0]), formatText("%03d", numbers[1])}, findMathSymbolFromEquation(text),
        {.write = [cell](const std::string& character) { return createText(character, cell); },
         .rule = ColorLayer::create(kInk, {roomWidth, kRuleHeight}),
         .ones = {1.5f * step, 0.75f * cell},
         .step = {step, cell + 10},
         .signX = -1.5f * step,
         .answerY = 0});
    // The sum has no size of its own; this gives it one, with room to work below the rule.
    auto* extent = Node::create();
    extent->setContentSize({roomWidth, 4 * cell});
    // With cells of 100 this reaches from 150 below the answer's line to 250 above it.
    addAt(extent, {-roomWidth / 2, -1.5f * cell});
    addChild(sum);
}
