#include "games/stage/tangram/tangram_problems.h"

#include <algorithm>

#include "engine/base/log.h"
#include "gamekit/simple_util.h"
#include "games/stage/common/stage_sheets.h"

namespace HalvoGameCommon::Tangram
{

static Vec2 parsePointCell(const std::string& cell)
{
    auto parts = SimpleUtil::splitWithTrim(cell, ',');
    parts.resize(2);
    return {SimpleUtil::stof(parts[0]), SimpleUtil::stof(parts[1])};
}

// One that no piece can be turned to is 0.
static int parseDegree(const std::string& cell)
{
    int degree = SimpleUtil::stoi(cell);
    return degree > 0 && degree < 360 && degree % 45 == 0 ? degree : 0;
}

std::vector<Figure> readFigures(const std::string& file)
{
    constexpr size_t kFirstTargetColumn = 4;
    std::vector<Figure> figures;
    for (const SheetRow& row : StageKit::readNamedRows(file)) {
        Figure figure{row[0], row[1], row[2], parsePointCell(row[3]), {}};
        size_t column = kFirstTargetColumn;
        for (Target& target : figure.targets) {
            target = {parsePointCell(row[column]), parseDegree(row[column + 1])};
            column += 2;
        }
        if (!row[column - 1].empty()) figures.push_back(figure);
    }
    return figures;
}

std::vector<Problem> readTangrams(int level, const std::vector<Figure>& figures)
{
    enum { kGuide = 2, kFigure, kCount };
    if (figures.empty()) return {};
    std::vector<Problem> problems;
    for (const SheetRow& row : readLevelRows(level)) {
        auto figure = std::ranges::find(figures, row[kFigure], &Figure::name);
        if (figure == figures.end()) reportMissing("problem", "Tangram: " + row[kFigure]);
        int count = SimpleUtil::iCompare(row[kCount], "all") ? kPieces : SimpleUtil::stoi(row[kCount]);
        problems.push_back({figure == figures.end() ? figures[0] : *figure, SimpleUtil::iCompare(row[kGuide], "true"),
                            std::clamp(count, 1, kPieces)});
    }
    return problems;
}

} // namespace HalvoGameCommon::Tangram
