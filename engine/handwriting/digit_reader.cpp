#include "engine/handwriting/digit_reader.h"

#include <algorithm>
#include <utility>

#include "engine/handwriting/digit_network.h"

namespace engine
{

const DigitReader& DigitReader::getInstance()
{
    static const DigitReader reader;
    return reader;
}

// Leant by some of its height, and turned.
static std::vector<Stroke> tilt(std::vector<Stroke> strokes, float lean, float turn)
{
    for (Stroke& stroke : strokes)
        for (Vec2& point : stroke) point += Vec2(-(lean + turn) * point.y, turn * point.x);
    return strokes;
}

// As a reader tilts the head to make out a scrawl, and trusts what is seen most often.
DigitReader::Result DigitReader::read(const std::vector<Stroke>& strokes) const
{
    constexpr float kLeastConfidence = 0.03f, kLean = 0.25f, kTurn = 0.15f;
    constexpr std::pair<float, float> kLooks[] = {{0, 0}, {kLean, 0}, {-kLean, 0}, {0, kTurn}, {0, -kTurn}};
    const DigitNetwork& network = DigitNetwork::getTaught();
    DigitNetwork::Shares shares{};
    for (auto [lean, turn] : kLooks) {
        auto shape = StrokeShape::of(tilt(strokes, lean, turn));
        if (!shape) return {};
        DigitNetwork::Shares seen = network.judge(network.see(*shape));
        for (size_t i = 0; i < shares.size(); ++i) shares[i] += seen[i] / std::size(kLooks);
    }
    auto best = std::max_element(shares.begin(), shares.begin() + DigitNetwork::kNoDigit);
    return *best < kLeastConfidence ? Result{} : Result{int(best - shares.begin()), *best};
}

} // namespace engine
