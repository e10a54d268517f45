#pragma once

#include <algorithm>
#include <random>
#include <string>

#include "engine/engine.h"

namespace engine
{
class TouchScreen;
}

// What a child's hand does and a robot's finger doesn't. They are switched on by a list of names: "edge,palm".
class Habits
{
public:
    static constexpr char kNames[] =
        R"(  edge     takes a thing by its edge, each time by another one
  sloppy   lays a thing down 10 to 30 % of the target's size beside its middle
  palm     the heel of the hand rests in a lower corner, trembles, and now and then changes to the other
  slip     taps for 0.15 to 0.4 s, and slips by 2 to 4 mm, also off the thing
  eager    taps twice, and goes on while the game is busy
  slow     thinks for 12 s and more before each move, so that the game prompts, and takes its time to drag and draw
  swift    drags in 0.15 to 0.3 s, and lets go at once
  fiddle   touches a thing and slips by 2 to 4 mm before it drags it
  hesitate carries a thing some of the way, puts it back and takes it again
)";

    Habits(const std::string& names, unsigned seed);

    // What a finger would drag at that point, where it means to touch that node, or just the point. Null: it doesn't
    // matter to these habits.
    Node* findThing(Node* meant, Vec2 point) const;
    Vec2 drawGrip(const Node* thing, Vec2 meant);         // where it takes it
    Vec2 drawMiss(const Node* thing, const Node* target); // how far from its middle it lays it; null: just a point
    Vec2 drawSlip() { return slip_ ? drawWay() : Vec2(); }
    // Zero half the time, or nothing would get to its place
    Vec2 drawFiddle() { return fiddle_ && draw(0, 1) < 0.5f ? drawWay() : Vec2(); }
    float drawHesitation() { return hesitate_ && draw(0, 1) < 0.5f ? draw(0.3f, 0.8f) : 0; } // a part of the way

    float drawTapTime() { return draw(0.15f, 0.4f); } // with a slip
    float drawPause() { return slow_ ? draw(12, 16) : 0; }
    bool letsGoAtOnce() const { return swift_; }
    float drawDragTime(float meant) { return swift_ ? std::min(meant, draw(0.15f, 0.3f)) : meant; }
    float getSlowness() const { return slow_ ? 5 : 1; }      // of what it drags and draws
    bool tapsTwice() { return eager_ && draw(0, 1) < 0.5f; } // not always, or no switch would stay as it should
    bool fidgets() { return eager_ && draw(0, 1) < 0.3f; }
    void restPalm(TouchScreen& screen); // each frame

private:
    float draw(float from, float to) { return std::uniform_real_distribution(from, to)(random_); }
    Vec2 drawWay(); // of a slip, to any side

    bool edge_ = false, sloppy_ = false, palm_ = false, slip_ = false, eager_ = false, slow_ = false;
    bool swift_ = false, fiddle_ = false, hesitate_ = false;
    std::mt19937 random_;
    size_t edgeInTurn_ = 0;
    int palmFrames_ = 0;
    Vec2 palmPlace_;
};
