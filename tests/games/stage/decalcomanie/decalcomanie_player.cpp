#include "games/stage/decalcomanie/decalcomanie_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Decalcomanie
{

struct DecalcomaniePlayer : PlayerOf<DecalcomanieScene> {
    bool isReady() const override { return Player::isReady() && scene->getStage()->isOpen(); }

    void move() override
    {
        for (Decalcomanie_block* block : scene->getStage()->getAnswerBlocks())
            if (!scene->getStage()->isRight(block)) return paint(block);
        tap("#confirmButton");
    }

    bool moveWrong() override
    {
        paint(scene->getStage()->getAnswerBlocks().back());
        tap("#confirmButton");
        return true;
    }

    // The middle of a hexagon that the board's edge cuts isn't on it.
    void paint(Decalcomanie_block* block)
    {
        constexpr float kAside = 40;
        for (Vec2 aside : {Vec2(), Vec2(kAside, 0), Vec2(-kAside, 0)})
            if (Vec2 point = getMiddle(block) + aside;
                block->isTouched(point - Vec2(8, 0)) && block->isTouched(point + Vec2(8, 0)))
                return tap(point);
        fail("a cell can't be touched");
    }
};

static const Plays<DecalcomaniePlayer> decalcomanie;

} // namespace HalvoGameCommon::Decalcomanie
