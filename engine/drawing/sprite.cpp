#include "engine/drawing/sprite.h"

#include "engine/drawing/stand_in.h"
#include "engine/drawing/texture.h"

namespace engine
{

Sprite::Sprite()
{
    anchor_ = {0.5f, 0.5f};
}

Sprite::~Sprite() = default;

Sprite* Sprite::create()
{
    return make<Sprite>();
}

Sprite* Sprite::create(const std::string& file)
{
    return create(loadPicture(file));
}

Sprite* Sprite::create(const std::string& file, const Rect& rect)
{
    return create(loadPicture(file), rect);
}

Sprite* Sprite::create(Texture* texture)
{
    Sprite* sprite = create();
    sprite->setTexture(texture);
    return sprite;
}

Sprite* Sprite::create(Texture* texture, const Rect& rect)
{
    Sprite* sprite = create(texture);
    sprite->setTextureRect(rect);
    return sprite;
}

Sprite* Sprite::create(SpriteFrame* frame)
{
    Sprite* sprite = create();
    sprite->setSpriteFrame(frame);
    return sprite;
}

Sprite* Sprite::createIfExists(const std::string& file)
{
    Texture* texture = TextureCache::getInstance()->load(file);
    return texture ? create(texture) : nullptr;
}

void Sprite::setTexture(const std::string& file)
{
    setTexture(loadPicture(file));
}

void Sprite::setTexture(Texture* texture)
{
    show(texture, texture ? Rect({}, texture->getSize()) : Rect());
}

void Sprite::setSpriteFrame(SpriteFrame* frame)
{
    if (!frame) return;
    show(frame->getTexture(), frame->getRect());
    rotated_ = frame->isRotated();
    trimOffset_ = frame->getOffset();
    originalSize_ = frame->getOriginalSize();
    setContentSize(originalSize_);
}

SpriteFrame* Sprite::getSpriteFrame() const
{
    SpriteFrame* frame = SpriteFrame::create(texture_, rect_);
    frame->setPacking(rotated_, trimOffset_, originalSize_);
    return frame;
}

void Sprite::setTextureRect(const Rect& rect)
{
    show(texture_, rect);
    plain_ = !texture_;
}

void Sprite::show(Texture* texture, const Rect& rect)
{
    texture_ = texture;
    rect_ = rect;
    originalSize_ = rect.size;
    trimOffset_ = {};
    rotated_ = plain_ = false;
    setContentSize(rect.size);
}

void Sprite::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    if (!texture_ && !plain_) return;
    if (originalSize_.width <= 0 || originalSize_.height <= 0) return;
    Vec2 stretch(size_.width / originalSize_.width, size_.height / originalSize_.height);
    float left = ((originalSize_.width - rect_.size.width) / 2 + trimOffset_.x) * stretch.x;
    float bottom = ((originalSize_.height - rect_.size.height) / 2 + trimOffset_.y) * stretch.y;
    float right = left + rect_.size.width * stretch.x, top = bottom + rect_.size.height * stretch.y;
    if (flippedX_) left = size_.width - left, right = size_.width - right;
    if (flippedY_) bottom = size_.height - bottom, top = size_.height - top;

    Vertex white = Vertex::at(0, 0, 0, 0, getShownColor());
    Vertex corners[4] = {white, white, white, white};
    corners[0].x = corners[3].x = left;
    corners[1].x = corners[2].x = right;
    corners[0].y = corners[1].y = bottom;
    corners[2].y = corners[3].y = top;
    if (texture_) {
        Size whole = texture_->getSize();
        float u0 = rect_.minX() / whole.width, v0 = rect_.minY() / whole.height;
        // A rotated frame lies on its right side in the sheet.
        float across = rotated_ ? rect_.size.height : rect_.size.width;
        float down = rotated_ ? rect_.size.width : rect_.size.height;
        float u1 = u0 + across / whole.width, v1 = v0 + down / whole.height;
        const Vec2 upright[] = {{u0, v1}, {u1, v1}, {u1, v0}, {u0, v0}};
        for (int i = 0; i < 4; ++i) {
            Vec2 texel = upright[rotated_ ? (i + 3) % 4 : i];
            corners[i].u = texel.x;
            corners[i].v = texel.y;
        }
    }
    renderer.quads(corners, nodeToWorld, texture_, blend_);
}

} // namespace engine
