#pragma once

#include <future>
#include <string>
#include <thread>

#include "gamekit/input/sketch_page.h"
#include "gamekit/input/writing_field.h"

// Reads a number from its strokes, after each of them.
class StrokeField : public WritingField
{
public:
    static StrokeField* create(Size size) { return make<StrokeField>(size); }
    bool init(Size size);

    std::function<void(const std::string& number)> onRead; // some frames after a stroke's end; "" is unreadable

    void clear() override;
    void update(float) override;

protected:
    void draw(Vec2 from, Vec2 to) override;
    void addStroke(const engine::Stroke& stroke) override;

private:
    DrawNode* ink_ = nullptr;
    SketchPage page_;
    std::future<std::string> reading_; // of the page as it is now
    std::jthread reader_;
};
