#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::LightItUp
{

// From the number that is given, on or back to the target.
struct Problem {
    int given = 0, target = 0;

    bool adds() const { return target > given; }
    int getRequired() const { return adds() ? target - given : given - target; }
    std::string getText(bool complete) const; // "3 + ? = 7", or with its 4
    bool operator==(const Problem&) const = default;
};

struct Level {
    int startValue = 0, maxValue = 0; // the ends of the number line
    std::vector<Problem> problems;
};

Level drawLevel(int level);

} // namespace HalvoGameCommon::LightItUp
