#pragma once

#include <functional>
#include <string>

#include "ui/buttons/vesk_push_button.h"

// A large picture in a menu. While it is pressed it darkens, and what stands on it sinks.
class MenuTile : public VeskPushButton
{
public:
    struct Look {
        std::string normal, pressed, overlay;
        float pressDepth = 8;
        Size size = {}; // none: the picture's
    };

    static MenuTile* create(const Look& look, std::function<void()> tapped);
    using VeskPushButton::init;
    bool init(const Look& look, std::function<void()> tapped);

    template <class T>
    T* carry(T* node, Vec2 position, Vec2 anchor = {0.5f, 0.5f})
    {
        node->setAnchorPoint(anchor);
        node->setPosition(position);
        addChild(node, 0, "extension");
        return node;
    }
    void carryTally(); // the child's own, floating over a light

    // It takes no touches any more, and a veil over that part of it shows the icon.
    void lock(const std::string& veil, Rect part, const std::string& icon);

protected:
    void onSlide(bool inside) override { inside ? onPress() : onRelease(); }
};

// A node that stands `height` above its place falls there and bounces. Gives the seconds it takes.
float dropIn(Node* node, float height, float fallSeconds);
