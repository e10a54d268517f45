#include "games/memory/flowers/flower_layouts.h"

#include "games/memory/common/cells.h"

namespace HalvoGameCommon::Flowers
{

std::map<int, Layout> readLayouts(const std::string& sheet)
{
    enum Column { layout, id, x, y };
    std::map<int, Layout> layouts;
    int number = 0;
    for (const auto& row : VeskUtil::readTSV(Files::getInstance()->getString(sheet))) {
        if (row.size() <= y) continue;
        Memory::readCell(row[layout], number);
        layouts[number][VeskUtil::stoi(row[id])] = {float(VeskUtil::stoi(row[x])), float(VeskUtil::stoi(row[y]))};
    }
    return layouts;
}

} // namespace HalvoGameCommon::Flowers
