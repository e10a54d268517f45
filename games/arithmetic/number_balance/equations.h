#pragma once

#include <array>
#include <string>
#include <vector>

namespace HalvoGameCommon::RazozaridIvuvevuve
{

// Three places a plate, from left to right. A lone number stands between two kNoPlace.
constexpr size_t kPlacesAPlate = 3, kPlaces = 2 * kPlacesAPlate;
using Tokens = std::array<std::string, kPlaces>;
inline constexpr char kNoPlace[] = "!";

// How a problem begins.
struct ProblemStruct {
    Tokens plates; // "" where a box is missing
    Tokens answer; // one way to balance them
    std::vector<std::string> tray;
    size_t trayPlaces = 0;
    bool rearranges = false; // the numbers on the plates can be moved
};

std::vector<ProblemStruct> loadProblems(int level);

bool isSign(const std::string& token);

enum class Plate { left, right };
int weigh(const Tokens& tokens, Plate plate);
std::string spell(const Tokens& tokens, Plate plate); // "3+4=7", or "7" alone

} // namespace HalvoGameCommon::RazozaridIvuvevuve
