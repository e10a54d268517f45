#pragma once

#include <mutex>
#include <string>

#include "art/sounds/core/signal.h"

namespace art::sound
{

struct Tone {
    double hertz = 440;
    double toHertz = 440; // another pitch at the end: the tone slides
    double length = 0;    // seconds until it is let go; 0 is as long as the instrument likes
    unsigned seed = 1;    // for what is random in it
};

class Instrument
{
public:
    virtual ~Instrument() = default;
    Signal play(const Tone& tone) const; // all instruments are equally loud at middle A

private:
    virtual Signal sound(const Tone& tone) const = 0;

    mutable std::once_flag balanced_;
    mutable double level_ = 1;
};

// None when no instrument has the name.
const Instrument* findInstrument(const std::string& name);
std::string instrumentNames();

} // namespace art::sound
