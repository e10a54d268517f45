#pragma once

#include "rewards/complete_scene.h"

// The result of the adaptive practice. As after any other game so far.
class AIPracticeQuizCompleteScene : public CompleteScene
{
public:
    static AIPracticeQuizCompleteScene* create() { return make<AIPracticeQuizCompleteScene>(); }
};
