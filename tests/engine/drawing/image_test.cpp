/*
 * Checks reading and writing of PNG and JPG pictures in memory and on disk. The fixture builds a
 * tiny picture with known pixels, saves it and hands the bytes back to be decoded, compared or
 * damaged. Pixels are four bytes each, rows run from the top, and colours are premultiplied by
 * alpha.
 */
#include "engine/drawing/image.h"

#include "tests/engine/services/writable_folder.h"

namespace engine
{

class ImageTest : public WritableFolder
{
protected:
    // Opaque red at the top left, half-clear green at the top right, nothing below.
    static Image* makeImage()
    {
        Image* image = Image::create(2, 2);
        const uint8_t top[] = {255, 0, 0, 255, 0, 128, 0, 128};
        std::copy(std::begin(top), std::end(top), image->getPixels());
        return image;
    }
    std::string bytesOf(const std::string& name)
    {
        // EXPECT, since ASSERT cannot be used in a function that returns a value.
        EXPECT_TRUE(makeImage()->save(writable(name)));
        return files->getString(writable(name));
    }
};

TEST_F(ImageTest, PngKeepsAlphaAndComesBackPremultiplied)
{
    Image* back = Image::decode(bytesOf("a.png"));
    ASSERT_TRUE(back);
    EXPECT_EQ(back->getWidth(), 2);
    const uint8_t* p = back->getPixels();
    // PNG stores colours without alpha multiplied in, so the green goes to the file as about 255
    // and must come back as 128.
    EXPECT_EQ(std::vector<int>(p, p + 8), (std::vector<int>{255, 0, 0, 255, 0, 128, 0, 128}));
    EXPECT_EQ(back->getAlpha(1, 0), 128);
    EXPECT_EQ(back->getAlpha(1, 1), 0);
    // Column 2 and row -1 lie outside the picture and count as clear.
    EXPECT_EQ(back->getAlpha(2, 0), 0);
    EXPECT_EQ(back->getAlpha(0, -1), 0);
}

static std::string fromHex(std::string_view digits)
{
    std::string bytes;
    // Two digits make a byte, as "0a" gives 10, so the text needs an even number of them.
    for (size_t i = 0; i < digits.size(); i += 2)
        bytes += char(std::stoi(std::string(digits.substr(i, 2)), nullptr, 16));
    return bytes;
}

TEST_F(ImageTest, ReadsPngsOfOtherKinds)
{
    // 3 x 3 pixels, the middle one brighter
    constexpr const char* kInterlaced =
        "89504e470d0a1a0a0000000d4948445200000003000000030802000001ae4d127e000000234944415408d763e0129163"
        "e0129163e4129163606060e012916382d227528cb844e400205e02cabb5ad4fd0000000049454e44ae426082";
    constexpr const char* kWithPalette =
        "89504e470d0a1a0a0000000d494844520000000300000003080300000061f6458d00000006504c54451212127575752b"
        "54e3120000000e4944415408d7636000014630090000120002e1b31c880000000049454e44ae426082";
    for (auto& [png, edge, middle] : {std::tuple(kInterlaced, 10, 200), std::tuple(kWithPalette, 0x12, 0x75)}) {
        Image* image = Image::decode(fromHex(png));
        ASSERT_TRUE(image);
        EXPECT_EQ(image->getWidth(), 3);
        const uint8_t* pixels = image->getPixels();
        // Compares the first channel of each pixel; index 4 is the centre of 3 x 3.
        for (int i = 0; i < 9; ++i) EXPECT_EQ(pixels[4 * i], i == 4 ? middle : edge) << i;
        EXPECT_EQ(image->getAlpha(2, 2), 255);
    }
}

TEST_F(ImageTest, JpgTurnsTransparentBlack)
{
    Image* white = Image::create(16, 32);
    // Fills only the upper 16 of the 32 rows. JPG has no alpha, so the clear rest comes back as
    // opaque black. The bounds of 250 and 5 leave room for lossy compression.
    std::fill_n(white->getPixels(), 16 * 16 * 4, uint8_t(255));
    ASSERT_TRUE(white->save(writable("a.jpg")));
    Image* back = Image::load(writable("a.jpg"));
    ASSERT_TRUE(back);
    EXPECT_EQ(back->getHeight(), 32);
    EXPECT_GT(back->getPixels()[0], 250);
    EXPECT_LT(back->getPixels()[4 * 16 * 31], 5);
    EXPECT_EQ(back->getAlpha(0, 31), 255);
}

TEST_F(ImageTest, BrokenFilesGiveNothing)
{
    std::string png = bytesOf("a.png"), jpg = bytesOf("a.jpg");
    std::string enormous = png;
    // Bytes 16 to 23 of a PNG hold its width and height, highest byte first. Both become 0xF000,
    // or 61440, which would take about 15 GB of pixels. The length 8 is given because the text
    // contains zero bytes.
    enormous.replace(16, 8, std::string("\0\0\xF0\0\0\0\xF0\0", 8));
    for (const std::string& bytes :
         {std::string(), std::string("no picture"), png.substr(0, 20), png.substr(0, png.size() - 30), enormous,
          jpg.substr(0, 100), jpg.substr(0, jpg.size() - 10)})
        EXPECT_FALSE(Image::decode(bytes)) << bytes.size();
    EXPECT_FALSE(Image::load("missing.png"));
    // A folder that does not exist makes save return false.
    EXPECT_FALSE(makeImage()->save("/nowhere/a.png"));
}

} // namespace engine
