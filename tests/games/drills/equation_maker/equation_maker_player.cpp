#include "games/drills/equation_maker/equation_maker_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::EquationMaker
{

struct EquationMakerPlayer : PlayerOf<EquationMakerScene> {
    // Over the first gap, and no other
    bool bringCard(bool right)
    {
        wait(0.6f);
        if (!scene->isOpen() || scene->getGaps().empty()) return false;
        auto gap = scene->getGaps().front();
        for (EquationMakerObject* card : scene->getPanel()) {
            if (!card->isLoose() || (card->getItem().value == gap.hint->getItem().value) != right) continue;
            Vec2 target = getMiddle(gap.slot);
            press(card);
            moveTo({target.x, getMiddle(card).y});
            moveTo(target);
            release();
            return true;
        }
        if (right) fail("no card fits the gap");
        return false;
    }
    void move() override { bringCard(true); }
    bool moveWrong() override { return bringCard(false); }
};

static const Plays<EquationMakerPlayer> equationMaker;

} // namespace HalvoGameCommon::EquationMaker
