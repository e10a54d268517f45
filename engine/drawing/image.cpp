#include "engine/drawing/image.h"

#include <cstdio> // the JPEG header needs it first

#include <jerror.h>
#include <jpeglib.h>
#include <png.h>

#include <algorithm>
#include <csetjmp>
#include <cstring>

#include "engine/base/log.h"
#include "engine/services/files.h"

namespace engine
{

namespace
{
constexpr int kMaxSide = 16384;
constexpr int64_t kMaxPixels = 32 << 20;

bool isSane(int64_t width, int64_t height)
{
    return width > 0 && height > 0 && width <= kMaxSide && height <= kMaxSide && width * height <= kMaxPixels;
}

uint8_t multiply(int value, int alpha)
{
    int product = value * alpha + 128;
    return uint8_t((product + (product >> 8)) >> 8);
}

void premultiply(Pixels& pixels)
{
    for (size_t i = 0; i < pixels.size(); i += 4) {
        int alpha = pixels[i + 3];
        if (alpha == 255) continue;
        for (int k = 0; k < 3; ++k) pixels[i + k] = multiply(pixels[i + k], alpha);
    }
}

struct JpegError : jpeg_error_mgr {
    std::jmp_buf jump;
    JpegError()
    {
        jpeg_std_error(this);
        error_exit = [](j_common_ptr codec) { std::longjmp(static_cast<JpegError*>(codec->err)->jump, 1); };
        // The decoder would fill a truncated picture up with grey.
        emit_message = [](j_common_ptr codec, int level) {
            if (level < 0 && codec->err->msg_code == JWRN_JPEG_EOF) codec->err->error_exit(codec);
        };
    }
};

// Plain functions: nothing between setjmp and longjmp may need a destructor.
bool readJpeg(const std::string& bytes, int& width, int& height, Pixels& pixels)
{
    JpegError error;
    jpeg_decompress_struct codec;
    codec.err = &error;
    if (setjmp(error.jump)) {
        jpeg_destroy_decompress(&codec);
        return false;
    }
    jpeg_create_decompress(&codec);
    jpeg_mem_src(&codec, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
    jpeg_read_header(&codec, TRUE);
    codec.out_color_space = JCS_EXT_RGBA;
    bool sane = isSane(codec.image_width, codec.image_height);
    if (sane) {
        jpeg_start_decompress(&codec);
        width = int(codec.output_width);
        height = int(codec.output_height);
        pixels.resize(size_t(width) * height * 4);
        while (codec.output_scanline < codec.output_height) {
            JSAMPROW row = &pixels[size_t(codec.output_scanline) * width * 4];
            jpeg_read_scanlines(&codec, &row, 1);
        }
        jpeg_finish_decompress(&codec);
    }
    jpeg_destroy_decompress(&codec);
    return sane;
}

std::string writeJpeg(int width, int height, const uint8_t* pixels)
{
    JpegError error;
    jpeg_compress_struct codec;
    codec.err = &error;
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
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
        JSAMPROW row = const_cast<uint8_t*>(pixels + size_t(codec.next_scanline) * width * 4);
        jpeg_write_scanlines(&codec, &row, 1);
    }
    jpeg_finish_compress(&codec);
    jpeg_destroy_compress(&codec);
    std::string result(reinterpret_cast<char*>(bytes), size);
    std::free(bytes);
    return result;
}

bool readPng(const std::string& bytes, int& width, int& height, Pixels& pixels)
{
    png_image codec{};
    codec.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&codec, bytes.data(), bytes.size())) return false;
    codec.format = PNG_FORMAT_RGBA;
    if (isSane(codec.width, codec.height)) {
        width = int(codec.width);
        height = int(codec.height);
        pixels.resize(PNG_IMAGE_SIZE(codec));
        if (png_image_finish_read(&codec, nullptr, pixels.data(), 0, nullptr)) {
            premultiply(pixels);
            return true;
        }
    }
    png_image_free(&codec);
    return false;
}

std::string writePng(int width, int height, const Pixels& premultiplied)
{
    Pixels pixels = premultiplied;
    for (size_t i = 0; i < pixels.size(); i += 4) {
        int alpha = pixels[i + 3];
        if (alpha == 0 || alpha == 255) continue;
        for (int k = 0; k < 3; ++k) pixels[i + k] = uint8_t(std::min(255, (pixels[i + k] * 255 + alpha / 2) / alpha));
    }
    png_image codec{};
    codec.version = PNG_IMAGE_VERSION;
    codec.width = png_uint_32(width);
    codec.height = png_uint_32(height);
    codec.format = PNG_FORMAT_RGBA;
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
    bool png = bytes.starts_with("\x89PNG");
    bool whole = png ? readPng(bytes, image->width_, image->height_, image->pixels_)
                     : readJpeg(bytes, image->width_, image->height_, image->pixels_);
    return whole ? image : nullptr;
}

bool Image::init(int width, int height)
{
    if (!isSane(width, height)) return false;
    width_ = width;
    height_ = height;
    pixels_.assign(size_t(width) * height * 4, 0);
    return true;
}

void Image::clear()
{
    width_ = height_ = 0;
    pixels_ = Pixels(); // not {}, which would keep the memory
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
