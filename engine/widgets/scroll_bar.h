#pragma once

#include "engine/scene/node.h"

namespace engine
{

// A thin line at the edge of a scroll view that shows where its contents stand.
class ScrollBar : public Node
{
public:
    static ScrollBar* create();

    // `start` and `part` are fractions of the whole length, from the top or the left.
    void show(Size view, bool vertical, float start, float part);
    void setAutoHide(bool hides) { hides_ = hides; }
    void pass(float seconds); // fades after a while without show()

    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

private:
    float idle_ = 0;
    bool hides_ = true;
};

} // namespace engine
