#include "engine/handwriting/number_reader.h"

#include <algorithm>

#include <gtest/gtest.h>

#include "engine/handwriting/digit_reader.h"
#include "tests/engine/handwriting/other_hand.h"

using engine::Stroke;

static std::string read(const std::vector<Stroke>& strokes)
{
    return engine::readNumber(engine::DigitReader::getInstance(), strokes);
}

static int countRight(const std::string& number, unsigned hands, float gap = 0.25f)
{
    int right = 0;
    for (unsigned hand = 0; hand < hands; ++hand) right += read(OtherHand(hand).write(number, gap)) == number;
    return right;
}

TEST(NumberReader, ReadsNumbers)
{
    for (const char* number : {"10", "11", "17", "71", "305", "42", "14", "88", "1000", "7575"})
        EXPECT_GE(countRight(number, 40), 38) << number;
}

TEST(NumberReader, ReadsTwoDigits)
{
    int right = 0;
    for (int number = 10; number < 100; ++number) right += countRight(std::to_string(number), 10);
    EXPECT_GE(right, 900 * 98 / 100);
}

TEST(NumberReader, KeepsAOneApartFromWhatItNearlyTouches)
{
    for (const char* number : {"10", "13", "16", "18"}) EXPECT_GE(countRight(number, 100, 0.05f), 94) << number;
}

TEST(NumberReader, TakesStrokesInAnyOrder)
{
    int right = 0;
    for (int number = 10; number < 100; ++number) {
        auto strokes = OtherHand(unsigned(number)).write(std::to_string(number));
        std::reverse(strokes.begin(), strokes.end());
        right += read(strokes) == std::to_string(number);
    }
    EXPECT_GE(right, 88);
}

TEST(NumberReader, ForgivesAnUnsteadyPen)
{
    using Slip = void (*)(std::vector<Stroke>&);
    const std::pair<const char*, Slip> cases[] = {
        {"lifted on the way",
         [](std::vector<Stroke>& strokes) {
             Stroke& first = strokes[0];
             auto middle = first.begin() + std::ptrdiff_t(first.size() / 2);
             Stroke rest(middle, first.end());
             first.erase(middle, first.end());
             strokes.push_back(rest);
         }},
        {"drawn once more",
         [](std::vector<Stroke>& strokes) {
             strokes.push_back(strokes[0]);
             for (engine::Vec2& point : strokes.back()) point += engine::Vec2(6, -5);
         }},
    };
    for (auto& [name, slip] : cases) {
        int right = 0;
        for (int number = 10; number < 100; ++number) {
            auto strokes = OtherHand(unsigned(number)).write(std::to_string(number));
            slip(strokes);
            right += read(strokes) == std::to_string(number);
        }
        EXPECT_GE(right, 86) << name;
    }
}

TEST(NumberReader, KeepsADigitOfTwoStrokesTogether)
{
    const std::pair<const char*, std::vector<Stroke>> cases[] = {
        {"4", {{{30, 0}, {0, 80}, {95, 82}}, {{65, 30}, {62, 140}}}},
        {"5", {{{10, 0}, {8, 58}, {50, 52}, {85, 75}, {82, 118}, {45, 140}, {0, 130}}, {{10, 0}, {80, 2}}}},
        {"7", {{{0, 0}, {85, 2}, {55, 70}, {35, 140}}, {{20, 70}, {80, 68}}}},
    };
    for (const auto& [digit, strokes] : cases) EXPECT_EQ(read(strokes), digit);
}

TEST(NumberReader, ReadsLooseHands)
{
    const std::pair<const char*, std::vector<Stroke>> cases[] = {
        {"0", {{{80, 0}, {25, 10}, {0, 50}, {30, 92}, {100, 98}, {160, 70}, {165, 25}, {120, 2}, {70, 6}}}},
        {"2", {{{15, 5}, {55, 0}, {75, 25}, {60, 65}, {25, 85}, {2, 82}, {30, 100}, {70, 130}, {130, 135}}}},
        {"6", {{{62, 0}, {30, 35}, {5, 85}, {8, 125}, {40, 140}, {78, 125}, {85, 95}, {60, 85}, {42, 98}}}},
    };
    for (const auto& [digit, strokes] : cases) EXPECT_EQ(read(strokes), digit);
}

TEST(NumberReader, PassesOverWhatIsNoDigit)
{
    Stroke one{{100, 0}, {100, 140}}, angle{{180, 0}, {155, 80}, {250, 82}}, stem{{215, 30}, {215, 140}};
    Stroke bar{{300, 70}, {400, 71}}, tap;
    const std::pair<const char*, std::vector<Stroke>> cases[] = {
        {"", {}},
        {"", {tap}},
        {"", {bar}},
        {"", {angle}},
        {"1", {one, angle}},
        {"14", {one, angle, stem}},
        {"14", {one, tap, angle, stem, bar}},
    };
    for (const auto& [text, strokes] : cases) EXPECT_EQ(read(strokes), text);
}
