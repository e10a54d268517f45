#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

namespace art
{

struct RecipeLine {
    std::string place, text;
    size_t indent = 0;
};

// Lines that many figures share but for some words: "like NAME color=red" stands for those of
// the pattern, with "red" for "$color".
class Patterns
{
public:
    // The heading names the pattern and the usual words: "pattern NAME color=blue".
    void add(const RecipeLine& heading, std::vector<RecipeLine> lines);

    // With the patterns' lines in place of those that begin with "like". "$name" is the figure's.
    std::vector<RecipeLine> unfold(const std::vector<RecipeLine>& lines, const std::string& name) const;

private:
    using Values = std::map<std::string, std::string>;
    struct Pattern {
        Values usual;
        std::vector<RecipeLine> lines;
    };

    void unfold(const RecipeLine& like, Values values, std::set<std::string>& used, std::vector<RecipeLine>& into,
                int depth) const;

    std::map<std::string, Pattern> patterns_;
};

} // namespace art
