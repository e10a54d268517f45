#pragma once

#include <functional>
#include <string>

#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"

namespace engine
{

class Image;

// A canvas to draw nodes on, transparent at first, a point a pixel. Its texture is
// upside down: sprites made from it are flipped in y.
class RenderTexture : public Node
{
public:
    static RenderTexture* create(int width, int height, bool withDepthStencil = true);
    bool init(int width, int height, bool withDepthStencil);

    void clear(Color color);
    // Nodes visited between the two calls are on the canvas after the second.
    void begin();
    void beginWithClear(Color color);
    void end();
    void visitInto(Node* node); // begin, visit, end

    // Shows the canvas; may be tinted.
    Sprite* getSprite() const { return sprite_; }
    Image* createImage(); // top row first
    // Into the writable folder: PNG with alpha or JPG without, by the name's ending.
    // `written` gets the whole path, in a later frame; it isn't called when false.
    bool saveToFile(const std::string& name, std::function<void(const std::string&)> written = {});

protected:
    ~RenderTexture() override;

private:
    unsigned framebuffer_ = 0, depthStencil_ = 0;
    Ref<Texture> texture_;
    Sprite* sprite_ = nullptr;
};

} // namespace engine
