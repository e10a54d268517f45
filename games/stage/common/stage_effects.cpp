/*
 * Gathers small helpers for building nodes, playing sounds and running timed moves. The timers all
 * pass through replaceAction(), which allows one action for each tag on a node, whereas the fades
 * run untagged and add up when called repeatedly. The two functions that return an action leave it
 * to the caller to run it.
 */
#include "games/stage/common/stage_effects.h"

#include "audio/halvo_game_sound_manager.h"
#include "engine/drawing/image.h"
#include "engine/widgets/button.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_game_label.h"

namespace HalvoGameCommon::StageKit
{

std::string getImagePath_ui(const std::string& name)
{
    return getImagePath("ui/" + name);
}

std::string getImagePath_spine(const std::string& name)
{
    return getImagePath("spine/" + name);
}

// --- Nodes

Sprite* addPicture(Node* parent, const std::string& name, Vec2 position, Vec2 point, int z)
{
    return place(parent, Sprite::create(getImagePath_ui(name)), position, point, z);
}

Node* addGroup(Node* parent, Size size, Vec2 position, Vec2 point, int z)
{
    auto* group = Node::create();
    group->setContentSize(size);
    // Without this, fading the group would leave its children as they are.
    group->setCascadeOpacity(true);
    return place(parent, group, position, point, z);
}

Label* createGameLabel(const std::string& text, float fontSize, Color color)
{
    return HalvoGameLabel::create(text, fontSize, ParamManager::getInstance()->fontPath, color);
}

Button* createTextButton(const std::string& title, float fontSize, std::function<void()> tapped)
{
    auto* button = Button::create();
    button->setTitleText(title);
    button->setTitleFontSize(fontSize);
    // Called without a check, so `tapped` must not be empty.
    button->setClickListener([tapped = std::move(tapped)](Widget*) { tapped(); });
    return button;
}

Vec2 convertPoint(const Node* node, Vec2 ownPoint, const Node* other)
{
    // Goes by way of world space, so the two nodes need no common parent but must both be where
    // they will be shown.
    return other->convertToNodeSpace(node->convertToWorldSpace(ownPoint));
}

bool isSolidAt(const Sprite* sprite, const Image* picture, Vec2 worldPoint)
{
    constexpr int kAlmostOpaque = 200;
    Size size = sprite->getContentSize();
    Vec2 point = sprite->convertToNodeSpace(worldPoint);
    if (!picture || !Rect({}, size).contains(point)) return false;
    // Shares of the size, not pixels, let picture and sprite differ in resolution. The picture's
    // rows count from the top, the node's y from the bottom: point (50, 25) of a 200 x 100 sprite
    // gives 0.25 and 0.75, which is pixel (100, 150) of a 400 x 200 picture.
    float across = point.x / size.width, down = 1 - point.y / size.height;
    // The pixels are read from the unflipped picture, so a flipped sprite needs its shares
    // mirrored.
    if (sprite->isFlippedX()) across = 1 - across;
    if (sprite->isFlippedY()) down = 1 - down;
    return picture->getAlpha(int(across * float(picture->getWidth())), int(down * float(picture->getHeight()))) >
           kAlmostOpaque;
}

// --- Sounds

int startEffect(const std::string& name, bool loop, std::function<void()> done)
{
    HalvoGameSoundManager::Callback ended;
    // An empty `done` stays an empty callback; wrapped, it would look set and fail when called.
    if (done) ended = [done = std::move(done)](int, const std::string&) { done(); };
    return HalvoGameSoundManager::getInstance()->playEffectSound(getEffectPath(name), loop, 1, 1, std::move(ended));
}

void stopEffect(int& id)
{
    // A negative id means that nothing plays. As the id is reset below, stopping twice does no
    // harm.
    if (id >= 0) HalvoGameSoundManager::getInstance()->stopEffectSound(id);
    id = HalvoGameSoundManager::kNone;
}

// --- Timers and moves

void replaceAction(Node* node, int tag, Action* action)
{
    // The old action goes first, since stopping by tag afterwards could hit the new one.
    node->stopActionByTag(tag);
    action->setTag(tag);
    node->runAction(action);
}

void restartTimer(Node* node, int tag, float seconds, std::function<void()> step)
{
    // Calling this again before the time is up starts the wait anew, and the earlier step never
    // runs.
    replaceAction(node, tag, act::sequence({act::delay(seconds), act::call(std::move(step))}));
}

void repeatEvery(Node* node, int tag, float seconds, std::function<void()> step)
{
    // The first step comes after one full interval, not at once.
    replaceAction(node, tag, act::repeatForever(act::sequence({act::delay(seconds), act::call(std::move(step))})));
}

void fadeAfter(Node* node, float delay, float seconds, int opacity)
{
    node->runAction(act::sequence({act::delay(delay), act::fadeTo(seconds, opacity)}));
}

void fadeAway(Node* node, float seconds)
{
    // Unless something else holds a reference, the node is destroyed at the end, so don't keep a
    // plain pointer to it.
    node->runAction(act::sequence({act::fadeOut(seconds), act::removeSelf()}));
}

Action* shakeSideways(float reach)
{
    // The moves add up to zero: a reach of 10 visits 10, -10, 10, -10 and 0. Cut short, the shake
    // leaves the node off its place.
    return act::sequence({act::moveBy(0.05f, {reach, 0}), act::moveBy(0.1f, {-2 * reach, 0}),
                          act::moveBy(0.1f, {2 * reach, 0}), act::moveBy(0.1f, {-2 * reach, 0}),
                          act::moveBy(0.05f, {reach, 0})});
}

Action* popBigger(float up, float down)
{
    // Ends at scale 1 whatever the scale was before, so it suits nodes that normally stand at 1.
    return act::sequence({act::scaleTo(up, 1.1f), act::scaleTo(down, 1)});
}

} // namespace HalvoGameCommon::StageKit
