#include "games/arithmetic/eggs_for_sale/egg_tray.h"
#include "games/arithmetic/eggs_for_sale/redo_roz_ored_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::RedoRozOred
{

struct RedoRozOredPlayer : PlayerOf<RedoRozOredScene> {
    Vec2 findEgg(int row, int column) const
    {
        EggTray* tray = scene->getTray();
        return tray->getParent()->convertToWorldSpace(tray->getEggPosition(row, column));
    }
    void choose(Block block) { stroke({findEgg(0, 0), findEgg(block.rows - 1, block.columns - 1)}); }

    void move() override
    {
        if (!scene->isOpen()) return;
        choose(*scene->getProblem().findBlock());
        awaitVerdict();
    }
    bool moveWrong() override
    {
        waitUntil([&] { return scene->isOpen(); }, "the tray is in view");
        choose({2, 1});
        return true;
    }
};

static const Plays<RedoRozOredPlayer> redoRozOred;

} // namespace HalvoGameCommon::RedoRozOred
