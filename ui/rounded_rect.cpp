/*
 * Draws filled rounded rectangles by stretching a disc picture as a nine-slice, which keeps the
 * corners round at different sizes. createFace does the work for RoundedRect and RoundedRectUI,
 * which wrap the node it returns. Such a rectangle can also serve as the stencil of a clipping
 * node or be drawn into a texture. RoundedRectV2 stands apart, with a picture of its own and a
 * size that can change later.
 */
#include "ui/rounded_rect.h"

#include "engine/drawing/render_texture.h"

std::string RoundedRect::_roundSpritePath = "common_ui/circle_test.png";

RoundedRect* RoundedRect::create(Size size, float radius, Color color, RoundedRectMode mode)
{
    return make<RoundedRect>(size, radius, color, mode);
}

static ClippingNode* createClipping(Node* stencil)
{
    ClippingNode* clipping = ClippingNode::create(stencil);
    // With a threshold the stencil's alpha counts, so the transparent corners of the disc picture
    // cut the content round.
    clipping->setAlphaThreshold(0.5f);
    return clipping;
}

ClippingNode* RoundedRect::createClippingNode(Size size, float radius, Color color)
{
    // In `sprites` mode the colour's alpha is left out, so a translucent colour can't bring the
    // stencil under the threshold.
    return createClipping(create(size, radius, color, sprites));
}

bool RoundedRect::init(Size size, float radius, Color color, RoundedRectMode mode)
{
    setCascadeOpacity(true);
    face_ = createFace(size, radius, color, mode);
    // Having no face is not a failure: the node is created, but its content size, radius and
    // colour stay unset.
    if (!face_) return true;
    setContentSize(size);
    radius_ = radius;
    color_ = color;
    addChild(face_, 0, 100);
    return true;
}

Node* RoundedRect::createFace(Size size, float radius, Color color, RoundedRectMode mode)
{
    if (mode == drawNode) return nullptr;
    NineSlice* face = NineSlice::createCentered(_roundSpritePath);
    Size disc = face->getOriginalSize();
    // The corners are half the disc, so the scale turns that half into the radius. With a disc 200
    // wide and a radius of 50 it is 0.5; a face for a width of 400 is then laid out 800 wide and
    // scaled back.
    float scale = radius > 0 && disc.width > 0 ? radius / (disc.width / 2) : 1;
    // One pixel from the middle of the disc has no round edge, so stretching it gives square
    // corners.
    if (radius <= 0) face->setPicture(_roundSpritePath, {}, {disc.width / 2, disc.height / 2, 1, 1});
    face->setAnchorPoint({0, 0});
    face->setScale(scale);
    face->setContentSize(size / scale);
    face->setColor(color);
    if (mode != sprites) face->setOpacity(color.a);
    return face;
}

void RoundedRect::setColor(Color color)
{
    Node::setColor(color);
    if (face_) face_->setColor(color);
}

void RoundedRect::fillCorner(Corner corner)
{
    bool right = corner == topRight || corner == bottomRight, top = corner == topLeft || corner == topRight;
    auto* square = ColorLayer::create(color_, {radius_, radius_});
    // Positions count from the bottom left: in a rectangle of 300 by 200 with a radius of 40, the
    // top right square goes to 260, 160.
    square->setPosition(right ? getContentSize().width - radius_ : 0, top ? getContentSize().height - radius_ : 0);
    addChild(square);
}

// --- Drawn into a texture

static RenderTexture* renderNode(Node* node)
{
    Size size = node->getContentSize();
    // Fractions are cut off, so a width of 100.7 gives a canvas 100 wide.
    RenderTexture* canvas = RenderTexture::create(int(size.width), int(size.height));
    if (!canvas) return nullptr;
    canvas->setAnchorPoint({0, 0});
    canvas->visitInto(node);
    return canvas;
}

static Sprite* renderNodeToSprite(Node* node)
{
    RenderTexture* canvas = renderNode(node);
    // Without a canvas the caller gets an empty sprite, whereas renderTexture returns null.
    if (!canvas) return Sprite::create();
    Sprite* sprite = Sprite::create(canvas->getSprite()->getTexture());
    // A render texture holds its rows bottom up, so the picture would otherwise stand on its head.
    sprite->setFlippedY(true);
    sprite->setAnchorPoint({0, 0});
    return sprite;
}

RenderTexture* RoundedRect::renderTexture()
{
    return renderNode(this);
}

Sprite* RoundedRect::renderSprite()
{
    return renderNodeToSprite(this);
}

// --- RoundedRectUI

RoundedRectUI* RoundedRectUI::create(Size size, float radius, Color color, RoundedRectMode mode)
{
    return make<RoundedRectUI>(size, radius, color, mode);
}

ClippingNode* RoundedRectUI::createClippingNode(Size size, float radius, Color color, RoundedRectMode mode)
{
    return createClipping(RoundedRect::create(size, radius, color, mode));
}

bool RoundedRectUI::init(Size size, float radius, Color color, RoundedRectMode mode)
{
    if (!Widget::init()) return false;
    setAnchorPoint({0, 0});
    face_ = RoundedRect::createFace(size, radius, color, mode);
    if (!face_) return true;
    setContentSize(size);
    addChild(face_, 0, 100);
    return true;
}

void RoundedRectUI::setColor(Color color)
{
    Node::setColor(color);
    if (face_) face_->setColor(color);
}

RenderTexture* RoundedRectUI::renderTexture()
{
    return renderNode(this);
}

Sprite* RoundedRectUI::renderSprite()
{
    return renderNodeToSprite(this);
}

// --- RoundedRectV2

RoundedRectV2* RoundedRectV2::create(Size size, float radius, Color color)
{
    return make<RoundedRectV2>(size, radius, color);
}

// The radius is ignored. The middle part begins 150 in from each edge of the 1948 by 1436 picture,
// and that border keeps the corners from being stretched.
bool RoundedRectV2::init(Size size, float, Color color)
{
    setCascadeOpacity(true);
    face_ = NineSlice::create("miscellaneous/rounded_bg.png", {150, 150, 1648, 1136}, {0, 0, 1948, 1436});
    face_->setColor(color);
    addChild(face_, 0, 0);
    resize(size);
    return true;
}

void RoundedRectV2::resize(Size size)
{
    setContentSize(size);
    face_->setContentSize(size);
    // The face is placed by the middle of the panel, so it has to move whenever the size changes.
    face_->setPosition(Vec2(size) / 2);
}
