#pragma once

#include <string>

#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite_frame.h"
#include "engine/scene/node.h"

namespace engine
{

// A picture on the stage. Its content size is the picture's size in pixels.
class Sprite : public Node
{
public:
    static Sprite* create(); // no picture: size 0, may get one later
    // Never null: a picture that nobody has drawn yet is stood in for.
    static Sprite* create(const std::string& file);
    static Sprite* create(const std::string& file, const Rect& rect);
    static Sprite* create(Texture* texture);
    static Sprite* create(Texture* texture, const Rect& rect);
    static Sprite* create(SpriteFrame* frame);
    // For callers that do something else when there is no such picture: null then.
    static Sprite* createIfExists(const std::string& file);

    // Each takes the new picture's whole rectangle and size.
    void setTexture(const std::string& file);
    void setTexture(Texture* texture);
    void setSpriteFrame(SpriteFrame* frame);
    Texture* getTexture() const { return texture_; }
    SpriteFrame* getSpriteFrame() const;

    // The part that shows, in pixels from the top left; the content size becomes
    // its size, and setContentSize() stretches it from then on. Without a picture:
    // a plain white box.
    void setTextureRect(const Rect& rect);

    void setFlippedX(bool flipped) { flippedX_ = flipped; }
    void setFlippedY(bool flipped) { flippedY_ = flipped; }
    bool isFlippedX() const { return flippedX_; }
    bool isFlippedY() const { return flippedY_; }
    void setBlend(Blend blend) { blend_ = blend; }

    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

    Sprite();

protected:
    ~Sprite() override;

private:
    void show(Texture* texture, const Rect& rect);

    Ref<Texture> texture_;
    Rect rect_;         // width and height as drawn upright
    Size originalSize_; // before a sheet trimmed it
    Vec2 trimOffset_;
    bool rotated_ = false, flippedX_ = false, flippedY_ = false, plain_ = false;
    Blend blend_ = Blend::normal;
};

} // namespace engine
