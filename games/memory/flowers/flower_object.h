#pragma once

#include "engine/animation/skeleton.h"
#include "games/memory/flowers/bed_object.h"
#include "games/memory/flowers/flowers_problems.h"

namespace HalvoGameCommon::Flowers
{

// A flower, a jewel or a bug.
class FlowerObject : public BedObject
{
public:
    bool init(const ObjectInfo& info);

    void lightUp() override;
    void onStart() override;
    void onTouch() override;
    void onSuccess() override;

private:
    void press(float hold, int opacityAfter);
    void shakeLater();

    ObjectInfo info_;
    Skeleton* animation_ = nullptr;
};

} // namespace HalvoGameCommon::Flowers
