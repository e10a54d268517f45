#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/object.h"

namespace engine
{

// A decoded picture in memory: RGBA, premultiplied by alpha, top row first.
class Image : public Object
{
public:
    static Image* create(int width, int height);
    // PNG or JPG, found through the search paths; null when missing or broken.
    static Image* load(const std::string& file);
    static Image* decode(const std::string& bytes);
    bool init(int width, int height);

    int getWidth() const { return width_; }
    int getHeight() const { return height_; }
    uint8_t* getPixels() { return pixels_.data(); }
    const uint8_t* getPixels() const { return pixels_.data(); }
    // 0 outside.
    int getAlpha(int x, int yFromTop) const;

    // PNG with alpha, JPG (".jpg", ".jpeg") without: transparent turns black.
    bool save(const std::string& path) const;

private:
    int width_ = 0, height_ = 0;
    std::vector<uint8_t> pixels_;
};

} // namespace engine
