#pragma once

#include "gamekit/input/handwriting_pad.h"

// Reads the answer from the finger's strokes.
class AnswerSketchPad : public HalvoGameCommon::HandwritingPad
{
public:
    static AnswerSketchPad* create() { return make<AnswerSketchPad>(); }
    bool init() override;
};

namespace HalvoGameCommon
{
using ::AnswerSketchPad;
}
