#pragma once

#include <set>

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
    virtual void endStroke(Vec2 /*from*/, Vec2 /*to*/) {}
    virtual int playSound() = 0; // negative: none
    virtual void stopSound(int id) = 0;

    Rect drawRect;

private:
    Vec2 clamp(Vec2 worldPoint) const;

    Ref<TouchListener> listener;
    std::set<int> fingers;
    int soundId = -1;
};
