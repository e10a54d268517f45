#include "engine/drawing/stand_in.h"

#include <algorithm>
#include <cctype>
#include <map>
#include <sstream>

#include "engine/base/log.h"
#include "engine/drawing/image.h"
#include "engine/drawing/texture.h"
#include "engine/services/files.h"

namespace engine
{

namespace
{
using Sizes = std::map<std::string, std::pair<int, int>>;

// Read again only when another bundle is in use.
const Sizes& readSizes()
{
    static Sizes sizes;
    static std::string source;
    std::string path = Files::getInstance()->getFullPath("data/picture_sizes.tsv");
    if (path == source) return sizes;
    source = path;
    sizes.clear();
    std::istringstream lines(Files::getInstance()->getString(path));
    std::string file;
    int width, height;
    while (std::getline(lines, file, '\t') && lines >> width >> height >> std::ws)
        if (width > 0 && height > 0) sizes[file] = {width, height};
    return sizes;
}

std::pair<int, int> findSize(const std::string& file)
{
    const Sizes& sizes = readSizes();
    for (std::string folder : Files::getInstance()->getOriginalSearchPaths()) {
        if (!folder.empty() && folder.back() != '/') folder += '/';
        auto found = sizes.find(folder + file);
        if (found != sizes.end()) return found->second;
    }
    return {120, 120};
}

bool isEffect(const std::string& file)
{
    std::string name = file.substr(file.rfind('/') + 1);
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    auto has = [&](const char* word) { return name.find(word) != std::string::npos; };
    return has("particle") || has("shadow") || has("effect") || has("glow") || has("fx");
}

// Small: the texture stretches it to the size wanted.
Image* drawBox(int width, int height)
{
    float shrink = std::max(1.f, float(std::max(width, height)) / 64);
    Image* image = Image::create(std::max(1, int(float(width) / shrink)), std::max(1, int(float(height) / shrink)));
    float halfWidth = float(image->getWidth()) / 2, halfHeight = float(image->getHeight()) / 2;
    float radius = std::min(halfWidth, halfHeight) / 3;
    uint8_t* pixel = image->getPixels();
    for (int y = 0; y < image->getHeight(); ++y) {
        for (int x = 0; x < image->getWidth(); ++x, pixel += 4) {
            Vec2 beyond(std::max(0.f, std::abs(float(x) + 0.5f - halfWidth) - halfWidth + radius),
                        std::max(0.f, std::abs(float(y) + 0.5f - halfHeight) - halfHeight + radius));
            float inside = std::clamp(radius - beyond.length() + 0.5f, 0.f, 1.f);
            const float pale[] = {200, 208, 216, 225};
            for (int k = 0; k < 4; ++k) pixel[k] = uint8_t(pale[k] * inside);
        }
    }
    return image;
}
} // namespace

Texture* loadPicture(const std::string& file)
{
    if (file.empty()) return nullptr;
    if (Texture* texture = TextureCache::getInstance()->load(file)) return texture;
    reportMissing("picture", file);

    auto [width, height] = findSize(file);
    std::string key =
        (isEffect(file) ? "no effect " : "stand-in ") + std::to_string(width) + "x" + std::to_string(height);
    if (Texture* texture = TextureCache::getInstance()->find(key)) return texture;
    Texture* texture =
        TextureCache::getInstance()->add(isEffect(file) ? Image::create(1, 1) : drawBox(width, height), key);
    texture->stretchTo(width, height);
    return texture;
}

} // namespace engine
