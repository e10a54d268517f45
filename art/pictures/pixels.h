#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>

typedef struct _cairo_surface cairo_surface_t;

namespace art
{

// A drawn picture: premultiplied ARGB, one 32-bit number a pixel.
class Pixels
{
public:
    Pixels(int width, int height); // transparent
    static Pixels fromSvg(const std::string& document, int width, int height);
    static Pixels fromPng(const std::filesystem::path& file);

    int width() const;
    int height() const;
    uint32_t* row(int y) const;
    cairo_surface_t* surface() const { return surface_.get(); } // call cairo_surface_mark_dirty after writing to rows

    // PNG, or JPEG when the name ends so.
    void save(const std::filesystem::path& file) const;

private:
    explicit Pixels(cairo_surface_t* surface);
    void savePng(const std::filesystem::path& file) const;
    void saveJpeg(const std::filesystem::path& file) const;
    bool isOpaque() const;

    std::shared_ptr<cairo_surface_t> surface_;
};

} // namespace art
