#include "games/drills/light_it_up/block_row.h"
#include "games/drills/light_it_up/light_it_up_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::LightItUp
{

struct LightItUpPlayer : PlayerOf<LightItUpScene> {
    void carry(LightItUpObject* bar, Vec2 position)
    {
        drag(getMiddle(bar), scene->getRow()->convertToWorldSpace(position + bar->getGrip()));
        wait(0.2f);
    }
    void move() override
    {
        if (!scene->isOpen()) return;
        const Problem& problem = scene->getProblem();
        BlockRow* row = scene->getRow();
        if (row->getValue() == problem.target) {
            tap("#check");
            awaitVerdict();
        } else if (problem.adds()) {
            carry(row->getCandidate(problem.getRequired()), row->getEnd());
        } else if (row->getValue() > problem.target) {
            carry(row->getLastInRow(), {900, -500});
        } else {
            carry(row->getLastTakenOff(), row->getEnd());
        }
    }
    bool moveWrong() override
    {
        if (scene->getLevel() == 0) return false;
        tap("#check");
        return true;
    }
};

static const Plays<LightItUpPlayer> lightItUp;

} // namespace HalvoGameCommon::LightItUp
