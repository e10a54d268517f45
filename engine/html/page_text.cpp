#include "engine/html/page_text.h"

#include <algorithm>
#include <cctype>
#include <set>

namespace engine
{

std::string readPageText(const std::string& html)
{
    static const std::set<std::string> kUnseen{"script", "style", "title"};
    static const std::set<std::string> kWithinLine{"a",     "b",    "em",     "font", "i",   "img", "s",
                                                   "small", "span", "strong", "sub",  "sup", "u"};
    constexpr size_t kLongest = 100'000;
    std::string small = html, text;
    std::ranges::transform(small, small.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    auto isFull = [&](char next) { return text.size() >= kLongest && (next & 0xC0) != 0x80; }; // no letter is cut
    for (size_t at = 0; at < html.size() && !isFull(html[at]); ++at) {
        if (html[at] != '<') {
            text += std::isspace(static_cast<unsigned char>(html[at])) ? ' ' : html[at];
            continue;
        }
        bool closes = small.compare(at, 2, "</") == 0;
        size_t begin = at + 1 + closes, end = begin;
        while (end < small.size() && std::isalnum(static_cast<unsigned char>(small[end]))) ++end;
        std::string name = small.substr(begin, end - begin);
        if (!closes && kUnseen.contains(name)) end = small.find("</" + name, end);
        if (small.compare(at, 4, "<!--") == 0) end = small.find("--", at + 4);
        at = std::min(small.find('>', end), small.size());
        if (!kWithinLine.contains(name) && !text.empty() && !text.ends_with('\n')) text += '\n';
    }
    return text;
}

} // namespace engine
