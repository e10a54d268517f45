#include "engine/drawing/unused_pictures.h"

#include <malloc.h>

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
        malloc_trim(0); // or the small ones' memory stays with the process
    });
}

} // namespace engine
