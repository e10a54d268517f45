/*
 * Keeps named patterns and replaces each "like" line by the lines of its pattern, with the values
 * filled in. Patterns can call others, so unfolding is recursive and appends to one flat list in
 * order. Patterns have to be added before any line that uses them is unfolded.
 */
#include "art/figures/patterns.h"

#include <algorithm>

#include "art/figures/words.h"
#include "art/workshop/recipe_mistake.h"

namespace art
{

// The name and the values of "pattern NAME key=value" or "like NAME key=value".
static std::pair<std::string, std::map<std::string, std::string>> readCall(const RecipeLine& line)
{
    // The first word is skipped, as it is the same for all calls of a kind. A value runs from the
    // first "=" on, and a key given twice keeps its last value.
    std::vector<std::string> words = Words(line.text).all();
    if (words.size() < 2) throw RecipeMistake(line.place, "there is no name of a pattern");
    std::map<std::string, std::string> values;
    for (size_t i = 2; i < words.size(); ++i) {
        size_t equals = words[i].find('=');
        if (equals == std::string::npos) throw RecipeMistake(line.place, "\"" + words[i] + "\" must be as color=red");
        values[words[i].substr(0, equals)] = words[i].substr(equals + 1);
    }
    return {words[1], values};
}

static bool isCall(const RecipeLine& line)
{
    return line.text.starts_with("like ");
}

void Patterns::add(const RecipeLine& heading, std::vector<RecipeLine> lines)
{
    auto [name, usual] = readCall(heading);
    if (!patterns_.try_emplace(name, Pattern{usual, std::move(lines)}).second)
        throw RecipeMistake(heading.place, "there is a pattern \"" + name + "\" already");
}

std::vector<RecipeLine> Patterns::unfold(const std::vector<RecipeLine>& lines, const std::string& name) const
{
    std::vector<RecipeLine> all;
    for (const RecipeLine& line : lines) {
        // Fresh for each outer call, but shared by the calls within it, so a value that only an
        // inner pattern needs counts as used.
        std::set<std::string> used;
        if (isCall(line))
            unfold(line, {{"name", name}}, used, all, 0);
        else
            all.push_back(line);
    }
    return all;
}

void Patterns::unfold(const RecipeLine& like, Values values, std::set<std::string>& used, std::vector<RecipeLine>& into,
                      int depth) const
{
    // A pattern that calls itself would never end. The outer call has depth 0, so a ninth call
    // inside another throws.
    constexpr int kDeepest = 8;
    auto [name, given] = readCall(like);
    auto pattern = patterns_.find(name);
    if (pattern == patterns_.end()) throw RecipeMistake(like.place, "there is no pattern \"" + name + "\"");
    if (depth > kDeepest) throw RecipeMistake(like.place, name + " is like itself");
    // What was said further out holds.
    values.insert(given.begin(), given.end());
    // insert keeps what is there, so the outermost value wins, then the one in this call, then the
    // usual one. With color=red outside and color=blue here, $color is red. For the same reason
    // $name stays the name of the figure.
    values.insert(pattern->second.usual.begin(), pattern->second.usual.end());

    for (RecipeLine line : pattern->second.lines) {
        for (size_t at = 0; (at = line.text.find('$', at)) != std::string::npos;) {
            // A key is made of small letters only: with color=red, "$color.png" becomes "red.png".
            size_t end = std::min(line.text.find_first_not_of("abcdefghijklmnopqrstuvwxyz", at + 1), line.text.size());
            std::string key = line.text.substr(at + 1, end - at - 1);
            if (key.empty()) { // "$1" is for braces
                ++at;
                continue;
            }
            auto value = values.find(key);
            if (value == values.end()) throw RecipeMistake(like.place, name + " wants " + key + "=");
            line.text.replace(at, end - at, value->second);
            // Skips the inserted text, so a "$" in a value isn't replaced again.
            at += value->second.size();
            used.insert(key);
        }
        // Names the call as well as the line in the pattern, so a mistake can be traced to both.
        line.place = like.place + ", " + line.place;
        if (isCall(line))
            unfold(line, values, used, into, depth + 1);
        else
            into.push_back(line);
    }
    // Catches misspelled keys. It must wait until the inner calls have marked what they use.
    for (const auto& [key, value] : given)
        if (!used.contains(key)) throw RecipeMistake(like.place, name + " has no use for " + key + "=");
}

} // namespace art
