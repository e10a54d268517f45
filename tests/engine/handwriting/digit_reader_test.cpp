#include "engine/handwriting/digit_reader.h"

#include <algorithm>
#include <future>

#include <gtest/gtest.h>

#include "tests/engine/handwriting/other_hand.h"

using engine::DigitReader;
using engine::Stroke;

static const DigitReader& reader()
{
    return DigitReader::getInstance();
}

TEST(DigitReader, ReadsHandsItHasNotLearntFrom)
{
    constexpr int kHands = 200;
    for (int digit = 0; digit < 10; ++digit) {
        int right = 0;
        for (unsigned hand = 0; hand < kHands; ++hand)
            right += reader().read(OtherHand(hand).write(digit)).digit == digit;
        EXPECT_GE(right, kHands * 97 / 100) << digit;
        RecordProperty("digit" + std::to_string(digit), right);
    }
}

TEST(DigitReader, ReadsDigitsWithFlourishes)
{
    constexpr int kHands = 200;
    int right = 0;
    for (int digit = 0; digit < 10; ++digit)
        for (unsigned hand = 0; hand < kHands; ++hand)
            right += reader().read(OtherHand(hand, true).write(digit)).digit == digit;
    EXPECT_GE(right, kHands * 10 * 95 / 100);
}

TEST(DigitReader, LooksAtTheShapeAndNotAtThePen)
{
    for (int digit = 0; digit < 10; ++digit) {
        auto strokes = OtherHand(unsigned(digit)).write(digit);
        auto expected = reader().read(strokes);

        // Last stroke first, each from its end, in two pieces, elsewhere and smaller.
        std::vector<Stroke> other;
        for (Stroke stroke : strokes) {
            for (engine::Vec2& point : stroke) point = point / 3 + engine::Vec2(500, 70);
            std::reverse(stroke.begin(), stroke.end());
            auto middle = stroke.begin() + std::ptrdiff_t(stroke.size() / 2);
            other.insert(other.begin(), Stroke(stroke.begin(), middle + 1));
            other.insert(other.begin(), Stroke(middle, stroke.end()));
        }
        auto read = reader().read(other);
        EXPECT_EQ(read.digit, expected.digit) << digit;
        EXPECT_NEAR(read.confidence, expected.confidence, 0.12f) << digit;
    }
}

TEST(DigitReader, ReadsDigitsWrittenTheWrongWayRound)
{
    constexpr int kHands = 50;
    for (int digit = 2; digit < 10; ++digit) {
        int right = 0;
        for (unsigned hand = 0; hand < kHands; ++hand) {
            auto strokes = OtherHand(hand).write(digit);
            for (Stroke& stroke : strokes)
                for (engine::Vec2& point : stroke) point.x = -point.x;
            right += reader().read(strokes).digit == digit;
        }
        EXPECT_GE(right, kHands * 9 / 10) << digit;
    }
}

TEST(DigitReader, ReadsDigitsAsClocksShowThem)
{
    const std::vector<Stroke> digits[] = {
        {{{0, 0}, {80, 0}, {80, 140}, {0, 140}, {0, 0}}},
        {{{0, 0}, {0, 140}}},
        {{{0, 0}, {80, 0}, {80, 70}, {0, 70}, {0, 140}, {80, 140}}},
        {{{0, 0}, {80, 0}, {80, 70}, {10, 70}, {80, 70}, {80, 140}, {0, 140}}},
        {{{0, 0}, {0, 70}, {80, 70}}, {{80, 0}, {80, 140}}},
        {{{80, 0}, {0, 0}, {0, 70}, {80, 70}, {80, 140}, {0, 140}}},
        {{{80, 0}, {0, 0}, {0, 140}, {80, 140}, {80, 70}, {0, 70}}},
        {{{0, 30}, {0, 0}, {80, 0}, {80, 140}}},
        {{{80, 0}, {0, 0}, {0, 140}, {80, 140}, {80, 0}}, {{0, 70}, {80, 70}}},
        {{{80, 70}, {0, 70}, {0, 0}, {80, 0}, {80, 140}}},
    };
    for (float width : {0.7f, 1.f, 1.5f})
        for (int digit = 0; digit < 10; ++digit) {
            auto strokes = digits[digit];
            for (Stroke& stroke : strokes)
                for (engine::Vec2& point : stroke) point.x *= width;
            EXPECT_EQ(reader().read(strokes).digit, digit) << width;
        }
}

TEST(DigitReader, IsUnsureAboutWhatIsNoDigit)
{
    struct Case {
        const char* name;
        std::vector<Stroke> strokes;
    };
    const Stroke bar{{0, 100}, {60, 103}, {120, 98}};
    const Case cases[] = {
        {"nothing", {}},
        {"an empty stroke", {{}}},
        {"a tap", {{{40, 40}}}},
        {"a level bar", {bar}},
        {"two bars", {bar, {{0, 40}, {115, 45}}}},
        {"the first stroke of a 4", {{{10, 0}, {5, 70}, {90, 72}}}},
        {"a cross", {bar, {{60, 40}, {60, 160}}}},
        {"a scribble", {{{0, 0}, {120, 20}, {5, 45}, {125, 60}, {0, 90}, {110, 130}, {60, 5}, {40, 135}, {100, 10}}}},
    };
    for (const Case& each : cases) EXPECT_LT(reader().read(each.strokes).confidence, 0.2f) << each.name;
    EXPECT_EQ(reader().read({bar}).digit, -1);
    EXPECT_GT(reader().read(OtherHand(3).write(3)).confidence, 0.4f);

    // What the network learns differs a little with the compiler and the processor, and so does the odd hand out.
    constexpr int kHands = 60;
    for (const char* number : {"37", "10", "42", "11"}) {
        int unsure = 0;
        for (unsigned hand = 0; hand < kHands; ++hand)
            unsure += reader().read(OtherHand(hand).write(number)).confidence < 0.2f;
        EXPECT_GE(unsure, kHands * 9 / 10) << number;
    }
}

TEST(DigitReader, ReadsOnSeveralThreadsAtOnce)
{
    std::vector<std::future<int>> wrong;
    for (int digit = 0; digit < 8; ++digit)
        wrong.push_back(std::async(std::launch::async, [digit] {
            auto strokes = OtherHand(7).write(digit);
            int others = 0;
            for (int i = 0; i < 200; ++i) others += reader().read(strokes).digit != digit;
            return others;
        }));
    for (auto& each : wrong) EXPECT_EQ(each.get(), 0);
}
