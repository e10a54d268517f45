#pragma once

#include <map>

#include "engine/engine.h"
#include "engine/handwriting/stroke_shape.h"

// A field to write in. The finger that moves first writes, not the hand that rests beside it;
// a tap writes nothing. Subclasses show the ink and read it.
class WritingField : public Node
{
public:
    std::function<void()> onStrokeBegan, onStrokeEnded;

    void setEnabled(bool enabled) { enabled_ = enabled; }
    virtual void clear(); // also ends the stroke

protected:
    using Node::init;
    bool init(Size size);

    virtual void draw(Vec2 from, Vec2 to) = 0;
    virtual void addStroke(const engine::Stroke& stroke) = 0; // y up, from the field's corner

private:
    bool press(Touch* touch);
    void move(Touch* touch);
    void lift(Touch* touch);
    Vec2 getPlace(const Touch* touch) const;

    bool enabled_ = true;
    std::map<int, Vec2> resting_; // where the fingers came down that may write next
    int finger_ = -1;             // that writes
    engine::Stroke stroke_;
};
