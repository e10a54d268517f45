#pragma once

#include "aipractice/ai_practice_manager.h"
#include "menus/titlebar.h"

class VeskGameScene;

namespace AIPracticeQuiz
{

// The adaptive practice itself, which is still to come.
struct AIBasicPracticeScene {
    static VeskGameScene* create(int /*operation*/) { return nullptr; }
};
struct AITimedPracticeScene : AIBasicPracticeScene {
};

} // namespace AIPracticeQuiz

// As above any other game so far.
class AIPracticeTitlebar : public Titlebar
{
public:
    static AIPracticeTitlebar* create(AIPracticeType) { return make<AIPracticeTitlebar>(); }
};
class AITimedPracticeTitlebar : public Titlebar
{
};
