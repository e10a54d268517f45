/*
 * Builds the animal runs of a level from the stage sheet, drawing one alternative row for each
 * stage. The set names the two animals, and the sequence is either read from the row or drawn at
 * random. Stages without a sequence are left out.
 */
#include "games/memory/learning_readiness_under_water/under_water_problems.h"

#include "foundation/vesk_util.h"
#include "gamekit/problems/problem_sheet.h"

namespace LearningReadinessUnderWater
{

using namespace HalvoGameCommon::UnderWater;

// One in each five is to be let pass, and no more than five to be tapped lie between two of those.
static std::vector<AnswerType> drawEightToTwo(int count)
{
    constexpr int kBlock = 5, kLongestGap = 5;
    std::vector<AnswerType> sequence;
    // Adds whole blocks of five, so a count of 12 gives 15 animals.
    for (int start = 0, gap = 0; start < count; start += kBlock) {
        // The gap is the number of animals to tap since the last one to let pass. After a gap of 3
        // the next may come at place 2 at the latest, which makes 3 + 2 = 5.
        int noGo = randomInt(0, std::min(kBlock - 1, kLongestGap - gap));
        for (int i = 0; i < kBlock; ++i) sequence.push_back(i == noGo ? AnswerType::noGo : AnswerType::go);
        gap = kBlock - 1 - noGo;
    }
    return sequence;
}

std::vector<sUnderWaterProblem> generateProblem(int level)
{
    enum Column { set = 3, count, kind, order };
    static const std::map<std::string, std::pair<ObjectType, ObjectType>> sets = {
        {"setA", {ObjectType::turtle, ObjectType::dolphin}},
        {"setB", {ObjectType::octopus, ObjectType::shark}},
        {"setC", {ObjectType::fish2, ObjectType::starfish}}};

    std::vector<sUnderWaterProblem> problems;
    sUnderWaterProblem problem;
    for (const auto& alternatives : HalvoGameCommon::readProblems(kStagesSheet, level)) {
        const auto& row = pick(alternatives.rows);
        // An unknown set keeps the animals of the stage before.
        if (auto found = sets.find(row[set]); found != sets.end())
            std::tie(problem.goAnimal, problem.noGoAnimal) = found->second;
        int animals = VeskUtil::stoi(row[count]);
        // The object is reused, so without this an unknown kind would repeat the sequence of the
        // stage before.
        problem.sequence.clear();
        if (row[kind] == "order") problem.sequence = readOrder(row[order], animals);
        if (row[kind] == "random-8:2") problem.sequence = drawEightToTwo(animals);
        if (!problem.sequence.empty()) problems.push_back(problem);
    }
    return problems;
}

} // namespace LearningReadinessUnderWater
