#include "engine/handwriting/digit_reader.h"

#include <algorithm>
#include <array>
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
    constexpr float kTolerance = 10; // the distance at which an example says little

    std::vector<Result> results(10);
    for (int digit = 0; digit < 10; ++digit) results[size_t(digit)].digit = digit;
    auto shape = StrokeShape::of(strokes);
    if (!shape) return results;

    std::array<float, 10> nearest;
    nearest.fill(std::numeric_limits<float>::max());
    for (const Example& example : examples_) {
        float& distance = nearest[size_t(example.digit)];
        distance = std::min(distance, shape->squaredDistance(example.shape));
    }
    for (Result& result : results) result.confidence = std::exp(-nearest[size_t(result.digit)] / kTolerance);
    std::stable_sort(results.begin(), results.end(),
                     [](const Result& a, const Result& b) { return a.confidence > b.confidence; });
    return results;
}

} // namespace engine
