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
        : _width(width), _height(height), _idPrefix(std::move(idPrefix))
    {
    }

    float width() const { return _width; }
    float height() const { return _height; }

    void add(const std::string& svg) { _body += svg; }

    // printf for SVG: sketch.draw("<circle r='%g' fill='%s'/>", r, color.svg().c_str())
    [[gnu::format(printf, 2, 3)]] void draw(const char* format, ...);

    // Puts all that was drawn since then into a group, for effects and turns: wrap(0, "opacity='0.5'").
    size_t mark() const { return _body.size(); }
    void wrap(size_t since, const std::string& attributes);
    void cut(size_t since) { _body.resize(since); }
    std::string since(size_t mark) const { return _body.substr(mark); }

    std::string newId(); // for gradients and the like; a part's sketch takes one as its prefix
    std::string document() const;

private:
    float _width, _height;
    std::string _idPrefix, _body;
    int _ids = 0;
};

std::string format(const char* format, ...) __attribute__((format(printf, 1, 2)));

} // namespace art
