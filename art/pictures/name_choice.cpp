/*
 * Expands the braces in a file name into all the names they stand for and remembers what each name
 * chose, so that other texts can follow the choice. expand is recursive: it takes the first pair
 * of braces and joins each of its texts with each expansion of the rest. This collects one pick
 * per outermost pair, and fillIn and alternative look up those picks by position.
 */
#include "art/pictures/name_choice.h"

#include <cctype>
#include <stdexcept>

namespace art
{

static size_t closingBrace(const std::string& text, size_t open)
{
    int depth = 0;
    for (size_t i = open; i < text.size(); ++i) {
        if (text[i] == '{') ++depth;
        // Only the brace that brings the depth back to 0 counts, so inner pairs are passed over.
        if (text[i] == '}' && --depth == 0) return i;
    }
    throw std::runtime_error("a brace isn't closed in \"" + text + "\"");
}

static std::vector<std::string> split(const std::string& text, char separator)
{
    std::vector<std::string> parts(1);
    int depth = 0;
    for (char c : text) {
        depth += (c == '{') - (c == '}');
        // Separators within inner braces don't split: "a,{b,c}" gives "a" and "{b,c}". An empty
        // text still gives one empty part.
        if (c == separator && depth == 0)
            parts.emplace_back();
        else
            parts.back() += c;
    }
    return parts;
}

// "01..12" counts with as many digits as it begins with, "a..h" goes through the alphabet.
static std::vector<std::string> range(const std::string& from, const std::string& to)
{
    // Stays empty when the end lies before the beginning, and then the whole pattern expands to no
    // names.
    std::vector<std::string> all;
    if (std::isdigit((unsigned char)from[0])) {
        for (int i = std::stoi(from), last = std::stoi(to); i <= last; ++i) {
            std::string number = std::to_string(i);
            if (number.size() < from.size()) number.insert(0, from.size() - number.size(), '0');
            all.push_back(number);
        }
    } else {
        for (char c = from[0]; c <= to[0]; ++c) all.emplace_back(1, c);
    }
    return all;
}

std::vector<NameChoice> NameChoice::expand(const std::string& pattern)
{
    size_t open = pattern.find('{');
    if (open == std::string::npos) {
        // A name without braces ends the recursion and has no picks.
        NameChoice plain;
        plain.name_ = pattern;
        return {plain};
    }
    size_t close = closingBrace(pattern, open);
    std::string inner = pattern.substr(open + 1, close - open - 1);
    std::vector<std::string> texts;
    size_t dots = inner.find("..");
    // A range needs something on both sides of the dots and neither comma nor inner brace.
    // Otherwise it is a list whose parts are expanded and flattened: {a,b{1,2}} gives a, b1 and b2
    // as three choices of one pick.
    if (inner.find_first_of("{,") == std::string::npos && dots != std::string::npos && dots > 0 &&
        dots + 2 < inner.size())
        texts = range(inner.substr(0, dots), inner.substr(dots + 2));
    else
        for (const std::string& part : split(inner, ','))
            for (const NameChoice& choice : expand(part)) texts.push_back(choice.name_);

    std::vector<NameChoice> all;
    std::vector<NameChoice> tails = expand(pattern.substr(close + 1));
    // The first braces vary slowest: {x,y}{1,2} gives x1, x2, y1, y2.
    for (size_t i = 0; i < texts.size(); ++i)
        for (const NameChoice& tail : tails) {
            NameChoice choice;
            choice.name_ = pattern.substr(0, open) + texts[i] + tail.name_;
            choice.picks_ = {{texts[i], i, texts.size()}};
            choice.picks_.insert(choice.picks_.end(), tail.picks_.begin(), tail.picks_.end());
            all.push_back(choice);
        }
    return all;
}

std::string NameChoice::fillIn(const std::string& text) const
{
    std::string filled;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '{') {
            size_t close = closingBrace(text, i);
            // The chosen alternative is filled in again, so it may itself contain $1 or further
            // braces.
            filled += fillIn(alternative(text.substr(i + 1, close - i - 1)));
            // Leaves i on the closing brace, which the loop then steps over.
            i = close;
        } else if (text[i] == '$' && i + 1 < text.size() && std::isdigit((unsigned char)text[i + 1])) {
            // Just one digit is read: $12 is the first pick followed by a 2.
            size_t group = text[++i] - '0';
            if (group < 1 || group > picks_.size())
                throw std::runtime_error("$" + std::to_string(group) + " has no braces in the file name");
            filled += picks_[group - 1].text;
        } else {
            filled += text[i];
        }
    }
    return filled;
}

std::string NameChoice::alternative(const std::string& group) const
{
    size_t number = 1, start = 0;
    // A digit and a colon name the braces to follow, otherwise it is the first pair. When the
    // second pick has index 1, {2:big|small} becomes small.
    if (group.size() > 1 && std::isdigit((unsigned char)group[0]) && group[1] == ':') {
        number = group[0] - '0';
        start = 2;
    }
    if (number < 1 || number > picks_.size())
        throw std::runtime_error("{" + group + "} has no braces in the file name to follow");
    std::vector<std::string> parts = split(group.substr(start), '|');
    const Pick& pick = picks_[number - 1];
    // Too few alternatives fail only for the names that need the absent one: with three names,
    // {a|b} throws for the third.
    if (pick.index >= parts.size()) throw std::runtime_error("{" + group + "} has nothing for \"" + pick.text + "\"");
    // A skeleton with one skin may use a character that is drawn for more.
    if (pick.count > 1 && parts.size() > pick.count)
        throw std::runtime_error("{" + group + "} has more than the " + std::to_string(pick.count) + " of the name");
    return parts[pick.index];
}

} // namespace art
