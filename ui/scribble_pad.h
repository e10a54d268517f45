#pragma once

#include <map>

#include "engine/scene/events.h"
#include "engine/scene/layer.h"

// A rectangle to scribble in. Strokes that leave it go on along its edge, and a sound loops
// while a finger moves.
class ScribblePad : public Layer
{
public:
    void onExit() override;

    void soundStart();
    void soundStop();

protected:
    ~ScribblePad() override;

    // Follows the touches that `target` gets; those of another one no more.
    void listenTo(Node* target, bool swallow);
    void dropStrokes(); // until the fingers come anew

    virtual void moveStroke(Vec2 from, Vec2 to) = 0;
    virtual void tapAt(Vec2) {}
    virtual void endStroke() {}  // after a tap too
    virtual int playSound() = 0; // negative: none
    virtual void stopSound(int id) = 0;

    Rect drawRect;
    float leastStroke = 0; // a finger that moves less taps, or rests

private:
    struct Finger {
        Vec2 at; // drawn up to there
        double since;
        bool draws;
    };
    Vec2 clamp(Vec2 worldPoint) const;
    void follow(Finger& finger, Vec2 worldPoint);

    Ref<TouchListener> listener_;
    std::map<int, Finger> fingers_;
    int soundId_ = -1;
};
