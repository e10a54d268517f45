#include "engine/html/nesting_limit.h"

#include <algorithm>
#include <cctype>
#include <map>
#include <set>

namespace engine
{

static constexpr int kMostTags = 100, kMostTables = 3; // within each other

// These end by themselves, before the next of their kind at the latest.
static const std::set<std::string> kEndless{"a",     "area",   "base", "body",  "br",     "caption", "col", "colgroup",
                                            "embed", "head",   "hr",   "html",  "img",    "input",   "li",  "link",
                                            "meta",  "option", "p",    "param", "source", "tbody",   "td",  "tfoot",
                                            "th",    "thead",  "tr",   "track", "wbr"};
// What looks like tags within these is none of the page's.
static const std::set<std::string> kWhole{"iframe", "script", "style", "svg", "textarea", "title"};

namespace
{

// What begins with a "<" in a page of small letters.
struct Tag {
    Tag(const std::string& html, size_t at) : closes(html[at + 1] == '/')
    {
        for (size_t i = at + 1 + closes; std::isalnum(static_cast<unsigned char>(html[i])); ++i) name += html[i];
        bool isWhole = !closes && kWhole.contains(name);
        end = name.empty() ? at + 1 : isWhole ? html.find("</" + name, at) : html.find('>', at) + 1;
        if (end == 0 || end == html.npos) end = html.size();
    }

    std::string name; // "" when it is none
    bool closes;
    size_t end;
};

// The tags around what is read.
class Nesting
{
public:
    bool take(const Tag& tag) // false: it lies too deep
    {
        if (tag.name.empty() || kEndless.contains(tag.name) || kWhole.contains(tag.name)) return true;
        int& alike = open_[tag.name];
        if (tag.closes) {
            if (alike > 0) --alike, --depth_;
            return true;
        }
        if (depth_ == kMostTags || (tag.name == "table" && alike == kMostTables)) return false;
        ++alike, ++depth_;
        return true;
    }

private:
    std::map<std::string, int> open_;
    int depth_ = 0;
};

} // namespace

std::string limitNesting(const std::string& html)
{
    std::string small = html, page;
    std::ranges::transform(small, small.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    Nesting nesting;
    for (size_t at = 0; at < html.size();) {
        size_t next = std::min(small.find('<', at), html.size());
        page.append(html, at, next - at);
        if (next == html.size()) break;
        Tag tag(small, next);
        bool isDrawing = tag.name == "svg"; // which can't be shown
        if (!isDrawing && nesting.take(tag)) page.append(html, next, tag.end - next);
        at = tag.end;
    }
    return page;
}

} // namespace engine
