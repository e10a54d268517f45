#include "engine/handwriting/number_reader.h"

#include <algorithm>

#include "engine/handwriting/digit_reader.h"

namespace engine
{

namespace
{
using Strokes = std::vector<Stroke>;

// The next digit stands beside the last, not above it or in it: 1 to 0.
float getStandingBeside(const Strokes& digit, const Strokes& next)
{
    constexpr float kLineWidth = 0.1f; // of the height
    constexpr float kApart = 0.9f;     // at 1 they just touch
    Rect left = getBounds(digit), right = getBounds(next);
    float room = (left.size.width + right.size.width) / 2 + kLineWidth * std::max(left.size.height, right.size.height);
    float share = room > 0 ? std::clamp((right.midX() - left.midX()) / room / kApart, 0.f, 1.f) : 0;
    return share * share;
}

// The best reading of the strokes from the left up to one of them.
struct Reading {
    std::string text;
    float confidence = 0;
    Strokes lastDigit;
};
} // namespace

std::string readNumber(const DigitReader& reader, Strokes strokes)
{
    constexpr size_t kMostStrokesOfADigit = 5;
    constexpr float kWidest = 2.2f;    // of a digit's height
    constexpr float kStray = 0.05f;    // for a stroke passed over, less than for a clumsy digit
    constexpr float kOne = 0.8333333f; // a part of another digit often looks like a 1

    std::erase_if(strokes, [](const Stroke& stroke) { return stroke.empty(); });
    std::ranges::stable_sort(strokes, {}, [](const Stroke& stroke) { return getBounds({&stroke, 1}).midX(); });

    std::vector<Reading> readings(strokes.size() + 1);
    readings[0].confidence = 1;
    for (size_t end = 1; end <= strokes.size(); ++end) {
        Reading& best = readings[end] = readings[end - 1];
        best.confidence *= kStray;
        for (size_t start = end - std::min(end, kMostStrokesOfADigit); start < end; ++start) {
            const Reading& before = readings[start];
            Strokes part(strokes.begin() + std::ptrdiff_t(start), strokes.begin() + std::ptrdiff_t(end));
            Size size = getBounds(part).size;
            auto [digit, confidence] = reader.read(part);
            if (digit < 0 || size.width > kWidest * size.height) continue;
            confidence *= before.confidence;
            if (digit == 1) confidence *= kOne;
            if (!before.lastDigit.empty()) confidence *= getStandingBeside(before.lastDigit, part);
            if (confidence > best.confidence) best = {before.text + char('0' + digit), confidence, part};
        }
    }
    return readings.back().text;
}

} // namespace engine
