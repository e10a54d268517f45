#pragma once

#include <vector>

namespace HalvoGameCommon::ZoduzoVizi
{

struct Domino {
    int up = 0, down = 0; // a half has only `up`
    int getValue() const { return up + down; }
};

enum class Marks { pips, tallies };
enum class Shape { whole, half, single };

struct Problem {
    int question = 0;
    Marks marks = Marks::pips;
    std::vector<Domino> parts; // one or two that make the question
    Domino guide;              // lies there already, where the level has guides
    std::vector<Domino> deck;
};

struct Level {
    bool isMake = false, hasGuide = false;
    int slots = 1;
    Shape shape = Shape::whole; // of the pieces
    std::vector<Problem> problems;
};

Level drawLevel(int level);

} // namespace HalvoGameCommon::ZoduzoVizi
