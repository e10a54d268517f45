#pragma once

#include <memory>

#include "art/handwriting/example_pen.h"
#include "engine/handwriting/digit_network.h"

namespace art
{

// Shows a network ever new examples from the pen, and corrects it after each.
class Teacher
{
public:
    std::unique_ptr<engine::DigitNetwork> teach();

private:
    struct Example {
        std::vector<Stroke> strokes;
        size_t answer;
    };
    struct Lesson {
        engine::StrokeShape shape;
        size_t answer;
    };
    std::vector<Lesson> prepareLessons();
    Example drawExample();
    std::vector<Stroke> drawDigit(int digit);
    std::vector<Stroke> drawTwoDigits();
    void correct(engine::DigitNetwork& network, const engine::StrokeShape& shape, size_t answer, float rate);

    ExamplePen pen_{1};
};

} // namespace art
