#pragma once

#include "rewards/complete_scene.h"

// The result of a practice. As after any other game so far.
class PracticeCompleteView : public CompleteScene
{
public:
    static PracticeCompleteView* create() { return make<PracticeCompleteView>(); }
};
