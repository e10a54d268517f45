#include "games/stage/hungry_caterpillar/hungry_caterpillar_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::HungryCaterpillar
{

struct HungryCaterpillarPlayer : PlayerOf<HungryCaterpillarScene> {
    bool isReady() const override { return Player::isReady() && scene->getStage() && scene->getStage()->isOpen(); }

    // Fills the row from the head end.
    void move() override
    {
        LarvaRow* row = scene->getStage()->getRow();
        auto misplaced = row->getMisplaced();
        LarvaPart *part = std::ranges::min(misplaced, {}, &LarvaPart::getIndex), *holder = misplaced[0];
        Vec2 slot(holder->slotPosition.x + (holder->getWidth() - part->getWidth()) / 2, part->slotPosition.y);
        press(part);
        moveTo(row->convertToWorldSpace(slot), 0.4f);
        wait(0.3f);
        release();
        wait(0.4f);
    }

    // A part is pulled out of the row and comes down where it was.
    bool moveWrong() override
    {
        Vec2 from = getMiddle(scene->getStage()->getRow()->getMisplaced()[0]);
        drag(from, from + Vec2(0, 400));
        return true;
    }
};

static const Plays<HungryCaterpillarPlayer> hungryCaterpillar;

} // namespace HalvoGameCommon::HungryCaterpillar
