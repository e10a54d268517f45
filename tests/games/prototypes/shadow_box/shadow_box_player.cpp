#include "games/prototypes/shadow_box/sb_scene.h"
#include "tools/play/player.h"

namespace ShadowBox
{

struct ShadowBoxPlayer : PlayerOf<SBScene> {
    bool isReady() const override
    {
        return Player::isReady() && std::ranges::all_of(scene->getTableShapes(), [](Node* shape) {
                   return shape->getOpacity() == 255 && shape->getNumberOfRunningActions() == 0;
               });
    }
    void touch(SBShapeObject* shape)
    {
        tap(getMiddle(shape->getPicture()));
        wait(0.2f);
    }
    void confirm()
    {
        tap(scene->getConfirmButton());
        awaitVerdict();
    }
    void move() override
    {
        for (auto* shape : scene->getTableShapes())
            if (!shape->bar && !scene->hasShadow(shape)) return touch(shape);
        for (auto* shape : scene->getTableShapes())
            if (shape->bar && scene->hasShadow(shape)) return touch(shape);
        if (scene->getConfirmButton()->isEnabled()) confirm();
    }
    bool moveWrong() override
    {
        for (auto* shape : scene->getTableShapes())
            if (!scene->hasShadow(shape)) touch(shape);
        confirm();
        return true;
    }
};

static const Plays<ShadowBoxPlayer> shadowBox;

} // namespace ShadowBox
