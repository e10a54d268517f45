#include "ui/vesk_layer.h"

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
    return scene ? dynamic_cast<VeskLayerModal*>(scene->getChildByName(kCoverName)) : nullptr;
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
