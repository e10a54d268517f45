#pragma once

#include <vector>

#include "art/figures/figure.h"
#include "art/figures/words.h"

namespace art
{

// When a move happens, and how often within that time: "0.5-1.2 x3".
struct Span {
    Span(const Animation& animation, Words& words);

    float from = 0, to = 0;
    int times = 1;
};

// Writes a move's keys, whose times are given as parts of the move.
class Pen
{
public:
    struct Point {
        float at = 0, value = 0;
        const char* ease = "smooth";
    };

    Pen(Animation& animation, const Part& part, Words& words);

    float number(size_t index, float otherwise) const { return index < numbers_.size() ? numbers_[index] : otherwise; }

    void draw(Channel channel, std::vector<Point> points);
    void scale(const std::vector<Point>& points);
    void stretch(const std::vector<Point>& points); // taller by the parts given, and narrower at the same time
    void swing(Channel channel, float way);         // to one side, to the other and back
    void tremble(Channel channel, float way);       // the same, ever smaller

    const Part& part;

private:
    std::vector<Point> shifted(const std::vector<Point>& points) const;

    Animation& animation_;
    Span span_;
    float late_ = 0;
    std::vector<float> numbers_;
};

} // namespace art
