#pragma once

#include <memory>
#include <string>

#include "engine/base/geometry.h"
#include "engine/drawing/texture.h"

namespace engine
{

// A picture, or the part of one that a sheet gives a name to.
class SpriteFrame : public Object
{
public:
    static SpriteFrame* create(const std::string& file); // null when missing
    static SpriteFrame* create(const std::string& file, const Rect& rect);
    static SpriteFrame* create(Texture* texture, const Rect& rect);

    Texture* getTexture() const { return texture_; }
    // In texture pixels from the top-left corner; width and height as drawn upright.
    const Rect& getRect() const { return rect_; }
    bool isRotated() const { return rotated_; }
    Vec2 getOffset() const { return offset_; } // of the trimmed middle from the full one
    Size getOriginalSize() const { return originalSize_; }

    // How a sheet has packed it: lying on its right side, and without the clear edges of
    // a larger picture.
    void setPacking(bool rotated, Vec2 offset, Size originalSize);

    // Texture coordinates of a point of the upright picture, from its top left.
    Vec2 toTexture(Vec2 pixel) const;

private:
    Ref<Texture> texture_;
    Rect rect_;
    Vec2 offset_;
    Size originalSize_;
    bool rotated_ = false;
};

// Frames by name, from property-list sheets: a map "frames" of name to
//   frame "{{x,y},{w,h}}", rotated, offset "{x,y}", sourceSize "{w,h}"
class SpriteFrameCache
{
public:
    static SpriteFrameCache* getInstance();

    bool addSheet(const std::string& plist); // the picture beside it has the same name
    void add(SpriteFrame* frame, const std::string& name);
    SpriteFrame* find(const std::string& name) const; // null when missing
    void removeUnused();
    void clear();

private:
    SpriteFrameCache();
    ~SpriteFrameCache();
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
