/*
 * Checks when large pictures from files are dropped from memory and read again. A test deletes the
 * file at a chosen moment: if the sprite still draws afterwards, its pixels were in memory by
 * then. Packaged pictures may be evicted while hidden and come back from their file; one read from
 * the writable folder has to stay.
 */
#include "engine/drawing/file_textures.h"

#include "engine/drawing/sprite.h"
#include "tests/engine/drawing/picture_folder.h"

namespace engine
{

class FileTexturesTest : public PictureFolder
{
protected:
    void TearDown() override
    {
        // Two tests pack a large.png, so the cache must not carry one over to the next.
        TextureCache::getInstance()->clear();
        PictureFolder::TearDown();
    }

    // As when another scene is there alone
    void showNothing()
    {
        // A frame without the sprite has to be drawn first, for eviction spares what was just
        // shown.
        show(Node::create());
        textures->evictHidden();
    }

    FileTextures* textures = FileTextures::getInstance();
};

TEST_F(FileTexturesTest, ALargePictureThatRestedComesBack)
{
    packPicture("large.png", 600, 700, {200, 100, 50});
    Ref<Sprite> sprite = Sprite::create("large.png");
    EXPECT_EQ(sprite->getContentSize(), Size(600, 700));
    // The second round shows the picture after it was evicted and has to be read anew.
    for (int visit = 0; visit < 2; ++visit) {
        show(sprite);
        EXPECT_EQ(at(10, 10), Color(200, 100, 50)) << visit;
        showNothing();
    }
    show(sprite);
    textures->evictHidden(); // it is shown, so it stays
    std::filesystem::remove(folder.files->getBundlePath() + "large.png");
    show(sprite);
    EXPECT_EQ(at(63, 47), Color(200, 100, 50));
}

TEST_F(FileTexturesTest, APictureThatWaitsBeyondTheEdgesIsReadOnce)
{
    packPicture("large.png", 600, 700, {200, 100, 50});
    Ref<Sprite> sprite = Sprite::create("large.png");
    sprite->setPositionX(5000);
    show(sprite);
    std::filesystem::remove(folder.files->getBundlePath() + "large.png");
    // The file is gone already, so a picture dropped during these 400 frames off the screen could
    // not return.
    for (int frame = 0; frame < 400; ++frame) show(sprite);
    sprite->setPositionX(0);
    show(sprite);
    EXPECT_EQ(at(10, 10), Color(200, 100, 50));
}

TEST_F(FileTexturesTest, WhatIsNotPackagedIsReadAtOnce)
{
    Image* white = Image::create(600, 700);
    std::fill_n(white->getPixels(), 600 * 700 * 4, uint8_t(255));
    ASSERT_TRUE(white->save(folder.writable("photo.png")));
    Ref<Sprite> sprite = Sprite::create(folder.writable("photo.png"));
    // Deleted before the first drawing: creating the sprite must have read the pixels, and the
    // eviction below must not take them.
    std::filesystem::remove(folder.writable("photo.png"));
    showNothing();
    show(sprite);
    EXPECT_EQ(at(10, 10), Color::white);
}

} // namespace engine
