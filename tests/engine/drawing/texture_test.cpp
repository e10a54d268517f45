#include "engine/drawing/texture.h"

#include "tests/engine/drawing/picture_folder.h"

namespace engine
{

class TextureCacheTest : public PictureFolder
{
protected:
    void TearDown() override
    {
        cache->clear();
        PictureFolder::TearDown();
    }
    TextureCache* cache = TextureCache::getInstance();
};

TEST_F(TextureCacheTest, OnePictureUnderEveryNameThatLeadsToIt)
{
    packPicture("menu/a.png", 3, 2);
    folder.files->setSearchPaths({"", "menu"});
    Texture* texture = cache->load("a.png");
    ASSERT_TRUE(texture);
    EXPECT_EQ(texture->getSize(), Size(3, 2));
    EXPECT_EQ(cache->load("menu/a.png"), texture);
    EXPECT_EQ(cache->find(folder.files->getFullPath("a.png")), texture);
}

TEST_F(TextureCacheTest, FailuresAreTriedAgain)
{
    EXPECT_FALSE(cache->load("late.png"));
    folder.pack("late.png", "half a pic");
    EXPECT_FALSE(cache->load("late.png"));
    packPicture("late.png", 1, 1);
    EXPECT_TRUE(cache->load("late.png"));
}

TEST_F(TextureCacheTest, ADroppedPictureIsReadAnew)
{
    packPicture("temp.png", 1, 1);
    cache->load("temp.png");
    packPicture("temp.png", 5, 5);
    EXPECT_EQ(cache->load("temp.png")->getWidth(), 1);
    cache->remove(folder.files->getFullPath("temp.png"));
    EXPECT_EQ(cache->load("temp.png")->getWidth(), 5);
    packPicture("temp.png", 7, 7);
    cache->remove("temp.png");
    EXPECT_EQ(cache->load("temp.png")->getWidth(), 7);
}

TEST_F(TextureCacheTest, AddingGivesTheTextureAlreadyThere)
{
    Texture* first = cache->add(Image::create(1, 1), "key");
    EXPECT_EQ(cache->add(Image::create(2, 2), "key"), first);
    EXPECT_EQ(first->getWidth(), 1);
}

TEST_F(TextureCacheTest, UnusedOnesGo)
{
    Ref<Texture> used = cache->add(Image::create(1, 1), "used");
    cache->add(Image::create(1, 1), "unused");
    Object::releaseAutoreleased();
    cache->removeUnused();
    EXPECT_TRUE(cache->find("used"));
    EXPECT_FALSE(cache->find("unused"));
}

} // namespace engine
