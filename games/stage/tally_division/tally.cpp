#include "games/stage/tally_division/tally.h"

namespace HalvoGameCommon::TallyDivision
{

bool Tally::init()
{
    setContentSize({kSide, kSide});
    createSpine("dg_ch_basic.json", kAtlas);
    skeletonNode->setPosition(kSide / 2, 0);
    setShadow(true);
    showAnimBasic(true);
    return true;
}

void Tally::showAnimBasic(bool randomStart)
{
    show_anim_onFinished("basic_" + std::to_string(randomInt(1, 3)), [this] { showAnimBasic(false); });
    Skeleton::Entry* idle = skeletonNode->getCurrent(0);
    if (randomStart) idle->time = idle->end * randomFloat();
}

void Tally::setShadow(bool shown)
{
    skeletonNode->setSkin(shown ? "shadow_b" : "shadow_a");
    skeletonNode->setToSetupPose();
}

} // namespace HalvoGameCommon::TallyDivision
