#include "engine/drawing/unused_pictures.h"

#include "engine/drawing/sprite_frame.h"
#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"

namespace engine
{

void removeUnusedPictures()
{
    Director::getInstance()->getScheduler()->performOnMainThread([] {
        SpriteFrameCache::getInstance()->removeUnused();
        TextureCache::getInstance()->removeUnused();
    });
}

} // namespace engine
