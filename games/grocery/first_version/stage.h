#pragma once

#include <array>
#include <optional>

#include "games/grocery/first_version/object_database.h"

namespace DezoRurozir
{

struct Level {
    int kind = 0; // of its requests, 1 to 17
    int rows = 0, columns = 0;
    std::vector<std::string> classes;
    std::vector<std::string> sentenceIds; // for each question type, one for each opening
};

// In the order of their phrases.
enum Location {
    kInMiddleRow,
    kInTopRow,
    kInBottomRow,
    kInCenter,
    kOnLeft,
    kOnRight, // on the shelves
    kNextTo,
    kBelow,
    kAbove,
    kRightOf,
    kLeftOf, // beside the reference
    kBeginning,
    kEnd, // of a row
    kTopRow,
    kMiddleRow,
    kBottomRow
};

enum class Adjective { plain, counted, comparative, superlative };

// One request and its shelves.
struct Stage {
    Objects wanted;                                      // begins with one of each answer group
    Objects distractors;                                 // begins with the reference, where the request names one
    std::vector<std::optional<DezoRurozirObject>> cells; // row by row from the top

    int questionType = 1, groupCount = 1;
    bool classMode = false; // the request names the class and not the object
    std::array<int, 2> requiredCount{1, 0};
    std::array<Adjective, 2> adjectives{};
    Location location = kInMiddleRow, rowRule = kTopRow;
};

// None where the level's classes and shelves don't allow for its kind. What is `bought` isn't asked for again,
// as long as there is something else.
std::optional<Stage> genProblem(const DezoRurozirObjectDatabase& database, const Level& level, int solvedCount,
                                const Objects& bought);

// False where the goods don't fill the level's shelves.
bool placeGoods(Stage& stage, const Level& level);

} // namespace DezoRurozir
