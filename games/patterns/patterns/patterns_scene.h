#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/patterns/patterns/patterns_problems.h"
#include "games/patterns/patterns/patterns_themes.h"

namespace HalvoGameCommon
{
class TutorialMaskCC;
}

namespace HalvoGameCommon::Patterns
{

class PatternPage;

// Patterns: what comes next? The child drags things or numbers onto the blanks of a pattern. The finished row cheers,
// and the next room slides in.
class PatternsScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    bool showHint() override;
    void hideHint() override;

    PatternPage* getPage() const { return page_; }

private:
    void setProblem();
    void slideIn(PatternPage* before);
    void showFinger();
    void checkAnswer();

    std::vector<Problem> problems_;
    size_t problemIndex_ = 0;
    PictureDealer dealer_;
    Node* gameLayer_ = nullptr;
    PatternPage* page_ = nullptr;
    TutorialMaskCC* mask_ = nullptr; // in the levels that show how
};

} // namespace HalvoGameCommon::Patterns
