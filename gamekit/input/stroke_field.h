#pragma once

#include <future>

#include "engine/engine.h"
#include "gamekit/input/sketch_page.h"

// A field to write a number in. It draws what the finger writes and reads it after every
// stroke. A tap is no stroke.
class StrokeField : public Node
{
public:
    static StrokeField* create(Size size) { return make<StrokeField>(size); }
    using Node::init;
    bool init(Size size);

    std::function<void()> onStrokeBegan, onStrokeEnded;
    std::function<void(const std::string& number)> onRead; // some frames after a stroke's end; "" is unreadable

    void setEnabled(bool enabled) { enabled_ = enabled; }
    void clear();

    void update(float) override;

private:
    bool press(Touch* touch);
    void move(Touch* touch);
    void lift(Touch* touch);
    void startReading();
    Vec2 getPlace(const Touch* touch) const;

    bool enabled_ = true;
    int finger_ = -1;
    DrawNode* ink_ = nullptr;
    engine::Stroke stroke_;
    SketchPage page_;
    std::future<std::string> reading_; // of the page as it is now
};
