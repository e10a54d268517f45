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
    _body += formatList(format, arguments);
    va_end(arguments);
}

void Sketch::wrap(size_t since, const std::string& attributes)
{
    _body.insert(since, "<g " + attributes + ">");
    _body += "</g>";
}

std::string Sketch::newId()
{
    return _idPrefix + std::to_string(_ids++) + "_";
}

std::string Sketch::document() const
{
    return format("<svg xmlns='http://www.w3.org/2000/svg' xmlns:xlink='http://www.w3.org/1999/xlink' width='%g' "
                  "height='%g' viewBox='0 0 %g %g'>",
                  _width, _height, _width, _height) +
           _body + "</svg>";
}

} // namespace art
