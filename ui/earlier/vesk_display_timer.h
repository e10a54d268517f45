#pragma once

#include "engine/scene/node.h"

class VeskLabel;

// Shows hours, minutes and seconds, and counts them down.
class VeskDisplayTimer : public Node
{
public:
    static VeskDisplayTimer* create();
    bool init() override;

    void setTimer(double seconds);
    double getCurrentTime() const { return currentTime_; }
    void start(float interval); // each time, a second less
    void stop();                // shows 00:00:00

    using Node::update;
    void update(double seconds); // only shows it

private:
    VeskLabel* label_ = nullptr;
    double currentTime_ = 0;
};
