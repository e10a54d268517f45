#include "engine/drawing/sprite.h"

#include "tests/engine/drawing/canvas.h"

namespace engine
{

std::ostream& operator<<(std::ostream& out, Color c)
{
    return out << int(c.r) << ' ' << int(c.g) << ' ' << int(c.b) << ' ' << int(c.a);
}

using SpriteTest = Canvas;

TEST_F(SpriteTest, PlainBoxTakesTintAndPlace)
{
    Sprite* box = Sprite::create();
    box->setTextureRect({0, 0, 10, 10});
    box->setPosition(20, 20);
    box->setColor(Color::red);
    show(box);
    EXPECT_EQ(at(16, 16), Color::red);
    EXPECT_EQ(at(24, 24), Color::red);
    EXPECT_EQ(at(14, 20), Color::black);
    EXPECT_EQ(at(20, 25), Color::black);
}

} // namespace engine
