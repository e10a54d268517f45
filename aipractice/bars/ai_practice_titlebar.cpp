#include "aipractice/bars/ai_practice_titlebar.h"

#include "aipractice/bars/ai_basic_progress_indicator.h"
#include "aipractice/quiz/quiz_art.h"
#include "ui/place.h"

bool AIPracticeTitlebar::init()
{
    Node* back = drawBar(AIPracticeQuiz::kBarColor, "btn_back", "btn_back");
    progressIndicator = place(this, AIBasicProgressIndicator::create(), getMiddle(this) + Vec2(getMiddle(back).x, 0));
    return true;
}
