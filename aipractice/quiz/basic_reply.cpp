/*
 * Turns the server's JSON into a BasicReply and prints that for developers. The constructor puts 0
 * or an empty text where a value is missing or of another type, so describe() and its helpers can
 * read the fields without looking at the JSON again.
 */
#include "aipractice/quiz/basic_reply.h"

#include <json/value.h>

#include "foundation/vesk_util.h"

namespace AIPracticeQuiz
{

BasicReply::BasicReply(const Json::Value& data)
{
    auto getInt = [&](const char* key) { return data[key].isInt() ? data[key].asInt() : 0; };
    auto getText = [](const Json::Value& value) { return value.isString() ? value.asString() : ""; };
    calculatedLevel = getInt("calculatedLevel");
    problem = AIProblemInfo::parse(getText(data["problemId"]));
    if (problem) problem->problemLevel = getInt("problemLevel");
    placement = data["modePlacement"] == true;
    stairCase = getInt("problemStairCase");
    // An entry that is no string stays as an empty one, because stairCase counts positions in this
    // list.
    for (const Json::Value& entry : data["dump"]) dump.push_back(getText(entry));
}

static std::string getPiece(const std::string& entry, size_t index)
{
    auto pieces = VeskUtil::split(entry, '-');
    return index < pieces.size() ? pieces[index] : "";
}

// Empty entries are passed over and not counted. With two signs, the first three levels are
// additions and the next three subtractions, so 4 to 9 become "Add - 4, 5, 6 / Sub - 7, 8, 9", and
// further entries are dropped.
static std::string listLevels(const std::vector<std::string>& dump, AIOperationType operation)
{
    constexpr const char* kHeadings[] = {"Add - ", "Mul - ", "Div - "};
    constexpr int kEachSign = 3; // staircases
    bool hasTwoSigns = operation == AIOperationType::addSub;
    std::string list;
    int count = 0;
    for (const std::string& entry : dump) {
        if (entry.empty() || (hasTwoSigns && count == 2 * kEachSign)) continue;
        list += count == 0 ? kHeadings[size_t(operation)] : hasTwoSigns && count == kEachSign ? " / Sub - " : ", ";
        list += VeskUtil::removeSpaces(getPiece(entry, 1));
        ++count;
    }
    return list;
}

std::string BasicReply::describe(AIOperationType operation) const
{
    std::string text = std::string("\nIsPlacementTest : ") + (placement ? "TRUE" : "FALSE") +
                       "\nBASIC Level : " + std::to_string(calculatedLevel) +
                       "\nStairCase Levels: " + listLevels(dump, operation);
    auto addStairCase = [&](const std::string& entry) {
        text += "\nCurrentStairCase : " + getPiece(entry, 0) + "\nHistory : " + getPiece(entry, 2);
    };
    // As a size_t a negative index becomes huge, so this one comparison turns away both ends.
    if (size_t(stairCase) < dump.size()) addStairCase(dump[size_t(stairCase)]);
    if (placement) addStairCase("");
    return problem ? text + "\nProb Level : " + std::to_string(problem->problemLevel) + problem->describe() : text;
}

} // namespace AIPracticeQuiz
