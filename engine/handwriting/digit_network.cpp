#include "engine/handwriting/digit_network.h"

#include <algorithm>
#include <cmath>

namespace engine
{

DigitNetwork::Hidden DigitNetwork::see(const StrokeShape& shape) const
{
    Hidden hidden = inBias;
    for (size_t i = 0; i < inWeights.size(); ++i)
        if (float amount = shape.amounts[i]; amount > 0)
            for (size_t unit = 0; unit < kHidden; ++unit) hidden[unit] += amount * inWeights[i][unit];
    for (float& unit : hidden) unit = std::max(unit, 0.f);
    return hidden;
}

DigitNetwork::Shares DigitNetwork::judge(const Hidden& hidden) const
{
    Shares shares = outBias;
    for (size_t unit = 0; unit < kHidden; ++unit)
        for (size_t answer = 0; answer < kAnswers; ++answer) shares[answer] += hidden[unit] * outWeights[unit][answer];
    float greatest = std::ranges::max(shares), sum = 0;
    for (float& share : shares) sum += share = std::exp(share - greatest);
    for (float& share : shares) share /= sum;
    return shares;
}

} // namespace engine
