#include "foundation/format_text.h"

#include <cstdarg>
#include <cstdio>

std::string formatText(const char* pattern, ...)
{
    va_list arguments, again;
    va_start(arguments, pattern);
    va_copy(again, arguments);
    int length = std::vsnprintf(nullptr, 0, pattern, arguments);
    std::string text(length > 0 ? size_t(length) : 0, '\0');
    std::vsnprintf(text.data(), text.size() + 1, pattern, again);
    va_end(again);
    va_end(arguments);
    return text;
}

std::string fillText(const std::string& pattern, const std::vector<std::string>& texts)
{
    std::string filled;
    size_t next = 0;
    for (size_t i = 0; i < pattern.size(); ++i) {
        char kind = pattern[i] == '%' && i + 1 < pattern.size() ? pattern[i + 1] : '\0';
        if (kind == 's' || kind == 'd') {
            if (next < texts.size()) filled += texts[next];
            ++next;
            ++i;
        } else {
            filled += pattern[i];
            if (kind == '%') ++i;
        }
    }
    return filled;
}
