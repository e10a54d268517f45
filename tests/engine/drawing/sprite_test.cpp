#include "engine/drawing/sprite.h"

#include "tests/engine/drawing/picture_folder.h"

namespace engine
{

class SpriteTest : public PictureFolder
{
protected:
    void SetUp() override
    {
        PictureFolder::SetUp();
        // Four pixels: red and green above blue and white.
        Image* image = Image::create(2, 2);
        const uint8_t pixels[] = {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 255, 255};
        std::copy(std::begin(pixels), std::end(pixels), image->getPixels());
        four = make<Texture>(2, 2, image->getPixels(), false);
    }
    Sprite* onCorner(Sprite* sprite)
    {
        sprite->setAnchorPoint({0, 0});
        return sprite;
    }
    Ref<Texture> four;
};

TEST_F(SpriteTest, StandsUprightWithItsRowsFromTheTop)
{
    Sprite* sprite = onCorner(Sprite::create(four));
    EXPECT_EQ(sprite->getContentSize(), Size(2, 2));
    sprite->setScale(10);
    show(sprite);
    EXPECT_EQ(at(2, 17), Color::red);
    EXPECT_EQ(at(17, 17), Color::green);
    EXPECT_EQ(at(2, 2), Color::blue);
    EXPECT_EQ(at(20, 2), Color::black);
    sprite->setFlippedX(true);
    sprite->setFlippedY(true);
    show(sprite);
    EXPECT_EQ(at(17, 2), Color::red);
    EXPECT_EQ(at(17, 17), Color::blue);
}

TEST_F(SpriteTest, APartShowsAtItsOwnSizeAndStretches)
{
    Sprite* sprite = onCorner(Sprite::create(four, {1, 0, 1, 2}));
    EXPECT_EQ(sprite->getContentSize(), Size(1, 2));
    sprite->setContentSize({30, 20});
    EXPECT_EQ(sprite->getScale(), 1);
    show(sprite);
    EXPECT_EQ(at(1, 19), Color::green);
    EXPECT_EQ(at(29, 1), Color::white);
    EXPECT_EQ(at(31, 1), Color::black);
    sprite->setTexture(four); // whole again
    EXPECT_EQ(sprite->getContentSize(), Size(2, 2));
}

TEST_F(SpriteTest, WithoutAPictureItIsABoxOrNothing)
{
    Sprite* box = Sprite::create();
    EXPECT_EQ(box->getContentSize(), Size());
    box->setTextureRect({0, 0, 10, 10});
    box->setPosition(20, 20);
    box->setColor(Color::red);
    show(box);
    EXPECT_EQ(at(16, 16), Color::red);
    EXPECT_EQ(at(24, 24), Color::red);
    EXPECT_EQ(at(14, 20), Color::black);
    EXPECT_EQ(at(20, 25), Color::black);

    Sprite* hitBox = onCorner(Sprite::create());
    hitBox->setContentSize({64, 48});
    show(hitBox);
    EXPECT_EQ(at(20, 20), Color::black);
}

// Turned about the vertical axis or scaled by -1 a picture shows its back.
TEST_F(SpriteTest, BacksAreDrawn)
{
    for (bool turned : {false, true}) {
        Sprite* sprite = Sprite::create(four);
        sprite->setPosition(32, 24);
        sprite->setScale(turned ? 20 : -20, 20);
        if (turned) sprite->setRotation3D(0, 180, 0);
        show(sprite);
        EXPECT_EQ(at(15, 40), Color::green) << turned;
        EXPECT_EQ(at(48, 40), Color::red) << turned;
    }
}

TEST_F(SpriteTest, OpacityFadesWhatLiesUnderneathIn)
{
    Node* node = Node::create();
    for (int layer = 0; layer < 2; ++layer) {
        Sprite* sheet = Sprite::create();
        sheet->setTextureRect({0, 0, 200, 200});
        sheet->setColor(layer ? Color::white : Color::blue);
        sheet->setOpacity(layer ? 128 : 255);
        node->addChild(sheet);
    }
    show(node);
    EXPECT_NEAR(at(5, 5).r, 128, 2);
    EXPECT_NEAR(at(5, 5).b, 255, 2);
}

// A 4 x 6 picture whose lower 4 x 2 part was kept, lying on its right side.
TEST_F(SpriteTest, SheetsGiveRotatedAndTrimmedFrames)
{
    Image* sheet = Image::create(8, 8);
    auto paint = [&](int x, int y, Color c) {
        const uint8_t pixel[] = {c.r, c.g, c.b, 255};
        std::copy_n(pixel, 4, sheet->getPixels() + 4 * (y * 8 + x));
    };
    for (int y = 0; y < 4; ++y)
        for (int x = 0; x < 2; ++x) paint(3 + x, 1 + y, y < 2 ? Color::red : Color::green); // left half, right half
    ASSERT_TRUE(sheet->save(folder.files->getBundlePath() + "sheet.png"));
    folder.pack("sheet.plist", R"(<plist><dict><key>frames</key><dict><key>leaf</key><dict>
        <key>frame</key><string>{{3,1},{4,2}}</string><key>offset</key><string>{0,-2}</string>
        <key>rotated</key><true/><key>sourceSize</key><string>{4,6}</string>
        </dict></dict></dict></plist>)");
    auto* cache = SpriteFrameCache::getInstance();
    EXPECT_FALSE(cache->addSheet("other.plist"));
    ASSERT_TRUE(cache->addSheet("sheet.plist"));
    EXPECT_FALSE(cache->find("root"));

    Sprite* leaf = onCorner(Sprite::create(cache->find("leaf")));
    EXPECT_EQ(leaf->getContentSize(), Size(4, 6));
    leaf->setScale(8);
    show(leaf);
    EXPECT_EQ(at(8, 8), Color::red);
    EXPECT_EQ(at(24, 8), Color::green);
    EXPECT_EQ(at(4, 24), Color::black);
    leaf->setFlippedX(true);
    show(leaf);
    EXPECT_EQ(at(8, 8), Color::green);

    cache->clear();
    TextureCache::getInstance()->clear();
}

} // namespace engine
