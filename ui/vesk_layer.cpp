#include "ui/vesk_layer.h"

#include "engine/scene/director.h"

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

void VeskLayer::onKeyReleased(Key key)
{
    if (key != Key::back) return;
    if (childModal)
        childModal->onKeyReleased();
    else
        backKeyPressed();
}
