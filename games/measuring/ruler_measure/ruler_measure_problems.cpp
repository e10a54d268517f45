/*
 * Turns the sheet rows of a level into problems. drawProblems keeps the rows of one set, groups
 * them by problem number and draws one row from each group; read then converts that row, leaving
 * out things and follow-ups that can't be used.
 */
#include "games/measuring/ruler_measure/ruler_measure_problems.h"

#include "gamekit/param_manager.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::RulerMeasure
{

enum Column : size_t { kNumber = 1, kSet, kType, kUnit, kOrientation, kThings, kQuestion = 15, kFollowUps, kEnd = 24 };

static const std::map<std::string, Type> kTypes{
    {"static_ruler_single_object", Type::thingAtRuler}, {"static_ruler_multiple_objects", Type::thingsToDrag},
    {"movable_ruler_single_line", Type::singleLine},    {"movable_ruler_multiple_lines", Type::multipleLines},
    {"movable_ruler_two_objects", Type::twoThings},     {"movable_ruler_three_objects", Type::threeThings}};

static ProblemStruct read(const SheetRow& row, Type type)
{
    ProblemStruct problem{type, row[kUnit], row[kQuestion], row[kOrientation] == "horizontal", {}, {}};
    // Three columns to a thing: id, length, name. An empty id or a length of 0 leaves out just
    // that thing.
    for (size_t i = kThings; i < kQuestion; i += 3)
        if (int length = SimpleUtil::stoi(row[i + 1]); !row[i].empty() && length > 0)
            problem.things.push_back({row[i], row[i + 2], length});
    for (size_t i = kFollowUps; i < kEnd; i += 4) {
        FollowUp next{row[i] == "answerbox", row[i + 1], SimpleUtil::split(row[i + 2], '/'), row[i + 3]};
        // A typed follow-up needs a number from 0 up, and a choice needs its answer among its own
        // choices.
        if (next.isTyped ? SimpleUtil::stoi(next.answer) >= 0
                         : row[i] == "choice" && SimpleUtil::vectorIn(next.choices, next.answer))
            problem.followUps.push_back(next);
    }
    return problem;
}

std::vector<ProblemStruct> drawProblems(int level, bool metricOnly)
{
    std::map<int, std::vector<SheetRow>> groups;
    int number = 0;
    std::string type;
    for (SheetRow& row : readLevelRows(level)) {
        if ((row[kSet] == "mixed") == metricOnly) continue;
        for (std::string& cell : row) cell = SimpleUtil::trim(cell);
        // Number and type may stand only in the first row of a block; the rows below with empty
        // cells take them over.
        if (!row[kNumber].empty()) number = SimpleUtil::stoi(row[kNumber]);
        if (!row[kType].empty()) type = row[kType];
        groups[number].push_back(row);
    }
    // The last type read holds for the whole level, so an unknown one leaves no problems.
    if (!kTypes.contains(type)) return {};

    std::vector<ProblemStruct> problems;
    for (auto& [n, rows] : groups) {
        // Worksheet tests see every row of a group.
        if (!ParamManager::getInstance()->isTestingWorksheets()) rows = {SheetRow(pick(rows))};
        for (const SheetRow& row : rows)
            if (ProblemStruct problem = read(row, kTypes.at(type)); !problem.things.empty() && !problem.unit.empty())
                problems.push_back(problem);
            else
                reportMissing("problem", "RulerMeasure: " + row[kQuestion]);
    }
    // The map sorts by number, and the mixed set keeps that order.
    if (metricOnly) shuffle(problems);
    return problems;
}

} // namespace HalvoGameCommon::RulerMeasure
