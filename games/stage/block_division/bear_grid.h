#pragma once

#include "games/stage/block_division/block_division_bear.h"

namespace HalvoGameCommon::BlockDivision
{

// Ten rows of ten places, the bears on the first of them, and the bubble that counts those who are gathered.
class BearGrid : public Node
{
public:
    bool init(Size size, int bears, const Flavor& flavor);

    const std::vector<BlockDivision_bear*>& getBears() const { return bears_; }
    std::vector<BlockDivision_bear*> getGroup() const;
    Cell getGridPos(Vec2 worldPoint) const;
    BlockDivision_bear* findBear(Cell cell) const; // or null
    // Up to so many that wait, as one stroke takes them without touching another one.
    std::vector<BlockDivision_bear*> findNextGroup(int size) const;

    void showBubble(Cell strokeStart);
    void hideBubble();

private:
    enum Side { below, above, right };
    struct Bubble {
        Sprite* picture;
        Label* count;
    };

    Vec2 getCenter(float col, float row) const;
    Bubble addBubble(const std::string& picture, Vec2 point, Vec2 countShift);

    std::vector<BlockDivision_bear*> bears_;
    std::vector<Bubble> bubbles_; // by Side
};

} // namespace HalvoGameCommon::BlockDivision
