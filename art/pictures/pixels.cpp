/*
 * Holds a picture in a cairo surface, reads it from a PNG or renders it from SVG, and writes it as
 * PNG or JPEG. Both ways in end in 32-bit ARGB with premultiplied alpha, the layout that isOpaque
 * and the two savers rely on when they go through the rows. Failures reported by cairo, librsvg
 * and libpng are turned into exceptions.
 */
#include "art/pictures/pixels.h"

#include <cairo.h>
#include <cstdio>
#include <jpeglib.h>
#include <librsvg/rsvg.h>
#include <png.h>

#include <stdexcept>
#include <vector>

#include "art/workshop/files.h"

namespace art
{

// Takes over the surface. surface_ is already set when the check throws, so a failed surface is
// destroyed as well.
Pixels::Pixels(cairo_surface_t* surface) : surface_(surface, cairo_surface_destroy)
{
    if (cairo_surface_status(surface) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error(cairo_status_to_string(cairo_surface_status(surface)));
}

Pixels::Pixels(int width, int height) : Pixels(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)) {}

Pixels Pixels::fromPng(const std::filesystem::path& file)
{
    Pixels loaded(cairo_image_surface_create_from_png(file.c_str()));
    // cairo chooses the format of a loaded surface by the kind of PNG, for example one without
    // alpha. Painting it onto a fresh ARGB surface gives row the same layout for every picture.
    Pixels pixels(loaded.width(), loaded.height());
    cairo_t* cairo = cairo_create(pixels.surface());
    cairo_set_source_surface(cairo, loaded.surface(), 0, 0);
    cairo_paint(cairo);
    cairo_destroy(cairo);
    return pixels;
}

Pixels Pixels::fromSvg(const std::string& document, int width, int height)
{
    auto check = [](GError* error, bool isFine) {
        if (isFine) return;
        // The message is copied before g_clear_error frees it.
        std::string what = error ? error->message : "unknown reason";
        g_clear_error(&error);
        throw std::runtime_error("the drawing is no valid SVG: " + what);
    };
    GError* error = nullptr;
    std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
        rsvg_handle_new_from_data((const guint8*)document.data(), document.size(), &error), g_object_unref);
    check(error, handle != nullptr);
    Pixels pixels(width, height);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cairo(cairo_create(pixels.surface()), cairo_destroy);
    // The document is scaled to fit into this rectangle, whatever size it states itself.
    RsvgRectangle view = {0, 0, (double)width, (double)height};
    bool isDrawn = rsvg_handle_render_document(handle.get(), cairo.get(), &view, &error);
    check(error, isDrawn);
    // cairo wants a flush before its pixels are read directly, as row does.
    cairo_surface_flush(pixels.surface());
    return pixels;
}

int Pixels::width() const
{
    return cairo_image_surface_get_width(surface());
}

int Pixels::height() const
{
    return cairo_image_surface_get_height(surface());
}

uint32_t* Pixels::row(int y) const
{
    // The stride counts bytes, so the step to the row is made before the cast to whole pixels.
    return (uint32_t*)(cairo_image_surface_get_data(surface()) + y * cairo_image_surface_get_stride(surface()));
}

bool Pixels::isOpaque() const
{
    // Alpha is the top byte of a pixel; the first one below 255 settles the answer.
    for (int y = 0; y < height(); ++y)
        for (int x = 0; x < width(); ++x)
            if (row(y)[x] >> 24 != 255) return false;
    return true;
}

void Pixels::save(const std::filesystem::path& file) const
{
    // The extension has to be exactly ".jpg"; anything else is written as PNG.
    if (file.extension() == ".jpg")
        saveJpeg(file);
    else
        savePng(file);
}

static std::shared_ptr<FILE> openToWrite(const std::filesystem::path& path)
{
    // A shared_ptr calls its deleter for a null pointer too, so the deleter has to check whether
    // fopen gave a file.
    std::shared_ptr<FILE> file(std::fopen(path.c_str(), "wb"), [](FILE* f) { return f ? std::fclose(f) : 0; });
    if (!file) throw std::runtime_error("can't write " + path.string());
    return file;
}

void Pixels::savePng(const std::filesystem::path& path) const
{
    auto file = openToWrite(path);
    // A picture without transparency is written without its alpha channel, three bytes a pixel
    // instead of four.
    int channels = isOpaque() ? 3 : 4;
    std::vector<uint8_t> line(width() * channels);
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    // libpng reports an error by jumping back to here with a value other than 0. file and line are
    // made before this point, so the jump skips no destructor and the exception releases both.
    if (setjmp(png_jmpbuf(png))) {
        png_destroy_write_struct(&png, &info);
        throw std::runtime_error("can't write " + path.string());
    }
    png_init_io(png, file.get());
    png_set_IHDR(png, info, width(), height(), 8, channels == 4 ? PNG_COLOR_TYPE_RGB_ALPHA : PNG_COLOR_TYPE_RGB,
                 PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_set_compression_level(png, 5);
    png_set_filter(png, 0, PNG_FILTER_NONE); // drawings are smaller so, and sooner read
    png_write_info(png, info);
    for (int y = 0; y < height(); ++y) {
        uint8_t* out = line.data();
        for (int x = 0; x < width(); ++x) {
            uint32_t pixel = row(y)[x], alpha = pixel >> 24;
            for (int shift = 16; shift >= 0; shift -= 8) {
                // cairo stores colours multiplied by alpha, PNG wants them plain. Half of alpha is
                // added to round: 64 at alpha 128 gives (16320 + 64) / 128 = 128. Alpha 0 is kept
                // apart to avoid dividing by it.
                uint32_t value = pixel >> shift & 255;
                *out++ = alpha == 0 ? 0 : std::min(255u, (value * 255 + alpha / 2) / alpha);
            }
            if (channels == 4) *out++ = alpha;
        }
        png_write_row(png, line.data());
    }
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);
}

void Pixels::saveJpeg(const std::filesystem::path& path) const
{
    jpeg_compress_struct jpeg;
    jpeg_error_mgr errors;
    jpeg.err = jpeg_std_error(&errors);
    jpeg_create_compress(&jpeg);
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    // libjpeg allocates this buffer itself and sets bytes and size; the memory is the caller's to
    // free.
    jpeg_mem_dest(&jpeg, &bytes, &size);
    jpeg.image_width = width();
    jpeg.image_height = height();
    jpeg.input_components = 3;
    jpeg.in_color_space = JCS_RGB;
    // The defaults depend on the colour space set above, and they include a quality, so the
    // quality has to be set afterwards.
    jpeg_set_defaults(&jpeg);
    jpeg_set_quality(&jpeg, 90, TRUE);
    jpeg_start_compress(&jpeg, TRUE);
    std::vector<uint8_t> line(width() * 3);
    for (int y = 0; y < height(); ++y) {
        // JPEG has no alpha. The premultiplied colours are taken as they are, which shows
        // transparent parts as if they lay on black.
        for (int x = 0; x < width(); ++x)
            for (int i = 0; i < 3; ++i) line[x * 3 + i] = row(y)[x] >> (16 - 8 * i) & 255;
        JSAMPROW lines[] = {line.data()};
        jpeg_write_scanlines(&jpeg, lines, 1);
    }
    jpeg_finish_compress(&jpeg);
    jpeg_destroy_compress(&jpeg);
    // Frees the buffer even when writeFile throws.
    std::unique_ptr<unsigned char, decltype(&std::free)> owner(bytes, std::free);
    writeFile(path, {(const char*)bytes, size});
}

} // namespace art
