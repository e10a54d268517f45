/*
 * Holds the plain data of a round: a Thing is what gets compared, a Wish adds its balloon picture,
 * and a Level carries the lists, the wishes and the rules for matching. drawLevel fills a Level
 * from the JSON that generateParameters reads.
 */
#pragma once

#include <vector>

#include "app/problem_bank.h"

namespace SortingBrothers
{

inline const std::string kFolder = "SortingBrothers/", kObjects = "game_common/objects/";
constexpr float kSmall = 0.7f;

class SortingBroProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;
};

struct Thing {
    std::string name, color;
    bool small = false;

    // For the name "cup" and the ending "shadow" this gives
    // "game_common/objects/cup/cup_shadow.png".
    std::string getPath(const std::string& ending) const
    {
        return kObjects + name + "/" + name + "_" + ending + ".png";
    }
};

struct Wish {
    Thing thing;
    std::string picture; // in the balloon
};

struct Level {
    std::vector<std::string> objects, colors; // what the belt brings
    std::vector<Wish> wishes;                 // one a brother; none where the lists can't serve them
    int needCount = 0;
    bool checksColor = false, checksScale = false;
    bool hasSmall = false, hasSmallLooking = false;

    // A small wish is met by a large thing as long as checksScale is off; colour works the same
    // way with checksColor.
    bool fits(const Thing& wanted, const Thing& thing) const
    {
        return thing.name == wanted.name && (!checksColor || thing.color == wanted.color) &&
               (!checksScale || thing.small == wanted.small);
    }
};

Level drawLevel(const Json::Value& file);

} // namespace SortingBrothers
