/*
 * Draws a number as a node of block pictures, rods first and singles in columns after them. An
 * addition is drawn as a subtraction of nothing, and a number outside 1 to 999 gives an empty
 * node.
 */
#include "aipractice/quiz/base_ten_blocks.h"

#include "aipractice/quiz/quiz_art.h"
#include "ui/place.h"

namespace AIPracticeQuiz
{

static constexpr float kBlock = 40, kGap = 24, kHeight = 274, kRowStep = 59;
static constexpr int kInAColumn = 5;
static constexpr int kMost = 999; // more would neither fit nor help

Node* createAdditionBlock(int number, BlockColor color)
{
    return createSubtractionBlock(number, 0, color);
}

Node* createSubtractionBlock(int minuend, int subtrahend, BlockColor color)
{
    Node* picture = Node::create();
    if (minuend < 1 || minuend > kMost) return picture;
    // Only what remains is drawn in rods. For 32 - 15, the remaining 17 gives 1 rod and 32 - 10 =
    // 22 singles, of which the last 15 are crossed out and 7 stay plain.
    int taken = std::clamp(subtrahend, 0, minuend), rods = (minuend - taken) / 10, ones = minuend - 10 * rods;

    float width = 0;
    auto add = [&](const std::string& kind, const std::string& ending, int column, int row) {
        std::string name = "img_block_" + kind + (color == BlockColor::orange ? "_orange" : "_red") + ending;
        Vec2 corner((kBlock + kGap) * float(column), kHeight - kRowStep * float(row));
        place(picture, Sprite::create(getPicture(name)), corner, anchor::topLeft)->setName(kind + ending);
        // Blocks are added from left to right, so the last one sets the width.
        width = corner.x + kBlock;
    };
    for (int i = 0; i < rods; ++i) add("ten", "", i, 0);
    for (int i = 0; i < ones; ++i) add("one", i < ones - taken ? "" : "_sub", rods + i / kInAColumn, i % kInAColumn);
    picture->setContentSize({width, kHeight});
    return picture;
}

} // namespace AIPracticeQuiz
