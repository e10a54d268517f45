/*
 * Builds a stage button in two steps: init fixes number, name and size but leaves the icon empty,
 * and setCurrentStage then fills it. Calling setCurrentStage again rebuilds the look from scratch.
 */
#include "thinking/popups/thinking_game_info_popup_stage_icon.h"

#include "thinking/thinking_art.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

using namespace Thinking;

bool ThinkingGameInfoPopupStageIcon::init(int number)
{
    if (!Widget::init()) return false;
    number_ = number;
    setName("stage" + std::to_string(number));
    setContentSize(kSize);
    return true;
}

void ThinkingGameInfoPopupStageIcon::setCurrentStage(int current)
{
    // With a current stage of 4, icon 3 shows as played, 4 glows, and 5 is locked and takes no
    // touch.
    bool isCurrent = number_ == current, isLocked = number_ > current;
    removeAllChildren();
    setTouchEnabled(!isLocked);
    if (isCurrent) {
        Skeleton* light = place(this, createSkeleton("stage_button", "stage_button"), getMiddle(this));
        light->setAnimation(0, "active", true);
    } else {
        place(this, createPicture(isLocked ? "popup_play_disabled" : "popup_play_normal"), getMiddle(this));
    }
    Color ink = isLocked ? Color(255, 255, 255, 153) : Color::white;
    place(this, createLineLabel(std::to_string(number_), isCurrent ? 72 : 64, ink), getMiddle(this));
}
