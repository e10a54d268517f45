#pragma once

#include <string>
#include <vector>

// The levels of a set of sums. Its text has six cells a line: the name, two lines that say 1, the
// number of levels, a heading, and then a line a level.
class ProblemMetadata
{
public:
    struct LevelInfo {
        int levelNumber = 0;
        std::string levelCode = ""; // for ProblemData::generateData()
        int levelParam = 0;
        bool isGenerated = true; // else its problems stand in a file
        int problemCount = 0;
        std::string levelData = "";
    };

    bool setData(const std::string& text); // what was read before a fault stays

    std::string descriptionName;
    int headerA = 0, headerB = 0, levelCount = 0;
    std::vector<LevelInfo> levelList;
};
