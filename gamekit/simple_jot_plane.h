#pragma once

#include <functional>
#include <string>

#include "ui/scribble_pad.h"

namespace engine
{
class DrawNode;
}

namespace HalvoGameCommon
{

// A pad without tools, for games that lay it over a problem. A tap leaves a dot, a resting hand none.
class SimpleJotPlane : public ScribblePad
{
public:
    static SimpleJotPlane* create();
    bool init() override;

    void setup(Size size, Color color, float width = 10);             // from the stroke's middle
    void setSoundFile(const std::string& name) { soundFile_ = name; } // "": silent
    // Another node's touches, until the pad enters a scene again.
    void setEventListener(Node* target) { listenTo(target, false); }

    void clear();
    void stopDrawing(); // what is drawn stays

    bool _drawn = false; // since the last of these calls
    std::function<void()> _strokeEndedCallback;

    void onEnter() override;

protected:
    void moveStroke(Vec2 from, Vec2 to) override;
    void tapAt(Vec2 point) override;
    void endStroke() override;
    int playSound() override;
    void stopSound(int id) override;

    DrawNode* drawNode_ = nullptr;

private:
    Color lineColor_;
    float lineWidth_ = 0;
    std::string soundFile_;
};

} // namespace HalvoGameCommon
