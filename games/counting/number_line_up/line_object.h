#pragma once

#include <functional>

#include "engine/engine.h"

namespace HalvoGameCommon::NumberLineUp
{

// A band from a disc to the finger or to the next disc. It has its disc's width and colour. Points are its parent's.
class LineObject : public Node
{
public:
    bool init(const Node* disc);
    void update(float) override;

    void drawLine(Vec2 end);
    void drawComplete(Vec2 target);
    void drawCancel(std::function<void()> done);
    void reset();
    Vec2 getEnd() const { return end_; }

private:
    const Node* disc_ = nullptr;
    DrawNode* band_ = nullptr;
    Node* tip_ = nullptr;
    Vec2 end_; // where it was last led, from its disc
    bool isDrawn_ = false;
};

} // namespace HalvoGameCommon::NumberLineUp
