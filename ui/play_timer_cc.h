#pragma once

#include <optional>

#include "engine/base/object.h"

// Measures how long a child plays, whatever happens to the device's clock. Begins to
// count with start().
class PlayTimerCC : public engine::Object
{
public:
    static PlayTimerCC* create();
    bool init() { return true; }

    void start(); // from zero
    void resume();
    double pause(); // the seconds counted so far
    double stop() { return pause(); }

private:
    double elapsedTime_ = 0;
    std::optional<double> startTime_; // none: doesn't count now
};
