/*
 * Decodes PNG or JPEG bytes into rows of premultiplied RGBA, with libpng and libjpeg behind one
 * small interface. The constructor picks the codec by the first bytes and reads the header;
 * readRows() then has it deliver the next rows and premultiplies them in place. Rows come strictly
 * forwards, and the codecs read straight from the caller's bytes. An error in a library jumps back
 * into the codec's open() or readRows(), which turns it into false.
 */
#include "engine/drawing/picture_reader.h"

#include <png.h>

#include <algorithm>
#include <cstring>
#include <string_view>
#include <vector>

#include "engine/drawing/jpeg_error.h"

namespace engine
{

// The sides are checked before the product, which therefore can't overflow. 8192 by 4096 just
// passes; 8192 by 8192 has too many pixels though both sides are allowed.
bool isSanePicture(int64_t width, int64_t height)
{
    constexpr int kMaxSide = 16384;
    constexpr int64_t kMaxPixels = 32 << 20;
    return width > 0 && height > 0 && width <= kMaxSide && height <= kMaxSide && width * height <= kMaxPixels;
}

// Nothing between setjmp and longjmp may need a destructor.
struct PictureReader::Codec {
    virtual ~Codec() = default;
    virtual bool open(int& width, int& height) = 0;
    virtual bool readRows(uint8_t* pixels, int count) = 0;
};

namespace
{

// value * alpha / 255, rounded, without a division: 200 at alpha 128 is 25600, plus 128 is 25728,
// plus its own 256th, 100, is 25828, and shifted by 8 gives 100.
uint8_t multiply(int value, int alpha)
{
    int product = value * alpha + 128;
    return uint8_t((product + (product >> 8)) >> 8);
}

// Whether there was anything to do
bool premultiply(uint8_t* pixel, size_t count)
{
    bool changed = false;
    for (const uint8_t* end = pixel + count * 4; pixel != end; pixel += 4) {
        int alpha = pixel[3];
        if (alpha == 255) continue;
        changed = true;
        for (int k = 0; k < 3; ++k) pixel[k] = multiply(pixel[k], alpha);
    }
    return changed;
}

class Png : public PictureReader::Codec
{
public:
    explicit Png(std::string_view bytes) : rest_(bytes)
    {
        // libpng doesn't expect an error handler to return, so it jumps. Warnings are swallowed.
        auto fail = [](png_structp png, png_const_charp) { png_longjmp(png, 1); };
        png_ = png_create_read_struct(PNG_LIBPNG_VER_STRING, nullptr, fail, [](png_structp, png_const_charp) {});
        info_ = png_create_info_struct(png_);
    }
    ~Png() override { png_destroy_read_struct(&png_, &info_, nullptr); }

    bool open(int& width, int& height) override
    {
        // A jump target holds only while the function that set it is running, so readRows() sets
        // one of its own.
        if (setjmp(png_jmpbuf(png_))) return false;
        png_set_read_fn(png_, this, [](png_structp png, png_bytep to, size_t size) {
            auto* self = static_cast<Png*>(png_get_io_ptr(png));
            // Bytes that end too early become a libpng error, and so a false from whoever is
            // reading.
            if (self->rest_.size() < size) png_error(png, "truncated");
            std::memcpy(to, self->rest_.data(), size);
            self->rest_.remove_prefix(size);
        });
        png_read_info(png_, info_);
        // Palettes, grays, 16-bit channels and files without alpha all come out as 8-bit RGBA,
        // with 255 where there was no alpha. The rest of the class counts on 4 bytes a pixel.
        png_set_expand(png_);
        png_set_scale_16(png_);
        png_set_gray_to_rgb(png_);
        png_set_add_alpha(png_, 255, PNG_FILLER_AFTER);
        int passes = png_set_interlace_handling(png_);
        // After all the settings above, since it makes them take effect for the rows.
        png_read_update_info(png_, info_);
        width_ = png_get_image_width(png_, info_);
        width = int(width_);
        height = int(png_get_image_height(png_, info_));
        // Checked before the buffer for the whole picture is allocated, because the size is merely
        // what the header claims.
        if (passes > 1 && isSanePicture(width, height)) readInterlaced(passes, size_t(height));
        return true;
    }

