#include "gamekit/input_lock.h"

namespace HalvoGameCommon
{

static constexpr char kLock[] = "inputLock";
static constexpr int kBelowTheWayOut = 59999; // a kit game's own back button lies above it

void setInputLocked(Node* game, bool locked)
{
    if (!locked) return game->removeChildByName(kLock);
    if (isInputLocked(game)) return;

    auto* lock = Node::create();
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [](Touch*) { return true; };
    Director::getInstance()->getEventDispatcher()->addListener(listener, lock);
    game->addChild(lock, kBelowTheWayOut, kLock);
}

bool isInputLocked(const Node* game)
{
    return game->getChildByName(kLock) != nullptr;
}

} // namespace HalvoGameCommon
