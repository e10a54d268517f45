#pragma once

#include <random>
#include <string>
#include <vector>

#include "engine/handwriting/stroke_shape.h"

// A child with habits of its own, who writes with arcs and lines instead of the
// reader's templates. Points come as from a pad: y down, unevenly spaced.
class OtherHand
{
public:
    // With flourishes lines curl in, loops are small, a 0 is slashed and feet have hooks.
    explicit OtherHand(unsigned seed, bool flourishes = false);

    std::vector<engine::Stroke> write(int digit);
    // All strokes in the order of writing, from left to right. About so far apart, in heights.
    std::vector<engine::Stroke> write(const std::string& number, float gap = 0.25f);

private:
    using Vec2 = engine::Vec2;

    void writeZero();
    void writeOne();
    void writeTwo();
    void writeThree();
    void writeFour();
    void writeFive();
    void writeSix();
    void writeSeven();
    void writeEight();
    void writeNine();

    // In a box of 1 high, y down; degrees turn clockwise from the right.
    void start(float x, float y);
    void line(float x, float y);
    void curve(Vec2 control, Vec2 to);
    void arc(Vec2 center, float radiusX, float radiusY, float from, float sweep);
    std::vector<engine::Stroke> onPad();

    float between(float low, float high);
    float about(float value, float spread = 0.05f) { return value + clumsiness_ * between(-spread, spread); }
    bool often(float share) { return between(0, 1) < share; }

    std::mt19937 random_;
    std::vector<engine::Stroke> strokes_;
    float clumsiness_, slant_, width_, size_, tremor_, waist_;
    bool flourishes_, barredSeven_, closedFour_, hatLast_;
    int one_, eight_, nine_;
};
