#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{
class SimpleJotPlane;
}

namespace AIPracticeQuiz
{

// To scribble on. The pencil in its corner gives way to a button that wipes it clean.
class SquaredPaper : public Node
{
public:
    static SquaredPaper* create(Size about) { return make<SquaredPaper>(about); } // in whole squares
    using Node::init;
    bool init(Size about);

    void setWritable(bool writable);
    void stopDrawing();

private:
    void showTool();

    HalvoGameCommon::SimpleJotPlane* jotPlane_ = nullptr;
    Node *pencil_ = nullptr, *clearButton_ = nullptr;
};

} // namespace AIPracticeQuiz
