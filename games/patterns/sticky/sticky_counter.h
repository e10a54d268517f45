#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::Sticky
{

// The bar between ring and row, with the count of either side. Its position is the bar's left end.
class StickyCounter : public Node
{
public:
    static StickyCounter* create(Color panel, Color bar) { return make<StickyCounter>(panel, bar); }
    using Node::init;
    bool init(Color panel, Color bar);

    void reset(int creatures);
    void setCount(int inRing); // the change floats away on both sides
    int getCount() const { return count_; }

private:
    Label* addNumber(Vec2 position, Color color);
    static void showChange(Label* label, int change, float y, float drift);

    int creatures_ = 0, count_ = 0;
    Node* numbers_ = nullptr;
    Label *inRing_ = nullptr, *inRow_ = nullptr, *ringChange_ = nullptr, *rowChange_ = nullptr;
};

} // namespace HalvoGameCommon::Sticky
