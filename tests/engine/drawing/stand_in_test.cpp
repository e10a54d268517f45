
#include "engine/base/log.h"
#include "engine/drawing/nine_slice.h"
#include "engine/drawing/sprite.h"
#include "tests/engine/drawing/picture_folder.h"

namespace engine
{

using StandInTest = PictureFolder;

TEST_F(StandInTest, AMissingPictureIsAPaleBoxThatIsReported)
{
    forgetMissing();
    Sprite* sprite = Sprite::create("nobody/drew_this.png");
    EXPECT_EQ(sprite->getContentSize(), Size(120, 120));
    EXPECT_EQ(NineSlice::create("nobody/drew_this.png")->getContentSize(), Size(120, 120));
    int reports = 0;
    eachMissing([&](const std::string& kind, const std::string& name) {
        reports += kind == "picture" && name == "nobody/drew_this.png";
    });
    EXPECT_EQ(reports, 1);
    show(sprite);
    EXPECT_GT(at(10, 10).b, 150);
    forgetMissing();
}

TEST_F(StandInTest, MissingEffectsAreInvisible)
{
    Sprite* sprite = Sprite::create("ball_Shadow.png");
    EXPECT_EQ(sprite->getContentSize(), Size(120, 120));
    show(sprite);
    EXPECT_EQ(at(10, 10), Color::black);
}

TEST_F(StandInTest, WhoAsksWhetherAPictureExistsHearsTheTruth)
{
    Sprite::create("missing.png");
    EXPECT_FALSE(Sprite::createIfExists("missing.png"));
    EXPECT_FALSE(SpriteFrame::create("missing.png"));
    packPicture("missing.png", 4, 4);
    EXPECT_EQ(Sprite::create("missing.png")->getContentSize(), Size(4, 4));
    TextureCache::getInstance()->clear();
}

} // namespace engine
