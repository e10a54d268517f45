#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine
{

// Reads a PNG or JPG some rows at a time, from the top: RGBA, premultiplied by alpha.
class PictureReader
{
public:
    explicit PictureReader(const std::string& bytes); // they must outlive it
    ~PictureReader();

    int getWidth() const { return width_; } // 0 when it is no picture or too large a one
    int getHeight() const { return height_; }
    // The next ones; false when they are broken or missing.
    bool readRows(uint8_t* pixels, int count);
    bool isOpaque() const { return opaque_; } // so far

    struct Codec;

private:
    std::unique_ptr<Codec> codec_;
    int width_ = 0, height_ = 0;
    bool opaque_ = true;
};

bool isSanePicture(int64_t width, int64_t height);

} // namespace engine
