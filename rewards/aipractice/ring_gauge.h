#pragma once

#include "engine/engine.h"

// The rings of a basic practice as segments of a bar, with "7/15" above it. Beyond the full
// gauge a second lap begins in green.
class RingGauge : public Node
{
public:
    static RingGauge* create(int rings) { return make<RingGauge>(rings); }
    using Node::init;
    bool init(int rings);

    void setRings(int rings);

private:
    void addLap(Node* bar, const std::string& color, int segments);
};
