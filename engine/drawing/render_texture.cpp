/*
 * Draws nodes into a texture of its own by way of the renderer. begin() opens a canvas that
 * gathers what is visited, and end() has it painted; the two must be paired, as the renderer keeps
 * open canvases on a stack. A child sprite shows the result like any other picture.
 */
#include "engine/drawing/render_texture.h"

#include <epoxy/gl.h>

#include "engine/drawing/frame_painter.h"
#include "engine/drawing/image.h"
#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"
#include "engine/scene/view.h"
#include "engine/services/files.h"

namespace engine
{

RenderTexture* RenderTexture::create(int width, int height, bool withDepthStencil)
{
    return make<RenderTexture>(width, height, withDepthStencil);
}

bool RenderTexture::init(int width, int height, bool withDepthStencil)
{
    // Nothing can be drawn without a renderer, so there is no canvas then.
    if (width <= 0 || height <= 0 || !Director::getInstance()->getRenderer()) return false;
    texture_ = make<Texture>(width, height, nullptr);
    glGenFramebuffers(1, &framebuffer_);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture_->getId(), 0);
    if (withDepthStencil) {
        glGenRenderbuffers(1, &depthStencil_);
        glBindRenderbuffer(GL_RENDERBUFFER, depthStencil_);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, depthStencil_);
    }
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE) return false;
    // The texture was made without pixels, so it gets its first contents here.
    clear(Color::transparent);

    setContentSize(texture_->getSize());
    setAnchorPoint({0.5f, 0.5f});
    sprite_ = Sprite::create(texture_);
    // OpenGL's first row is the bottom one, while sprites take it for the top.
    sprite_->setFlippedY(true);
    sprite_->setAnchorPoint({0, 0});
    addChild(sprite_);
    return true;
}

RenderTexture::~RenderTexture()
{
    // The OpenGL objects are gone once their context is.
    if (!framebuffer_ || !View::hasContext()) return;
    glDeleteFramebuffers(1, &framebuffer_);
    // 0 when there is no such buffer, which OpenGL ignores.
    glDeleteRenderbuffers(1, &depthStencil_);
}

// An empty visit: the background is all that gets painted.
void RenderTexture::clear(Color color)
{
    beginWithClear(color);
    end();
}

// Gives no background, unlike beginWithClear(), so the new nodes are added to what the canvas
// already shows.
void RenderTexture::begin()
{
    Director::getInstance()->getRenderer()->beginCanvas(texture_, framebuffer_, {});
}

void RenderTexture::beginWithClear(Color color)
{
    Director::getInstance()->getRenderer()->beginCanvas(texture_, framebuffer_, color);
}

void RenderTexture::end()
{
    Director::getInstance()->getRenderer()->endCanvas();
}

void RenderTexture::visitInto(Node* node)
{
    begin();
    // An empty transform: the node's position counts from the canvas's corner, whatever its
    // parent.
    node->visit(*Director::getInstance()->getRenderer(), {});
    end();
}

Image* RenderTexture::createImage()
{
    return readPixels(framebuffer_, {0, 0, texture_->getWidth(), texture_->getHeight()});
}

// The file is complete before the callback is queued; a failure drops the callback.
bool RenderTexture::saveToFile(const std::string& name, std::function<void(const std::string&)> written)
{
    std::string path = Files::getInstance()->getWritablePath() + name;
    Image* image = createImage();
    if (!image || !image->save(path)) return false;
    if (written)
        Director::getInstance()->getScheduler()->performOnMainThread(
            [written = std::move(written), path] { written(path); });
    return true;
}

} // namespace engine
