#pragma once

#include <string>
#include <vector>

// The clips that say a sum in the child's language, for a ClipChain.
namespace HalvoGameCommon
{

std::string getWordClip(const std::string& word); // "plus"

// One for each of {"3", "+", "4", "=", "7"}, which may also begin with its result. Korean ends with one more.
std::vector<std::string> getEquationClips(const std::vector<std::string>& tokens);

// "Three times four" and "twelve", for factors from 1 to 12.
std::vector<std::string> getTimesTableClips(int a, int b);

} // namespace HalvoGameCommon
