#include "engine/handwriting/digit_reader.h"

#include <algorithm>

#include "engine/handwriting/digit_network.h"

namespace engine
{

const DigitReader& DigitReader::getInstance()
{
    static const DigitReader reader;
    return reader;
}

DigitReader::Result DigitReader::read(const std::vector<Stroke>& strokes) const
{
    constexpr float kLeastConfidence = 0.03f;
    auto shape = StrokeShape::of(strokes);
    if (!shape) return {};
    const DigitNetwork& network = DigitNetwork::getTaught();
    DigitNetwork::Shares shares = network.judge(network.see(*shape));
    auto best = std::max_element(shares.begin(), shares.begin() + DigitNetwork::kNoDigit);
    return *best < kLeastConfidence ? Result{} : Result{int(best - shares.begin()), *best};
}

} // namespace engine
