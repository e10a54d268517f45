#pragma once

#include <vector>

#include "art/sounds/synth/instrument.h"

namespace art::sound
{

// Something hit or plucked: each of its partials rings out by itself.
class Struck : public Instrument
{
public:
    struct Partial {
        double ratio, level;
        double ring; // seconds until it has faded by 60 dB, at middle A
    };

    Struck(std::vector<Partial> partials, double attack, double knock)
        : partials_(std::move(partials)), attack_(attack), knock_(knock)
    {
    }

private:
    Signal sound(const Tone& tone) const override;
    std::vector<Partial> partials_;
    double attack_; // seconds: a soft mallet takes longer
    double knock_;  // how much the mallet itself is heard
};

} // namespace art::sound
