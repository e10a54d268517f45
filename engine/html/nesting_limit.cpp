#include "engine/html/nesting_limit.h"

#include <algorithm>
#include <cctype>
#include <map>
#include <set>

namespace engine
{

static constexpr int kMostTags = 100, kMostTables = 3; // within each other

// These end by themselves, before the next of their kind at the latest.
static const std::set<std::string> kEndless{"a",  "area",  "base",  "body",   "br", "caption", "col",    "colgroup",
                                            "dd", "dt",    "embed", "head",   "hr", "html",    "img",    "input",
                                            "li", "link",  "meta",  "option", "p",  "param",   "source", "tbody",
                                            "td", "tfoot", "th",    "thead",  "tr", "track",   "wbr"};
// What looks like a tag within these is text.
static const std::set<std::string> kTexts{"iframe", "script", "style", "textarea", "title"};

namespace
{

// What begins with a "<" in a page of small letters.
struct Tag {
    Tag(const std::string& html, size_t at) : closes(html[at + 1] == '/')
    {
        for (size_t i = at + 1 + closes; std::isalnum(static_cast<unsigned char>(html[i])); ++i) name += html[i];
        bool isText = !closes && kTexts.contains(name);
        end = name.empty() ? at + 1 : isText ? html.find("</" + name, at) : html.find('>', at) + 1;
        if (end == 0 || end == html.npos) end = html.size();
        isWhole = std::string_view(html).substr(0, end).ends_with("/>");
    }

    std::string name;     // "" when it is none
    bool closes, isWhole; // "</g>", "<g/>"
    size_t end;
};

// The tags around what is read.
class Nesting
{
public:
    bool take(const Tag& tag) // false: it had better be left out
    {
        bool isForeign = open_["svg"] + open_["math"] > 0; // where nothing ends by itself
        if (tag.name.empty() || kTexts.contains(tag.name) || (kEndless.contains(tag.name) && !isForeign)) return true;
        if (tag.isWhole && (tag.name == "svg" || open_["svg"] > 0)) return false; // a drawing's, which nobody sees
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
        if (nesting.take(tag)) page.append(html, next, tag.end - next);
        at = tag.end;
    }
    return page;
}

} // namespace engine
