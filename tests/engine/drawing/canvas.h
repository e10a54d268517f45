#pragma once

#include <gtest/gtest.h>

#include "engine/drawing/image.h"
#include "engine/drawing/renderer.h"
#include "engine/scene/director.h"
#include "engine/scene/view.h"

namespace engine
{

inline std::ostream& operator<<(std::ostream& out, Color c)
{
    return out << int(c.r) << ' ' << int(c.g) << ' ' << int(c.b) << ' ' << int(c.a);
}

// A small hidden view, a point a pixel; what is drawn can be read back.
class Canvas : public testing::Test
{
protected:
    void SetUp() override
    {
        auto view = View::create("", {64, 48}, {}, true);
        ASSERT_TRUE(view);
        Director::getInstance()->setView(std::move(view));
    }
    void TearDown() override { Director::getInstance()->reset(); }

    static Renderer& renderer() { return *Director::getInstance()->getRenderer(); }

    void show(Node* node)
    {
        Ref<Node> keep(node);
        renderer().drawWhole([&] { node->visit(renderer(), {}); });
        picture_ = renderer().capture();
    }

    // From the bottom left, without its alpha.
    Color at(int x, int y) const
    {
        const uint8_t* p = picture_->getPixels() + 4 * ((picture_->getHeight() - 1 - y) * picture_->getWidth() + x);
        return {p[0], p[1], p[2]};
    }

private:
    Ref<Image> picture_;
};

} // namespace engine
