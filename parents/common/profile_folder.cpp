/*
 * Gives a card a hidden delete button at its top left corner, and shows it together with an
 * endless wobble.
 */
#include "parents/common/profile_folder.h"

#include "parents/common/looks.h"

using namespace parents;

void ProfileFolder::addDeleteButton()
{
    deleteButton_ = place(this, createImageButton("delete", "menu_ui/parents_icon_del.png", relayTo(deleteCallback)),
                          {0, getContentSize().height});
    deleteButton_->setVisible(false);
}

void ProfileFolder::showDeleteButton(bool shown)
{
    constexpr int kWobble = 1;
    deleteButton_->setVisible(shown);
    // The old wobble is stopped before the angle is reset, so repeated calls don't stack actions
    // or leave the card tilted.
    stopActionByTag(kWobble);
    setRotation(0);
    if (!shown) return;

    float seconds = randomFloat(0.04f, 0.045f), degrees = randomFloat(1.003f, 1.006f);
    // The middle swing covers twice the angle, so it gets twice the time.
    auto* wobble = act::repeatForever(act::sequence(
        {act::rotateTo(seconds, degrees), act::rotateTo(2 * seconds, -degrees), act::rotateTo(seconds, degrees)}));
    wobble->setTag(kWobble);
    runAction(wobble);
}
