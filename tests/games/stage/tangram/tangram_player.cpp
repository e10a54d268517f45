#include "games/stage/tangram/tangram_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Tangram
{

struct TangramPlayer : PlayerOf<TangramScene> {
    bool isReady() const override
    {
        Tangram_stage* stage = scene->getStage();
        return Player::isReady() && stage && stage->isPlaying() && stage->findFreePiece();
    }

    void move() override
    {
        Tangram_piece* piece = scene->getStage()->findFreePiece();
        Tangram_slot* slot = scene->getStage()->findFreeSlot(piece);
        if (!piece->isSelected())
            tap(getMiddle(piece));
        else if (!Tangram_stage::fits(slot, piece))
            tap(piece->getButtonWorldPosition());
        else
            drag(getMiddle(piece), getMiddle(slot));
        wait(0.25f);
    }

    bool moveWrong() override
    {
        Tangram_piece* piece = scene->getStage()->findFreePiece();
        Tangram_slot* slot = scene->getStage()->findFreeSlot(piece);
        drag(getMiddle(piece), getMiddle(slot) + Vec2(0, 170));
        awaitVerdict();
        return true;
    }
};

static const Plays<TangramPlayer> tangram;

} // namespace HalvoGameCommon::Tangram
