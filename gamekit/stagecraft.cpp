/*
 * Wraps the engine calls that kit games repeat. Picture names go through getImagePath and captions
 * take their font from ParamManager, so callers pass neither a path nor a font. The easing helpers
 * only build an action; it runs once handed to runSteps or to a node.
 */
#include "gamekit/stagecraft.h"

#include "audio/halvo_game_sound_manager.h"
#include "engine/scene/one_finger_listener.h"
#include "gamekit/param_manager.h"

namespace HalvoGameCommon::Stagecraft
{

Sprite* addSprite(Node* parent, const std::string& name, Vec2 position, Vec2 point, int z)
{
    return place(parent, Sprite::create(getImagePath(name)), position, point, z);
}

NineSlice* createStretched(const std::string& name, Size size, Color tint)
{
    auto* picture = NineSlice::createCentered(getImagePath(name));
    picture->setContentSize(size);
    picture->setColor(tint);
    return picture;
}

HalvoGameLabel* createCaption(const std::string& keyOrText, float size, Color color, Size box, LabelConfig config)
{
    return HalvoGameLabel::create(keyOrText, size, ParamManager::getInstance()->fontPath, color, box, config);
}

void runSteps(Node* node, std::vector<Action*> steps)
{
    node->runAction(act::sequence(std::move(steps)));
}

Action* easeScale(float seconds, float scale)
{
    return ease::sineOut(act::scaleTo(seconds, scale));
}

Action* easeMove(float seconds, Vec2 position)
{
    return ease::sineOut(act::moveTo(seconds, position));
}

template <class Listener>
static Listener* add(Listener* listener, Node* node)
{
    // The listener is registered before it has handlers, so the caller sets them on the returned
    // pointer.
    Director::getInstance()->getEventDispatcher()->addListener(listener, node);
    return listener;
}

TouchListener* addTouchListener(Node* node)
{
    return add(TouchListener::create(), node);
}

engine::OneFingerListener* addOneFingerListener(Node* node)
{
    return add(engine::OneFingerListener::create(), node);
}

bool covers(const Node* node, Vec2 worldPoint)
{
    // A bounding box is in the parent's coordinates, so the world point is converted by the
    // parent, and the node must have one.
    return node->getBoundingBox().contains(node->getParent()->convertToNodeSpace(worldPoint));
}

} // namespace HalvoGameCommon::Stagecraft
