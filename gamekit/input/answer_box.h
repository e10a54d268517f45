#pragma once

#include "gamekit/input/halvo_answer_box.h"

// The answer box as the app's own screens show it: pale while it can't be used.
class AnswerBox : public HalvoGameCommon::HalvoAnswerBox
{
public:
    static AnswerBox* create() { return make<AnswerBox>(Property()); }

    void setEnabled(bool enabled);
    void setEnabled(bool enabled, Color frameColor);
};
