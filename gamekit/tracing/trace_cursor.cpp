/*
 * Draws the cursor from the position, velocity and picked state that the tracing field writes;
 * update applies them each frame. While popIn runs, scaleLocked keeps update from overwriting the
 * growing scale.
 */
#include "gamekit/tracing/trace_cursor.h"

#include "gamekit/tracing/trace_field_depot.h"

namespace HalvoGameCommon
{

TraceCursor* TraceCursor::create()
{
    return createWithFilename(TraceFieldDepot::cursorFilename());
}

bool TraceCursor::init(const std::string& file)
{
    if (!Files::getInstance()->exists(file)) return false;
    setTexture(file);
    setName("cursor");
    return true;
}

void TraceCursor::popIn()
{
    if (Node* effect = getChildByName("Effect")) {
        effect->setOpacity(255);
        effect->setScale(0);
        effect->runAction(act::spawn({act::scaleTo(0.3f, 1.7f), act::fadeOut(0.35f)}));
    }
    setScale(0);
    scaleLocked = true;
    constexpr int kPop = 1;
    // A second call during the pop leaves the running action and its unlocking in place.
    if (getActionByTag(kPop)) return;
    runAction(act::sequence({act::scaleTo(0.3f, 1), act::call([this] { scaleLocked = false; })}))->setTag(kPop);
}

void TraceCursor::onEnter()
{
    Sprite::onEnter();
    scheduleUpdate();
}

void TraceCursor::onExit()
{
    unscheduleUpdate();
    Sprite::onExit();
}

void TraceCursor::update(float)
{
    if (velocity.length() < 1e-9f) return setVisible(false);
    setPosition(position);
    if (!scaleLocked) setScale(picked ? pickedScale : normalScale);
    float heading = degrees(velocity.angle());
    setRotation(-heading);
    // A heading of 90 turns the cursor by -90 and each child by 90, which adds up to 0.
    for (auto& child : getChildren()) child->setRotation(heading);
}

} // namespace HalvoGameCommon
