#include "games/stage/tally_division/tally.h"

namespace HalvoGameCommon::TallyDivision
{

bool Tally::init()
{
    setContentSize({kSide, kSide});
    createSpine("dg_ch_basic.json", kAtlas);
    skeletonNode->setPosition(kSide / 2, 0);
    setShadow(true);
    show_anim_basic(true);
    return true;
}

void Tally::show_anim_basic(bool randomStart)
{
    show_anim_onFinished("basic_" + std::to_string(randomInt(1, 3)), [this] { show_anim_basic(false); });
    Skeleton::Entry* idle = skeletonNode->getCurrent(0);
    if (randomStart) idle->time = idle->end * randomFloat();
}

void Tally::setShadow(bool shown)
{
    skeletonNode->setSkin(shown ? "shadow_b" : "shadow_a");
    skeletonNode->setToSetupPose();
}

} // namespace HalvoGameCommon::TallyDivision
