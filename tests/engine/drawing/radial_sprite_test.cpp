#include "engine/drawing/radial_sprite.h"

#include "tests/engine/drawing/picture_folder.h"

namespace engine
{

using RadialSpriteTest = PictureFolder;

TEST_F(RadialSpriteTest, AppearsClockwiseFromTheTop)
{
    packPicture("ring.png", 40, 40, Color::red);
    auto* sprite = RadialSprite::create("ring.png");
    sprite->setPosition(32, 24);
    const Vec2 quarters[] = {{45, 37}, {45, 11}, {19, 11}, {19, 37}};
    sprite->fill(1);
    for (int shown = 0; shown <= 4; ++shown) {
        show(sprite);
        for (int i = 0; i < 4; ++i)
            EXPECT_EQ(at(int(quarters[i].x), int(quarters[i].y)), i < shown ? Color::red : Color::black)
                << shown << " quarters, place " << i;
        sprite->update(0.25f);
    }
    EXPECT_EQ(sprite->getPercentage(), 100);
    TextureCache::getInstance()->clear();
}

} // namespace engine
