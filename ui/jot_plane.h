#pragma once

#include <string>
#include <vector>

#include "ui/scribble_pad.h"

namespace engine
{
class Button;
class DrawNode;
} // namespace engine

// The scratch pad beside a sum: a pencil, an eraser and a button that wipes it clean.
class JotPlane : public ScribblePad
{
public:
    static JotPlane* create(bool isInQuiz = false); // the monster quiz has tools of its own
    bool init() override { return init(false); }
    bool init(bool isInQuiz);

    void clear();                    // and takes the pencil
    void leaveStrokesOn(Node* page); // that lies as the pad does

protected:
    void moveStroke(Vec2 from, Vec2 to) override;
    int playSound() override;
    void stopSound(int id) override;

private:
    struct Segment {
        DrawNode* node;
        Vec2 from, to;
    };

    Button* addButton(const std::string& image, std::function<void()> pressed);
    void chooseEraser(bool eraser);
    void addSegment(Vec2 from, Vec2 to);
    void removeSegmentAcross(Vec2 from, Vec2 to);

    Button *eraserButton_ = nullptr, *pencilButton_ = nullptr;
    Node* eraserCursor_ = nullptr;
    bool eraserMode_ = false;
    Color strokeColor_;
    std::vector<Segment> segments_;
};
