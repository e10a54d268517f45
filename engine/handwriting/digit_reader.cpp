#include "engine/handwriting/digit_reader.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/handwriting/digit_templates.h"
#include "engine/handwriting/example_pen.h"

namespace engine
{

const DigitReader& DigitReader::getInstance()
{
    static const DigitReader reader;
    return reader;
}

DigitReader::DigitReader()
{
    constexpr int kHands = 30;
    ExamplePen pen(1);
    for (const DigitTemplate& way : getDigitTemplates())
        for (int hand = 0; hand < kHands; ++hand)
            examples_.push_back({way.digit, StrokeShape::of(pen.draw(way.path)).value()});
}

DigitReader::Result DigitReader::read(const std::vector<Stroke>& strokes) const
{
    constexpr float kLeastConfidence = 0.05f;
    Result best = rank(strokes).front();
    return best.confidence < kLeastConfidence ? Result{} : best;
}

std::vector<DigitReader::Result> DigitReader::rank(const std::vector<Stroke>& strokes) const
{
    constexpr float kMirrored = 0.8f; // children also write digits the wrong way round

    std::vector<Stroke> mirrored = strokes;
    for (Stroke& stroke : mirrored)
        for (Vec2& point : stroke) point.x = -point.x;
    auto confidences = compare(strokes), others = compare(mirrored);

    std::vector<Result> results;
    for (int digit = 0; digit < 10; ++digit)
        results.push_back({digit, std::max(confidences[size_t(digit)], kMirrored * others[size_t(digit)])});
    std::ranges::stable_sort(results, std::greater(), &Result::confidence);
    return results;
}

std::array<float, 10> DigitReader::compare(std::span<const Stroke> strokes) const
{
    constexpr float kTolerance = 10; // the distance at which an example says little

    std::array<float, 10> confidences{};
    auto shape = StrokeShape::of(strokes);
    if (!shape) return confidences;
    std::array<float, 10> nearest;
    nearest.fill(std::numeric_limits<float>::max());
    for (const Example& example : examples_) {
        float& distance = nearest[size_t(example.digit)];
        distance = std::min(distance, shape->squaredDistance(example.shape));
    }
    for (size_t digit = 0; digit < 10; ++digit) confidences[digit] = std::exp(-nearest[digit] / kTolerance);
    return confidences;
}

} // namespace engine
