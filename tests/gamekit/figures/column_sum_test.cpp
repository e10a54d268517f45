/*
 * Lays out a written sum and its answer and checks where the characters end up in world space.
 */
#include "gamekit/figures/column_sum.h"

#include "tests/ui/screen.h"

using namespace HalvoGameCommon;
using ColumnSumTest = Screen;

TEST_F(ColumnSumTest, OnesStandUnderOnes)
{
    std::map<std::string, Node*> written;
    // Nodes are kept by character, so the digits used here must all differ.
    auto write = [&](const std::string& character) { return written[character] = Node::create(); };
    auto* sum = ColumnSum::create({"45", "7"}, "x",
                                  {.write = write,
                                   .rule = ColorLayer::create(Color::black, {920, 20}),
                                   .ones = {260, 140},
                                   .step = {100, 200},
                                   .signX = -140,
                                   .answerY = -120});
    sum->addAnswer("310", write);
    // Digits run left from the ones at x 260 in steps of 100: the 3 of "310" is two steps away, at
    // 60. The upper number stands one step of 200 higher, and the sign "x" is written as "×".
    const std::pair<const char*, Vec2> places[] = {{"4", {160, 340}},  {"5", {260, 340}}, {"7", {260, 140}},
                                                   {"×", {-140, 140}}, {"3", {60, -120}}, {"0", {260, -120}}};
    for (auto [character, place] : places)
        EXPECT_EQ(written.at(character)->convertToWorldSpace({}), place) << character;
}
