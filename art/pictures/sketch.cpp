#include "art/pictures/sketch.h"

#include <cstdarg>
#include <cstdio>

namespace art
{

static std::string formatList(const char* format, va_list arguments)
{
    va_list again;
    va_copy(again, arguments);
    std::string text(std::vsnprintf(nullptr, 0, format, arguments), '\0');
    std::vsnprintf(text.data(), text.size() + 1, format, again);
    va_end(again);
    return text;
}

std::string format(const char* format, ...)
{
    va_list arguments;
    va_start(arguments, format);
    std::string text = formatList(format, arguments);
    va_end(arguments);
    return text;
}

void Sketch::draw(const char* format, ...)
{
    va_list arguments;
    va_start(arguments, format);
    body_ += formatList(format, arguments);
    va_end(arguments);
}

void Sketch::wrap(size_t since, const std::string& attributes)
{
    body_.insert(since, "<g " + attributes + ">");
    body_ += "</g>";
}

std::string Sketch::newId()
{
    return idPrefix_ + std::to_string(ids_++) + "_";
}

std::string Sketch::document() const
{
    return format("<svg xmlns='http://www.w3.org/2000/svg' xmlns:xlink='http://www.w3.org/1999/xlink' width='%g' "
                  "height='%g' viewBox='0 0 %g %g'>",
                  width_, height_, width_, height_) +
           body_ + "</svg>";
}

} // namespace art
