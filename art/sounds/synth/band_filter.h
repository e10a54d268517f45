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
    double _g = 0, _damping = 1, _first = 0, _second = 0;
};

} // namespace art::sound
