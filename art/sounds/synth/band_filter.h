#pragma once

namespace art::sound
{

// Lets through what lies around one pitch, which may move while it sounds.
class BandFilter
{
public:
    void tune(double hertz, double sharpness);
    double pass(double sample);

private:
    double g_ = 0, damping_ = 1, first_ = 0, second_ = 0;
};

} // namespace art::sound
