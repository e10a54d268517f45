#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/shapes/study_game/concept_card_popup.h"

namespace HalvoGameCommon::MathStudyGame
{

class ProblemViewBase;

// Learn Plus and Minus, Learn Division, Learn Shapes: a level teaches one idea. First its cards explain it, then the
// child tries. The three study games differ only in their sheets.
class MathStudyGameScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;

    ProblemViewBase* getProblemView() const { return problemView_; }

private:
    void showMainConceptCard();
    void setProblem();
    void startProblemSoon();
    void correct();
    void nextProblem();

    StudyData data_;
    size_t currentProblemIndex_ = 0;
    ProblemViewBase* problemView_ = nullptr;
    Ref<ConceptCardPopup> mainConceptCardPopup_;
    Button* skipButton_ = nullptr;
};

} // namespace HalvoGameCommon::MathStudyGame
