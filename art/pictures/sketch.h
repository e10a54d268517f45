#pragma once

#include <string>

#include "art/pictures/layer.h"

namespace art
{

// The SVG of a picture while its layers are added.
class Sketch
{
public:
    Sketch(float width, float height, std::string idPrefix = "i")
        : width_(width), height_(height), idPrefix_(std::move(idPrefix))
    {
    }

    float width() const { return width_; }
    float height() const { return height_; }

    void add(const std::string& svg) { body_ += svg; }

    // printf for SVG: sketch.draw("<circle r='%g' fill='%s'/>", r, color.svg().c_str())
    [[gnu::format(printf, 2, 3)]] void draw(const char* format, ...);

    // Puts all that was drawn since then into a group, for effects and turns: wrap(0, "opacity='0.5'").
    size_t mark() const { return body_.size(); }
    void wrap(size_t since, const std::string& attributes);
    void cut(size_t since) { body_.resize(since); }
    std::string since(size_t mark) const { return body_.substr(mark); }

    std::string newId(); // for gradients and the like; a part's sketch takes one as its prefix
    std::string document() const;

private:
    float width_, height_;
    std::string idPrefix_, body_;
    int ids_ = 0;
};

std::string format(const char* format, ...) __attribute__((format(printf, 1, 2)));

} // namespace art
