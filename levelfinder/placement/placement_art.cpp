#include "levelfinder/placement/placement_art.h"

#include "gamekit/figures/places.h"
#include "ui/place.h"

namespace LevelFinder
{

NineSlice* createStretched(const std::string& name, Size size)
{
    auto* picture = NineSlice::createCentered(getArt(name));
    picture->setContentSize(size);
    return picture;
}

Node* createDots(int count)
{
    constexpr float kStep = 53, kGap = 13;
    constexpr int kRow = 5;
    auto* block = Node::create();
    if (count < 1) return block;
    int rows = (count + kRow - 1) / kRow, columns = std::min(count, kRow);
    block->setContentSize({float(columns) * kStep - kGap, float(rows) * kStep - kGap});
    for (Vec2 spot : HalvoGameCommon::placeInRows(count, {.step = {kStep, kStep}, .length = columns}))
        place(block, Sprite::create(getArt("image-ten-frame-dot-yellow")), getMiddle(block) + spot);
    return block;
}

} // namespace LevelFinder
