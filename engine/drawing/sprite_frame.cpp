#include "engine/drawing/sprite_frame.h"

#include <cstdio>
#include <map>

#include "engine/services/value_file.h"

namespace engine
{

namespace
{
// "{12,34}" or "{{1,2},{3,4}}"
std::vector<float> readNumbers(const std::string& text)
{
    std::vector<float> numbers;
    const char* rest = text.c_str();
    while (*rest) {
        char* end;
        float number = std::strtof(rest, &end);
        if (end == rest) {
            ++rest;
        } else {
            numbers.push_back(number);
            rest = end;
        }
    }
    numbers.resize(4);
    return numbers;
}

const Value& at(const ValueMap& map, const char* key)
{
    static const Value none;
    auto found = map.find(key);
    return found == map.end() ? none : found->second;
}

SpriteFrame* readFrame(const ValueMap& entry, Texture* texture)
{
    auto rect = readNumbers(at(entry, "frame").asString());
    SpriteFrame* frame = SpriteFrame::create(texture, {rect[0], rect[1], rect[2], rect[3]});
    auto offset = readNumbers(at(entry, "offset").asString());
    auto size = readNumbers(at(entry, "sourceSize").asString());
    Size original = size[0] > 0 && size[1] > 0 ? Size(size[0], size[1]) : frame->getRect().size;
    frame->setPacking(at(entry, "rotated").asBool(), {offset[0], offset[1]}, original);
    return frame;
}
} // namespace

SpriteFrame* SpriteFrame::create(const std::string& file)
{
    Texture* texture = TextureCache::getInstance()->load(file);
    return texture ? create(texture, Rect({}, texture->getSize())) : nullptr;
}

SpriteFrame* SpriteFrame::create(const std::string& file, const Rect& rect)
{
    Texture* texture = TextureCache::getInstance()->load(file);
    return texture ? create(texture, rect) : nullptr;
}

SpriteFrame* SpriteFrame::create(Texture* texture, const Rect& rect)
{
    auto* frame = new SpriteFrame;
    frame->autorelease();
    frame->texture_ = texture;
    frame->rect_ = rect;
    frame->originalSize_ = rect.size;
    return frame;
}

void SpriteFrame::setPacking(bool rotated, Vec2 offset, Size originalSize)
{
    rotated_ = rotated;
    offset_ = offset;
    originalSize_ = originalSize;
}

Vec2 SpriteFrame::toTexture(Vec2 pixel) const
{
    // A rotated one lies on its right side in the sheet.
    if (rotated_) pixel = {rect_.size.height - pixel.y, pixel.x};
    return {(rect_.minX() + pixel.x) / float(texture_->getWidth()),
            (rect_.minY() + pixel.y) / float(texture_->getHeight())};
}

struct SpriteFrameCache::State {
    std::map<std::string, Ref<SpriteFrame>> frames;
};

SpriteFrameCache* SpriteFrameCache::getInstance()
{
    static auto* cache = new SpriteFrameCache;
    return cache;
}

SpriteFrameCache::SpriteFrameCache() : state_(std::make_unique<State>()) {}

SpriteFrameCache::~SpriteFrameCache() = default;

bool SpriteFrameCache::addSheet(const std::string& plist)
{
    ValueMap sheet = readValueMap(plist);
    Texture* texture = TextureCache::getInstance()->load(plist.substr(0, plist.rfind('.')) + ".png");
    if (sheet.empty() || !texture) return false;
    for (auto& [name, entry] : at(sheet, "frames").asMap()) add(readFrame(entry.asMap(), texture), name);
    return true;
}

void SpriteFrameCache::add(SpriteFrame* frame, const std::string& name)
{
    if (frame) state_->frames[name] = frame;
}

SpriteFrame* SpriteFrameCache::find(const std::string& name) const
{
    auto found = state_->frames.find(name);
    return found == state_->frames.end() ? nullptr : found->second.get();
}

void SpriteFrameCache::removeUnused()
{
    std::erase_if(state_->frames, [](auto& entry) { return entry.second->getReferenceCount() == 1; });
}

void SpriteFrameCache::clear()
{
    state_->frames.clear();
}

} // namespace engine
