#include "ui/vesk_layer.h"

#include <ranges>

#include "engine/scene/director.h"
#include "ui/cover.h"

bool VeskLayer::init()
{
    if (!Layer::init()) return false;
    auto* dispatcher = Director::getInstance()->getEventDispatcher();
    auto* keys = KeyListener::create();
    keys->onKeyReleased = [this](Key key) { onKeyReleased(key); };
    dispatcher->addListener(keys, this);
    dispatcher->addListener(CustomListener::create("event_come_to_foreground", [this] { onResume(); }), this);
    return true;
}

static VeskLayerModal* findCover()
{
    const Scene* scene = Director::getInstance()->getRunningScene();
    if (!scene) return nullptr;
    for (const auto& child : scene->getChildren() | std::views::reverse)
        if (child->getName() == kCoverName) return dynamic_cast<VeskLayerModal*>(child.get());
    return nullptr;
}

void VeskLayer::onKeyReleased(Key key)
{
    if (key != Key::back) return;
    if (VeskLayerModal* cover = findCover())
        cover->backKeyPressed();
    else if (childModal)
        childModal->onKeyReleased();
    else
        backKeyPressed();
}
