#include "engine/html/style_reader.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <cstdlib>
#include <ranges>
#include <vector>

namespace engine
{

namespace
{

// Up to the next "{", "}" or ";".
struct Piece {
    // Where a name ends and its value begins; npos for selectors and the like.
    size_t findColon() const { return end == '{' || text.find('@') != std::string::npos ? text.npos : text.find(':'); }

    std::string text;
    char end = 0;
};

std::vector<Piece> split(const std::string& css)
{
    std::vector<Piece> pieces(1);
    char quote = 0;
    int brackets = 0;
    for (size_t i = 0; i < css.size(); ++i) {
        char c = css[i];
        if (!quote && css.compare(i, 2, "/*") == 0) {
            i = css.find("*/", i + 2);
            if (i == css.npos) break;
            ++i;
            continue;
        }
        if (quote)
            quote = c == quote ? 0 : quote;
        else if (c == '"' || c == '\'')
            quote = c;
        else if (c == '(' || c == ')')
            brackets += c == '(' ? 1 : -1;
        else if (brackets <= 0 && (c == '{' || c == '}' || c == ';')) {
            pieces.back().end = c;
            pieces.emplace_back();
            continue;
        }
        pieces.back().text += c;
    }
    return pieces;
}

std::string trim(const std::string& text)
{
    size_t first = text.find_first_not_of(" \t\r\n"), last = text.find_last_not_of(" \t\r\n");
    return first == text.npos ? "" : text.substr(first, last - first + 1);
}

bool isReadable(const std::string& value)
{
    static constexpr std::array<std::string_view, 4> kUnknownWords{"initial", "unset", "revert", "currentcolor"};
    static constexpr std::array<std::string_view, 3> kFunctions{"url", "rgb", "rgba"};
    std::string word = trim(value);
    std::ranges::transform(word, word.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    if (std::ranges::find(kUnknownWords, word) != kUnknownWords.end()) return false;
    if (word.starts_with('#') && (word.size() == 5 || word.size() == 9)) return false; // with an opacity
    size_t open = word.find('(');
    if (open == word.npos) return true;
    size_t name = word.find_last_of(" ,", open) + 1;
    return std::ranges::find(kFunctions, std::string_view(word).substr(name, open - name)) != kFunctions.end();
}

// "hsl(210, 25%, 8%)" as "rgb(15,20,25)"
std::string convertHues(std::string value)
{
    for (size_t at; (at = value.find("hsl")) != value.npos;) {
        size_t end = value.find(')', at);
        std::array<float, 3> hsl{};
        size_t next = at;
        for (float& number : hsl) {
            next = value.find_first_of("0123456789.", next);
            if (next > end || end == value.npos) return value;
            number = std::strtof(&value[next], nullptr);
            next = value.find_first_not_of("0123456789.", next);
        }
        auto [hue, saturation, light] = hsl;
        std::string rgb = "rgb(";
        for (float channel : {0.f, 8.f, 4.f}) {
            float place = std::fmod(channel + hue / 30, 12.f), reach = std::min(light, 100 - light) * saturation / 100;
            float part = light - reach * std::clamp(std::min(place - 3, 9 - place), -1.f, 1.f);
            rgb += std::to_string(std::lround(part * 2.55f)) + (channel == 4 ? ")" : ",");
        }
        value.replace(at, end + 1 - at, rgb);
    }
    return value;
}

} // namespace

std::optional<std::string> StyleReader::fillIn(std::string value) const
{
    constexpr size_t kLongest = 4000;
    constexpr int kMost = 50; // variables may hold each other
    static const std::string kVariable = "var(";
    int count = 0;
    for (size_t at; (at = value.rfind(kVariable)) != value.npos; ++count) { // the innermost first
        size_t from = at + kVariable.size(), end = value.find(')', from);
        if (end == value.npos || value.size() > kLongest || count == kMost) return {};
        std::string inside = value.substr(from, end - from);
        size_t comma = inside.find(',');
        auto known = variables_.find(trim(inside.substr(0, comma)));
        if (known == variables_.end() && comma == inside.npos) return {};
        value.replace(at, end - at + 1, known == variables_.end() ? inside.substr(comma + 1) : known->second);
    }
    if (value.size() > kLongest) return {};
    value = convertHues(value);
    return isReadable(value) ? std::optional(value) : std::nullopt;
}

// Each element is held against every selector, and what is long or deep takes far more than its share.
bool StyleReader::takesBlock(const std::string& selectors, int depth)
{
    constexpr int kMostSelectors = 4000, kDeepest = 5, kLongest = 300;
    for (auto selector : std::views::split(selectors, ',')) {
        ++selectors_;
        if (std::ranges::distance(selector) > kLongest) return false;
    }
    return selectors_ <= kMostSelectors && depth < kDeepest;
}

std::string StyleReader::read(const std::string& css)
{
    std::vector<Piece> pieces = split(css);
    for (const Piece& piece : pieces)
        if (size_t colon = piece.findColon(); colon != css.npos && trim(piece.text).starts_with("--"))
            variables_.try_emplace(trim(piece.text.substr(0, colon)), trim(piece.text.substr(colon + 1)));

    constexpr int kMostInBlock = 500;
    std::string readable;
    int depth = 0, skipped = 0; // open blocks
    int declared = 0;
    for (const Piece& piece : pieces) {
        int step = piece.end == '{' ? 1 : piece.end == '}' ? -1 : 0;
        if (skipped > 0 || (step > 0 && !takesBlock(piece.text, depth))) {
            skipped += step;
            continue;
        }
        depth += step;
        declared = step > 0 ? 0 : declared + 1;
        size_t colon = piece.findColon();
        if (colon == css.npos)
            readable += piece.text;
        else if (auto value = fillIn(piece.text.substr(colon + 1)); value && declared <= kMostInBlock)
            readable += piece.text.substr(0, colon + 1) + *value;
        if (piece.end) readable += piece.end;
    }
    return readable;
}

std::string StyleReader::readPage(const std::string& html)
{
    std::string page;
    size_t done = 0;
    for (size_t tag; (tag = html.find("<style", done)) != html.npos;) {
        size_t begin = html.find('>', tag), end = std::min(html.find("</style", tag), html.size());
        if (begin > end) break;
        page += html.substr(done, begin + 1 - done) + read(html.substr(begin + 1, end - begin - 1));
        done = end;
    }
    return page + html.substr(done);
}

} // namespace engine