    bool readRows(uint8_t* pixels, int count) override
    {
        if (setjmp(png_jmpbuf(png_))) return false;
        for (int i = 0; i < count; ++i) {
            uint8_t* row = pixels + width_ * 4 * size_t(i);
            // Filled only for an interlaced file; any other is decoded straight into the caller's
            // rows.
            if (whole_.empty())
                png_read_row(png_, row, nullptr);
            else
                std::memcpy(row, &whole_[width_ * 4 * nextRow_++], width_ * 4);
        }
        return true;
    }

private:
    // Its rows are complete only at the end.
    void readInterlaced(int passes, size_t height)
    {
        // A member rather than a local, so that a jump out of png_read_row() skips no destructor.
        whole_.resize(width_ * 4 * height);
        // Each pass adds pixels to the same rows, which must still hold those of the passes
        // before.
        while (passes-- > 0)
            for (size_t row = 0; row < height; ++row) png_read_row(png_, &whole_[width_ * 4 * row], nullptr);
    }

    png_structp png_ = nullptr;
    png_infop info_ = nullptr;
    std::string_view rest_;
    size_t width_ = 0, nextRow_ = 0;
    std::vector<uint8_t> whole_;
};

class Jpeg : public PictureReader::Codec
{
public:
    explicit Jpeg(std::string_view bytes) : bytes_(bytes)
    {
        // Set first, as creating the decompressor can already report an error through it.
        codec_.err = &error_;
        jpeg_create_decompress(&codec_);
    }
    ~Jpeg() override { jpeg_destroy_decompress(&codec_); }

    bool open(int& width, int& height) override
    {
        if (setjmp(error_.jump)) return false;
        jpeg_mem_src(&codec_, reinterpret_cast<const unsigned char*>(bytes_.data()), bytes_.size());
        jpeg_read_header(&codec_, TRUE);
        // Between the header, which sets a default color space, and the start, which fixes it. The
        // alpha is filled with 255, so premultiplying finds nothing to do.
        codec_.out_color_space = JCS_EXT_RGBA;
        width = int(codec_.image_width);
        height = int(codec_.image_height);
        // Starting allocates working memory by the picture's size, so one too large is never
        // started; the constructor turns it down.
        if (isSanePicture(width, height)) jpeg_start_decompress(&codec_);
        return true;
    }

    bool readRows(uint8_t* pixels, int count) override
    {
        if (setjmp(error_.jump)) return false;
        for (int i = 0; i < count; ++i) {
            JSAMPROW row = pixels + size_t(codec_.output_width) * 4 * size_t(i);
            jpeg_read_scanlines(&codec_, &row, 1);
        }
        return true;
    }

private:
    std::string_view bytes_;
    JpegError error_;
    jpeg_decompress_struct codec_{};
};

} // namespace

PictureReader::PictureReader(const std::string& bytes)
{
    // Whatever isn't a PNG goes to the JPEG decoder, which refuses it at the header if it isn't
    // one of its own.
    if (bytes.starts_with("\x89PNG"))
        codec_ = std::make_unique<Png>(bytes);
    else
        codec_ = std::make_unique<Jpeg>(bytes);
    int width = 0, height = 0;
    // Leaves the width at 0, by which readRows() knows that there is nothing to read.
    if (!codec_->open(width, height) || !isSanePicture(width, height)) return;
    width_ = width;
    height_ = height;
}

PictureReader::~PictureReader() = default;

bool PictureReader::readRows(uint8_t* pixels, int count)
{
    if (width_ == 0 || !codec_->readRows(pixels, count)) return false;
    // Goes from true to false at the first row with a pixel below 255 and never back.
    if (premultiply(pixels, size_t(width_) * size_t(count))) opaque_ = false;
    return true;
}

} // namespace engine
