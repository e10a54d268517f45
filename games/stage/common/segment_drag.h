#pragma once

#include <functional>

#include "engine/engine.h"

namespace HalvoGameCommon::StageKit
{

// A handle that the child takes at the start of a line and pulls to its end. Only the way along the line counts.
// Let go near the end it is there, too. The node is the unseen handle and stays at the start; places are in its parent.
class SegmentDrag : public Node
{
public:
    static SegmentDrag* create(Size handle) { return make<SegmentDrag>(handle); }
    bool init(Size handle);

    void await(Vec2 from, Vec2 to); // until the end is reached, or stop()
    void stop() { awaits_ = held_ = false; }
    bool isAwaiting() const { return awaits_; }
    Vec2 getEnd() const { return end_; }

    std::function<void()> onGrabbed, onReleased, onFinished; // released: before the end
    std::function<void(Vec2 onTheLine)> onMoved;

private:
    bool grab(Touch* touch);
    void pull(Touch* touch);
    void finish();
    void letGo();

    Vec2 end_;
    bool awaits_ = false, held_ = false;
    float share_ = 0; // of the line
};

} // namespace HalvoGameCommon::StageKit
