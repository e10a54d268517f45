#include "games/stage/decalcomanie/decalcomanie_problems.h"

#include <algorithm>
#include <charconv>

#include "engine/base/log.h"
#include "gamekit/simple_util.h"
#include "games/stage/common/stage_sheets.h"

namespace HalvoGameCommon::Decalcomanie
{

int Pattern::getColorNumber(Cell cell) const
{
    for (int number = int(groups.size()); number > 0; --number)
        if (std::ranges::count(groups[number - 1].cells, cell) > 0) return number;
    return 0;
}

int paint(int own, std::optional<int> brush, int colors)
{
    if (brush && (*brush != 0 || own != 0)) return *brush;
    return (own + 1) % (colors + 1);
}

// --- The files

// "(1,2)(3, 4)"; a dot does for a comma.
static std::vector<Cell> readCells(const std::string& text, const Grid& grid)
{
    std::vector<Cell> cells;
    Cell cell;
    std::string token;
    int field = 0;
    for (char c : SimpleUtil::removeSpaces(text)) {
        bool endsNumber = c == ',' || c == '.';
        if (!endsNumber && c != '(' && c != ')') {
            token += c;
            continue;
        }
        if (endsNumber && field == 0) cell.x = SimpleUtil::stoi(token);
        if (c != '(' && field == 1) cell.y = SimpleUtil::stoi(token);
        if (c == ')' && grid.contains(cell)) cells.push_back(cell);
        field = endsNumber ? field + 1 : 0;
        token.clear();
    }
    return cells;
}

static Color readColor(const std::string& cell)
{
    std::string text = SimpleUtil::removeSpaces(cell);
    unsigned code = 0;
    if (text.size() > 7 || !text.starts_with('#') ||
        std::from_chars(text.data() + 1, text.data() + text.size(), code, 16).ec != std::errc())
        return Color::white;
    return {int(code >> 16), int(code >> 8 & 255), int(code & 255)};
}

std::optional<Pattern> readPattern(const SheetRow& row)
{
    constexpr size_t kCellsColumn = 2, kColorColumn = 5, kMostGroups = 3;
    Pattern pattern{row[0], findGrid(row[1]), {}};
    if (!pattern.grid) return {};
    auto isSet = [](const std::string& cell) { return !cell.empty() && cell != "-"; };
    for (size_t i = 0; i < kMostGroups; ++i)
        if (isSet(row[kCellsColumn + i]) && isSet(row[kColorColumn + i]))
            pattern.groups.push_back(
                {readCells(row[kCellsColumn + i], *pattern.grid), readColor(row[kColorColumn + i])});
    return pattern;
}

std::vector<Problem> loadProblems(int level, const std::string& objectFile)
{
    constexpr size_t kPlaceColumn = 2, kNameColumn = 3;
    std::vector<Pattern> patterns;
    for (const SheetRow& row : StageKit::readNamedRows(objectFile))
        if (auto pattern = readPattern(row)) patterns.push_back(*pattern);
    if (patterns.empty()) return {};

    std::vector<Problem> problems;
    for (const SheetRow& row : readLevelRows(level)) {
        auto named = std::ranges::find(patterns, row[kNameColumn], &Pattern::name);
        if (named == patterns.end()) reportMissing("problem", "Decalcomanie: " + row[kNameColumn]);
        problems.push_back({SimpleUtil::iCompare(row[kPlaceColumn], "left") ? ePlace::left : ePlace::right,
                            named == patterns.end() ? patterns[0] : *named});
    }
    return problems;
}

} // namespace HalvoGameCommon::Decalcomanie
