#pragma once

#include <json/value.h>
#include <string>

// What the three kinds of problem files share. art/practice/ writes them.
namespace PracticeFiles
{

inline const std::string kFolder = "Practice/PracticeProblemFiles/";

Json::Value readJson(const std::string& key); // null when there is none

// `whenAbsent` also in place of a list or an object.
std::string getText(const Json::Value& object, const std::string& key, const std::string& whenAbsent = "");

// The places of the problems that a game plays of so many: 15 at random, or all in order while
// the developers' switch is on.
inline constexpr size_t kProblemsAGame = 15;
std::vector<size_t> chooseProblems(size_t count);
Json::Value shuffleProblems(const Json::Value& problems);
void setPlaysAll(bool all);

} // namespace PracticeFiles
