#include "art/sounds/synth/band_filter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "art/sounds/core/signal.h"

namespace art::sound
{

void BandFilter::tune(double hertz, double sharpness)
{
    _g = std::tan(std::numbers::pi * std::min(hertz, 0.45 * kRate) / kRate);
    _damping = 1 / sharpness;
}

// A state variable filter with trapezoidal integrators, which stay stable when retuned at each sample.
double BandFilter::pass(double sample)
{
    double band = (_first + _g * (sample - _second)) / (1 + _g * (_g + _damping));
    double low = _second + _g * band;
    _first = 2 * band - _first;
    _second = 2 * low - _second;
    return band * _damping;
}

} // namespace art::sound
