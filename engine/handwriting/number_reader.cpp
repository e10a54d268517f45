#include "engine/handwriting/number_reader.h"

#include <algorithm>

#include "engine/handwriting/digit_reader.h"

namespace engine
{

namespace
{
constexpr size_t kMostDigits = 4;

struct Reading {
    std::string text;
    float confidence = 0;
};

Rect getBounds(const std::vector<Stroke>& strokes)
{
    Rect all;
    bool first = true;
    for (const Stroke& stroke : strokes)
        for (Vec2 point : stroke) {
            all = first ? Rect(point, {}) : all.unite(Rect(point, {}));
            first = false;
        }
    return all;
}

// The next digit stands beside the last, not above it or in it: 1 to 0.
float getStandingBeside(const std::vector<Stroke>& digit, const std::vector<Stroke>& next)
{
    Rect left = getBounds(digit), right = getBounds(next);
    float height = std::max(left.size.height, right.size.height);
    return height > 0 ? std::clamp((right.midX() - left.midX()) / height / 0.2f, 0.f, 1.f) : 0;
}

// One character a box; nothing when a box holds no digit.
Reading readBoxes(const DigitReader& reader, const std::vector<std::vector<Stroke>>& boxes)
{
    Reading reading{"", 1};
    for (const auto& box : boxes) {
        auto [digit, confidence] = reader.read(box);
        if (digit < 0) return {};
        reading.text += char('0' + digit);
        reading.confidence *= confidence;
    }
    if (boxes.size() == 2) reading.confidence *= getStandingBeside(boxes[0], boxes[1]);
    // What belongs to another digit often looks like a 1.
    for (char character : reading.text)
        if (character == '1') reading.confidence *= 0.8333333f;
    if (reading.text.front() == '7') reading.confidence *= 1.5f;
    return reading;
}

void replaceLast(std::string& text, const std::string& by)
{
    if (!text.empty()) text.pop_back();
    text += by;
}
} // namespace

NumberReading readNumber(const DigitReader& reader, const std::vector<Stroke>& strokes, const NumberReading& before)
{
    auto part = [&](int from, int to) { return std::vector<Stroke>(strokes.begin() + from, strokes.begin() + to); };
    int count = int(strokes.size()), old = std::min(before.strokeCount, count);
    NumberReading now = before;
    now.strokeCount = count;

    if (now.digitStarts.empty()) {
        now.text = readBoxes(reader, {strokes}).text;
        now.digitStarts = {0};
        return now;
    }

    int start = std::min(now.digitStarts.back(), old);
    Reading same = readBoxes(reader, {part(start, count)}), added, shared;
    if (now.text.size() < kMostDigits) {
        added = readBoxes(reader, {part(start, old), part(old, count)});
        if (start < old - 1) shared = readBoxes(reader, {part(start, old - 1), part(old - 1, count)});
    }

    if (shared.confidence > std::max(same.confidence, added.confidence)) {
        replaceLast(now.text, shared.text);
        now.digitStarts.push_back(old - 1);
    } else if (added.confidence > same.confidence) {
        replaceLast(now.text, added.text);
        now.digitStarts.push_back(old);
    } else if (!same.text.empty()) {
        replaceLast(now.text, same.text);
    } // else unreadable so far: the number stays as it was
    return now;
}

} // namespace engine
