#pragma once

#include "gamekit/input/handwriting_pad.h"

class StrokeField;

// Reads the answer from the strokes of the finger.
class AnswerSketchPad : public HalvoGameCommon::HandwritingPad
{
public:
    static AnswerSketchPad* create() { return make<AnswerSketchPad>(); }
    bool init() override;

protected:
    void clearField() override;
    void setFieldEnabled(bool enabled) override;

private:
    StrokeField* field_ = nullptr;
};

namespace HalvoGameCommon
{
using ::AnswerSketchPad;
}
