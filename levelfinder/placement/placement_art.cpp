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

Node* createDots(int count, float size)
{
    float gap = size / 4, step = size + gap;
    constexpr int kRow = 5;
    auto* block = Node::create();
    if (count < 1) return block;
    int rows = (count + kRow - 1) / kRow, columns = std::min(count, kRow);
    block->setContentSize({float(columns) * step - gap, float(rows) * step - gap});
    for (Vec2 spot : HalvoGameCommon::placeInRows(count, {.step = {step, step}, .length = columns})) {
        auto* dot = place(block, Sprite::create(getArt("image-ten-frame-dot-yellow")), getMiddle(block) + spot);
        dot->setScale(size / dot->getContentSize().width);
    }
    return block;
}

} // namespace LevelFinder
