/*
 * Recolours grey artwork by sending each grey through a ramp of colour stops. getConvertedSprite
 * tabulates convertGrey for all 256 greys, rewrites the pixels of the image and caches the
 * texture, so that a picture is converted once for each colour while its texture stays cached.
 */
#include "games/shapes/falling_shapes/color_ramp.h"

#include "engine/drawing/image.h"
#include "engine/drawing/texture.h"

namespace HalvoGameCommon::FallingShapes
{

// Rows are picked by int(ShapeColor), so they must keep the order of that enum.
static constexpr Color kTones[][3] = {
    {{184, 185, 186}, {231, 232, 232}, {255, 255, 255}}, // white
    {{109, 110, 113}, {147, 149, 152}, {177, 179, 181}}, // grey
    {{55, 149, 36}, {89, 195, 65}, {129, 230, 101}},     // green
    {{24, 84, 188}, {52, 115, 218}, {78, 144, 252}},     // blue
    {{177, 54, 62}, {226, 66, 73}, {253, 106, 111}},     // red
    {{210, 42, 121}, {244, 72, 154}, {245, 126, 177}},   // pink
    {{197, 86, 24}, {253, 123, 43}, {253, 159, 50}},     // orange
    {{106, 56, 181}, {141, 75, 239}, {173, 117, 252}},   // purple
    {{217, 138, 33}, {247, 191, 60}, {254, 221, 78}},    // yellow
};

Color convertGrey(int grey, ShapeColor color)
{
    if (color == ShapeColor::any) color = ShapeColor::blue;
    const auto& [dark, main, light] = kTones[int(color)];
    const int greys[] = {0, 92, 109, 147, color == ShapeColor::blue ? 175 : 177, 206, 255};
    const Color stops[] = {Color::black, {92, 92, 90}, dark, main, light, {206, 206, 206}, Color::white};

    grey = std::clamp(grey, 0, 255);
    // Finds the first stop not below grey. Starting at 1 keeps k - 1 valid for black too. For
    // green, grey 128 lies halfway between 109 and 147 and gives {72, 172, 50}.
    int k = 1;
    while (greys[k] < grey) ++k;
    auto mix = [&](int from, int to) {
        return (from * (greys[k] - grey) + to * (grey - greys[k - 1])) / (greys[k] - greys[k - 1]);
    };
    return {mix(stops[k - 1].r, stops[k].r), mix(stops[k - 1].g, stops[k].g), mix(stops[k - 1].b, stops[k].b)};
}

Sprite* getConvertedSprite(const std::string& imagePath, ShapeColor color)
{
    std::string key = imagePath + "_" + std::to_string(int(color));
    if (Texture* known = TextureCache::getInstance()->find(key)) return Sprite::create(known);
    Image* image = Image::load(imagePath);
    if (!image) return Sprite::create(imagePath);

    Color ramp[256];
    for (int grey = 0; grey < 256; ++grey) ramp[grey] = convertGrey(grey, color);
    uint8_t* pixel = image->getPixels();
    for (int left = image->getWidth() * image->getHeight(); left > 0; --left, pixel += 4) {
        int alpha = pixel[3];
        if (alpha == 0) continue;
        // Colours are stored multiplied by alpha, so this undoes it before the lookup: 64 at alpha
        // 128 stands for grey 127. The new tone is multiplied again below.
        Color tone = ramp[std::min(255, pixel[0] * 255 / alpha)];
        pixel[0] = uint8_t(tone.r * alpha / 255);
        pixel[1] = uint8_t(tone.g * alpha / 255);
        pixel[2] = uint8_t(tone.b * alpha / 255);
    }
    return Sprite::create(TextureCache::getInstance()->add(image, key));
}

} // namespace HalvoGameCommon::FallingShapes
