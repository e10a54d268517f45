/*
 * Turns picture bytes into pixels in memory and back. Decoding takes the measures from the reader,
 * sizes the buffer by them and then reads the rows into it; an image made by size starts fully
 * transparent instead. Saving picks the writer by the file's ending. Both writers report failure
 * as an empty string, which save turns into false before it writes a file.
 */
#include "engine/drawing/image.h"

#include <png.h>

#include <algorithm>

#include "engine/base/log.h"
#include "engine/drawing/jpeg_error.h"
#include "engine/drawing/picture_reader.h"
#include "engine/services/files.h"

namespace engine
{

namespace
{
std::string writeJpeg(int width, int height, const uint8_t* pixels)
{
    JpegError error;
    jpeg_compress_struct codec;
    codec.err = &error;
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    // An error in a codec call below returns here with a nonzero value. The codec and its buffer
    // are then released, and the empty result reports the failure.
    if (setjmp(error.jump)) {
        jpeg_destroy_compress(&codec);
        std::free(bytes);
        return {};
    }
    jpeg_create_compress(&codec);
    jpeg_mem_dest(&codec, &bytes, &size);
    codec.image_width = JDIMENSION(width);
    codec.image_height = JDIMENSION(height);
    codec.input_components = 4;
    codec.in_color_space = JCS_EXT_RGBX;
    jpeg_set_defaults(&codec);
    jpeg_set_quality(&codec, 90, TRUE);
    jpeg_start_compress(&codec, TRUE);
    while (codec.next_scanline < codec.image_height) {
        // libjpeg wants a row pointer that isn't const, though compressing only reads from it.
        JSAMPROW row = const_cast<uint8_t*>(pixels + size_t(codec.next_scanline) * width * 4);
        jpeg_write_scanlines(&codec, &row, 1);
    }
    jpeg_finish_compress(&codec);
    jpeg_destroy_compress(&codec);
    std::string result(reinterpret_cast<char*>(bytes), size);
    std::free(bytes);
    return result;
}

std::string writePng(int width, int height, const std::vector<uint8_t>& premultiplied)
{
    std::vector<uint8_t> pixels = premultiplied;
    for (size_t i = 0; i < pixels.size(); i += 4) {
        int alpha = pixels[i + 3];
        // Zero can't be divided by, and 255 would change nothing. In between, a stored 64 at alpha
        // 128 becomes (64 * 255 + 64) / 128 = 128; min catches a colour larger than its alpha.
        if (alpha == 0 || alpha == 255) continue;
        for (int k = 0; k < 3; ++k) pixels[i + k] = uint8_t(std::min(255, (pixels[i + k] * 255 + alpha / 2) / alpha));
    }
    png_image codec{};
    codec.version = PNG_IMAGE_VERSION;
    codec.width = png_uint_32(width);
    codec.height = png_uint_32(height);
    codec.format = PNG_FORMAT_RGBA;
    // An upper bound to allocate by. The write call puts the real length into size, and resize
    // cuts off the rest.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(codec);
    std::string bytes(size, '\0');
    if (!png_image_write_to_memory(&codec, bytes.data(), &size, 0, pixels.data(), 0, nullptr)) return {};
    bytes.resize(size);
    return bytes;
}
} // namespace

Image* Image::create(int width, int height)
{
    return make<Image>(width, height);
}

Image* Image::load(const std::string& file)
{
    std::string path = Files::getInstance()->getFullPath(file);
    if (path.empty()) return nullptr;
    Image* image = decode(Files::getInstance()->getString(path));
    if (!image) log("unreadable picture: %s", path.c_str());
    return image;
}

Image* Image::decode(const std::string& bytes)
{
    auto* image = new Image;
    image->autorelease();
    PictureReader reader(bytes);
    image->width_ = reader.getWidth();
    image->height_ = reader.getHeight();
    image->pixels_.resize(size_t(image->width_) * image->height_ * 4);
    // The image is autoreleased already, so one that can't be read needs no delete here.
    return reader.readRows(image->getPixels(), image->height_) ? image : nullptr;
}

bool Image::init(int width, int height)
{
    if (!isSanePicture(width, height)) return false;
    width_ = width;
    height_ = height;
    pixels_.assign(size_t(width) * height * 4, 0);
    return true;
}

int Image::getAlpha(int x, int yFromTop) const
{
    if (x < 0 || yFromTop < 0 || x >= width_ || yFromTop >= height_) return 0;
    return pixels_[(size_t(yFromTop) * width_ + x) * 4 + 3];
}

bool Image::save(const std::string& path) const
{
    std::string ending = Files::getExtension(path);
    std::string bytes = ending == ".jpg" || ending == ".jpeg" ? writeJpeg(width_, height_, pixels_.data())
                                                              : writePng(width_, height_, pixels_);
    return !bytes.empty() && Files::getInstance()->writeString(bytes, path);
}

} // namespace engine
