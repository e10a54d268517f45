#include "engine/widgets/picture_source.h"

#include "engine/base/log.h"
#include "engine/drawing/nine_slice.h"

namespace engine
{

bool hasPicture(const std::string& name, PictureSource source)
{
    bool found = source == PictureSource::file ? TextureCache::getInstance()->load(name) != nullptr
                                               : SpriteFrameCache::getInstance()->find(name) != nullptr;
    if (!found && !name.empty()) reportMissing("picture", name);
    return found;
}

void setPicture(NineSlice& slice, const std::string& name, PictureSource source)
{
    if (source == PictureSource::file)
        slice.setPicture(name);
    else if (hasPicture(name, source))
        slice.setPicture(SpriteFrameCache::getInstance()->find(name));
}

} // namespace engine
