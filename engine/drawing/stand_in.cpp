#include "engine/drawing/stand_in.h"

#include <algorithm>
#include <cctype>

#include "engine/base/log.h"
#include "engine/drawing/image.h"
#include "engine/drawing/texture.h"

namespace engine
{

static constexpr int kSide = 120;

static bool isEffect(const std::string& file)
{
    std::string name = file.substr(file.rfind('/') + 1);
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    auto has = [&](const char* word) { return name.find(word) != std::string::npos; };
    return has("particle") || has("shadow") || has("effect") || has("glow") || has("fx");
}

static void drawBox(Image* image)
{
    constexpr float kHalf = kSide / 2.f, kRadius = kSide / 6.f, kPale[] = {200, 208, 216, 225};
    uint8_t* pixel = image->getPixels();
    for (int y = 0; y < kSide; ++y) {
        for (int x = 0; x < kSide; ++x, pixel += 4) {
            Vec2 beyond(std::max(0.f, std::abs(float(x) + 0.5f - kHalf) - kHalf + kRadius),
                        std::max(0.f, std::abs(float(y) + 0.5f - kHalf) - kHalf + kRadius));
            float inside = std::clamp(kRadius - beyond.length() + 0.5f, 0.f, 1.f);
            for (int k = 0; k < 4; ++k) pixel[k] = uint8_t(kPale[k] * inside);
        }
    }
}

Texture* loadPicture(const std::string& file)
{
    if (file.empty()) return nullptr;
    if (Texture* texture = TextureCache::getInstance()->load(file)) return texture;
    reportMissing("picture", file);

    std::string key = isEffect(file) ? "no effect" : "stand-in";
    if (Texture* texture = TextureCache::getInstance()->find(key)) return texture;
    Image* image = Image::create(kSide, kSide);
    if (!isEffect(file)) drawBox(image);
    return TextureCache::getInstance()->add(image, key);
}

} // namespace engine
