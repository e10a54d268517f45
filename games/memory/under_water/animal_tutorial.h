#pragma once

#include "games/memory/under_water/sea.h"

namespace HalvoGameCommon::UnderWater
{

// Shows both animals, marks the one to be tapped and taps it. Then it goes.
class AnimalTutorial : public Node
{
public:
    bool init(const Sea* sea, const AnimalRun& run, std::function<void()> done);

private:
    void singleOut();
    void tapAnimal();
    void hideTutorial();

    std::function<void()> done_;
    Skeleton *go_ = nullptr, *noGo_ = nullptr, *hand_ = nullptr, *mark_ = nullptr;
};

} // namespace HalvoGameCommon::UnderWater
