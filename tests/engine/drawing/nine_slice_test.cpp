/*
 * Checks how a nine-slice picture stretches. The fixture builds a 12 x 12 picture in memory, so
 * the tests can tell border from middle by colour alone, and sets the anchor to the lower left so
 * that view and slice coordinates agree. The last test reads a packed file in its place, to check
 * parts and centred insets.
 */
#include "engine/drawing/nine_slice.h"

#include "tests/engine/drawing/picture_folder.h"

namespace engine
{

// A red frame of 4 pixels around a white middle of 4 x 4.
class NineSliceTest : public PictureFolder
{
protected:
    static NineSlice* framed(const Rect& insets)
    {
        Image* image = Image::create(12, 12);
        for (int i = 0; i < 144; ++i) {
            // True where column and row both fall in the middle third: i = 65 is column 5, row 5
            // and white, i = 60 is column 0 and red.
            bool inside = i % 12 / 4 == 1 && i / 12 / 4 == 1;
            const uint8_t pixel[] = {255, uint8_t(inside ? 255 : 0), uint8_t(inside ? 255 : 0), 255};
            std::copy_n(pixel, 4, image->getPixels() + 4 * i);
        }
        auto* texture = make<Texture>(12, 12, image->getPixels(), false);
        auto* slice = NineSlice::create(SpriteFrame::create(texture, {0, 0, 12, 12}), insets);
        slice->setAnchorPoint({0, 0});
        return slice;
    }
};

TEST_F(NineSliceTest, BordersKeepTheirSizeWhileTheMiddleStretches)
{
    // Empty insets must give the same result as the middle 4 x 4 named outright.
    for (Rect insets : {Rect(4, 4, 4, 4), Rect()}) {
        auto* slice = framed(insets);
        EXPECT_EQ(slice->getContentSize(), Size(12, 12));
        // The borders stay 4 wide, so white spans 4 to 56 across and 4 to 36 up.
        slice->setContentSize({60, 40});
        show(slice);
        EXPECT_EQ(at(3, 20), Color::red);
        EXPECT_EQ(at(5, 5), Color::white);
        EXPECT_EQ(at(54, 34), Color::white);
        EXPECT_EQ(at(57, 20), Color::red);
        EXPECT_EQ(at(30, 37), Color::red);
        EXPECT_EQ(at(61, 20), Color::black);
    }
}

// Panels grow from nothing.
TEST_F(NineSliceTest, SmallerThanItsBordersItStillDrawsInsideItsBox)
{
    auto* slice = framed({4, 4, 4, 4});
    // The two side borders need 8 but get 4, so they have to shrink; drawn in full, they would
    // reach column 5.
    slice->setContentSize({4, 30});
    show(slice);
    EXPECT_EQ(at(1, 15), Color::red);
    EXPECT_EQ(at(3, 15), Color::red);
    EXPECT_EQ(at(5, 15), Color::black);
    slice->setContentSize({0, 30});
    show(slice);
    EXPECT_EQ(at(0, 15), Color::black);
}

TEST_F(NineSliceTest, TheWholePictureAsInsetsStretchesPlainly)
{
    // Insets as large as the picture leave no border. All of it grows five times across, so the
    // white begins at 4 * 5 = 20, between the two probes.
    auto* slice = framed({0, 0, 12, 12});
    slice->setContentSize({60, 36});
    show(slice);
    EXPECT_EQ(at(18, 18), Color::red);
    EXPECT_EQ(at(22, 18), Color::white);
}

TEST_F(NineSliceTest, UsesOnlyAPartOfTheFileWhenAsked)
{
    packPicture("wide.png", 30, 10, Color::green);
    EXPECT_EQ(NineSlice::create("wide.png", {}, {10, 0, 12, 10})->getContentSize(), Size(12, 10));
    // The stretching part is a single pixel in the middle: 30 / 2 = 15 and 10 / 2 = 5.
    EXPECT_EQ(NineSlice::createCentered("wide.png")->getInsets(), Rect(15, 5, 1, 1));
    // Keeps wide.png from staying in the shared cache after this test.
    TextureCache::getInstance()->clear();
}

} // namespace engine
