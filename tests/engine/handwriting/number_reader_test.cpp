#include "engine/handwriting/number_reader.h"

#include <gtest/gtest.h>

#include "engine/handwriting/digit_reader.h"
#include "tests/engine/handwriting/other_hand.h"

using engine::DigitReader;
using engine::NumberReading;
using engine::Stroke;

// Stroke by stroke, as a child writes.
static std::string readAlong(const std::vector<Stroke>& strokes)
{
    NumberReading reading;
    std::vector<Stroke> written;
    for (const Stroke& stroke : strokes) {
        written.push_back(stroke);
        reading = engine::readNumber(DigitReader::getInstance(), written, reading);
    }
    return reading.text;
}

static int countRight(const std::string& number, unsigned hands)
{
    int right = 0;
    for (unsigned hand = 0; hand < hands; ++hand) right += readAlong(OtherHand(hand).write(number)) == number;
    return right;
}

TEST(NumberReader, ReadsNumbersStrokeByStroke)
{
    for (const char* number : {"10", "11", "17", "71", "305", "42", "14", "88", "1000", "7575"})
        EXPECT_GE(countRight(number, 40), 37) << number;
}

TEST(NumberReader, ReadsTwoDigits)
{
    int right = 0;
    for (int number = 10; number < 100; ++number) right += countRight(std::to_string(number), 10);
    EXPECT_GE(right, 900 * 97 / 100);
}

TEST(NumberReader, KeepsADigitOfTwoStrokesTogether)
{
    const std::pair<const char*, std::vector<Stroke>> cases[] = {
        {"4", {{{30, 0}, {0, 80}, {95, 82}}, {{65, 30}, {62, 140}}}},
        {"5", {{{10, 0}, {8, 58}, {50, 52}, {85, 75}, {82, 118}, {45, 140}, {0, 130}}, {{10, 0}, {80, 2}}}},
        {"7", {{{0, 0}, {85, 2}, {55, 70}, {35, 140}}, {{20, 70}, {80, 68}}}},
    };
    for (const auto& [digit, strokes] : cases) EXPECT_EQ(readAlong(strokes), digit);
}

TEST(NumberReader, GrowsAndSettles)
{
    const auto& reader = DigitReader::getInstance();
    Stroke one{{100, 0}, {100, 140}}, angle{{180, 0}, {155, 80}, {250, 82}}, stem{{215, 30}, {215, 140}};

    auto reading = readNumber(reader, {one});
    EXPECT_EQ(reading.text, "1");
    reading = readNumber(reader, {one, angle}, reading);
    EXPECT_EQ(reading.text, "1"); // half a 4 isn't anything yet
    reading = readNumber(reader, {one, angle, stem}, reading);
    EXPECT_EQ(reading.text, "14");
    EXPECT_EQ(reading.digitStarts, (std::vector<int>{0, 1}));
    EXPECT_EQ(reading.strokeCount, 3);
}

TEST(NumberReader, TakesADigitWrittenInFrontOfTheFirst)
{
    const auto& reader = DigitReader::getInstance();
    std::vector<Stroke> two = OtherHand(2).write(2), both{{{-150, 0}, {-150, 300}}};
    auto reading = readNumber(reader, two);
    ASSERT_EQ(reading.text, "2");
    both.insert(both.end(), two.begin(), two.end());
    EXPECT_EQ(readNumber(reader, both, reading).text, "12");
}

TEST(NumberReader, HasFourDigitsAtMostAndNoneForATap)
{
    EXPECT_EQ(readAlong(OtherHand(5).write("10203")).size(), 4u);
    EXPECT_EQ(engine::readNumber(DigitReader::getInstance(), {}).text, "");
    EXPECT_EQ(engine::readNumber(DigitReader::getInstance(), {{}}).text, "");
}
