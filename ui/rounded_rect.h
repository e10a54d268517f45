#pragma once

#include <string>

#include "engine/drawing/clipping_node.h"
#include "engine/widgets/widget.h"

namespace engine
{
class RenderTexture;
class Sprite;
} // namespace engine

// A filled rectangle with round corners; a radius of 0 or less leaves them square.
class RoundedRect : public Node
{
public:
    // All look the same, but `sprites` leaves the colour's alpha out and `drawNode` draws nothing.
    enum RoundedRectMode { sprites = 0, scale9Sprite = 1, shader = 2, drawNode = 3 };
    enum Corner { topLeft = 0, topRight = 1, bottomLeft = 2, bottomRight = 3 };

    static RoundedRect* create(Size size, float radius, Color color, RoundedRectMode mode = scale9Sprite);
    static ClippingNode* createClippingNode(Size size, float radius, Color color = Color::white);
    bool init(Size size, float radius, Color color, RoundedRectMode mode);

    void setColor(Color color) override;
    void fillCorner(Corner corner); // squares it
    float getRadius() const { return radius_; }

    // The node as it stands, at its own place.
    Sprite* renderSprite();
    RenderTexture* renderTexture();

    // The picture itself, for other nodes. Null for `drawNode`.
    static Node* createFace(Size size, float radius, Color color, RoundedRectMode mode = scale9Sprite);
    // A white disc that fills its picture.
    static std::string _roundSpritePath;

private:
    Node* face_ = nullptr;
    float radius_ = 0;
    Color color_;
};

// The same as a widget, for layouts.
class RoundedRectUI : public Widget
{
public:
    using RoundedRectMode = RoundedRect::RoundedRectMode;

    static RoundedRectUI* create(Size size, float radius, Color color,
                                 RoundedRectMode mode = RoundedRect::scale9Sprite);
    static ClippingNode* createClippingNode(Size size, float radius, Color color, RoundedRectMode mode);
    using Widget::init;
    bool init(Size size, float radius, Color color, RoundedRectMode mode);

    void setColor(Color color) override;
    Sprite* renderSprite();
    RenderTexture* renderTexture();

private:
    Node* face_ = nullptr;
};

// A panel that can be resized; its corners are those of its picture.
class RoundedRectV2 : public Node
{
public:
    static RoundedRectV2* create(Size size, float radius, Color color);
    bool init(Size size, float radius, Color color);
    void resize(Size size);

private:
    Node* face_ = nullptr;
};
