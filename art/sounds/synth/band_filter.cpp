#include "art/sounds/synth/band_filter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "art/sounds/core/signal.h"

namespace art::sound
{

void BandFilter::tune(double hertz, double sharpness)
{
    g_ = std::tan(std::numbers::pi * std::min(hertz, 0.45 * kRate) / kRate);
    damping_ = 1 / sharpness;
}

// A state variable filter with trapezoidal integrators, which stay stable when retuned at each sample.
double BandFilter::pass(double sample)
{
    double band = (first_ + g_ * (sample - second_)) / (1 + g_ * (g_ + damping_));
    double low = second_ + g_ * band;
    first_ = 2 * band - first_;
    second_ = 2 * low - second_;
    return band * damping_;
}

} // namespace art::sound
