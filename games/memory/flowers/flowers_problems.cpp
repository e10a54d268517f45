#include "games/memory/flowers/flowers_problems.h"

#include <array>
#include <numeric>

#include "gamekit/halvo_game_scene.h"
#include "gamekit/problems/problem_sheet.h"
#include "games/memory/common/cells.h"
#include "games/memory/common/readiness_sheets.h"
#include "games/memory/flowers/flower_layouts.h"

namespace HalvoGameCommon::Flowers
{

namespace
{

constexpr int kLayouts = 15;

// What a row asks of one type.
struct Share {
    ObjectType type;
    int kinds;
    int onBoard = 0, inSequence = 0;
    bool isSame = false, isMoving = false;
};
using Shares = std::array<Share, 3>;

void readFlag(const std::string& cell, const char* word, bool& flag)
{
    if (!cell.empty()) flag = VeskUtil::stringToLower(cell) == word;
}

void readShares(const SheetRow& row, Shares& shares)
{
    size_t column = 2;
    for (Share& share : shares) {
        Memory::readCell(row[column++], share.onBoard);
        Memory::readCell(row[column++], share.inSequence);
        readFlag(row[column++], "same", share.isSame);
    }
    readFlag(row[column], "true", shares.back().isMoving);
}

// What finds no place is left out.
ProblemStruct drawProblem(const Shares& shares, const Layout& layout)
{
    std::vector<ObjectInfo> objects, distractors;
    for (const Share& share : shares) {
        std::vector<int> kinds(static_cast<size_t>(share.kinds));
        std::iota(kinds.begin(), kinds.end(), 0);
        shuffle(kinds);
        int count = std::min(std::max(share.onBoard, share.inSequence), int(layout.size()));
        for (int i = 0; i < count; ++i) {
            bool isInSequence = i < share.inSequence;
            int kind = kinds[size_t(share.isSame ? 0 : i % share.kinds)];
            (isInSequence ? objects : distractors).push_back({share.type, {}, kind, share.isMoving, isInSequence});
        }
    }
    shuffle(objects);
    objects.insert(objects.end(), distractors.begin(), distractors.end());

    std::vector<Vec2> places;
    for (const auto& [id, position] : layout) places.push_back(position);
    shuffle(places);
    objects.resize(std::min(objects.size(), places.size()));
    for (size_t i = 0; i < objects.size(); ++i) objects[i].position = places[i];
    return {objects};
}

} // namespace

std::vector<ProblemStruct> generateProblems(int level)
{
    auto layouts = readLayouts(getSetting("problemPath") + "flowers_layout.tsv");
    Shares shares{{{ObjectType::flower, 4}, {ObjectType::jewel, 3}, {ObjectType::bug, 2}}};
    std::vector<ProblemStruct> problems;
    for (const SheetProblem& alternatives : readProblems(level)) {
        readShares(pick(alternatives.rows), shares);
        ProblemStruct problem = drawProblem(shares, layouts[randomInt(1, kLayouts)]);
        if (!problem.objects.empty() && problem.objects.front().isInSequence) problems.push_back(std::move(problem));
    }
    return problems;
}

float getAffordanceInterval()
{
    constexpr float kUsual = 5;
    float seconds = Memory::getConfig(getSetting("problemPath") + "flowers_config.tsv").first;
    return seconds > 0 ? seconds : kUsual;
}

} // namespace HalvoGameCommon::Flowers
