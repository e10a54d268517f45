#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace WordKicker
{

// Places in the text are counted in bytes.
struct WordKickerProblemStruct {
    std::string text; // with the answer in it
    std::string sound, answer;
    std::vector<std::string> wrongChoices;
    int timeLimit = 0; // seconds; below 1: none
    size_t blankPos = 0;
    size_t lineBreakPos = 0; // 0: one line

    // Of a sheet's text: "3 + 4@= [7]" has its answer in brackets and breaks at the "@".
    static std::optional<WordKickerProblemStruct> parse(std::string text);
    std::vector<std::string> drawChoices() const;
};

std::vector<WordKickerProblemStruct> readProblems(int level);
std::vector<WordKickerProblemStruct> drawProblems(int level); // those of one game
std::map<std::string, float> loadDurationsheet();             // the seconds of each reading

} // namespace WordKicker
