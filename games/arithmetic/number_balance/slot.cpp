#include "games/arithmetic/number_balance/slot.h"

#include "gamekit/halvo_game_scene.h"
#include "games/arithmetic/number_balance/box.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

bool Slot::init()
{
    EditorFigure::init(getSetting("animationPath") + "weight_unknown.csb");
    loop("waiting");
    return true;
}

void Slot::hold(Box* box)
{
    if (Slot* old = std::exchange(box->slot, this)) {
        old->box_ = nullptr;
        old->showWaiting(true);
    }
    box_ = box;
    showWaiting(false);
}

void Slot::showWaiting(bool waits)
{
    setVisible(waits && !box_ && !isInTray);
}

Rect Slot::getArea() const
{
    Size size = getPart("sprite")->getContentSize();
    return {getPosition() - Vec2(size) / 2, size};
}

} // namespace HalvoGameCommon::RazozaridIvuvevuve
