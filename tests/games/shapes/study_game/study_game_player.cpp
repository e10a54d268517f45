#include "gamekit/input/halvo_answer_box.h"
#include "games/shapes/study_game/keypad_problem_view.h"
#include "games/shapes/study_game/math_study_game_scene.h"
#include "games/shapes/study_game/multiple_choice_problem_view.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::MathStudyGame
{

// Closes the cards, and then fills in box after box or taps the right choice.
struct StudyGamePlayer : PlayerOf<MathStudyGameScene> {
    bool isReady() const override { return showsCards() || Player::isReady(); }

    void move() override
    {
        if (showsCards()) {
            tap("#closeCard");
            return wait(0.5f);
        }
        ProblemViewBase* view = scene->getProblemView();
        if (!view->isProblemStarted()) return;
        if (auto* choices = dynamic_cast<MultipleChoiceProblemView*>(view))
            return tap("#choice_" + choices->getData().correctChoice);
        fillIn(static_cast<KeypadProblemView*>(view), true);
    }

    bool moveWrong() override
    {
        while (showsCards()) move();
        waitUntil([this] { return scene->getProblemView()->isProblemStarted(); }, "the problem has begun");
        if (auto* choices = dynamic_cast<MultipleChoiceProblemView*>(scene->getProblemView())) {
            const auto& data = choices->getData();
            tap("#choice_" + *std::ranges::find_if(data.choices, [&](auto& one) { return one != data.correctChoice; }));
            return true;
        }
        auto* view = static_cast<KeypadProblemView*>(scene->getProblemView());
        fillIn(view, false); // opens the keypad
        fillIn(view, false);
        return true;
    }

    void fillIn(KeypadProblemView* view, bool rightly)
    {
        const auto* blank = view->getTypedBlank();
        if (!blank) return tap(view->findNextBlank()->box);
        if (!blank->box->getAnswerString().empty()) return tap("#delete");
        const int wrong = blank->value > 2 ? blank->value / 2 + 1 : 3 - blank->value;
        for (char digit : std::to_string(rightly ? blank->value : wrong)) tap(std::string("#key") + digit);
        tap("#confirm");
    }

    bool showsCards() const
    {
        return std::ranges::any_of(findAll<ConceptCardPopup>(scene->getScene()), &ConceptCardPopup::isShown);
    }
};

static const Plays<StudyGamePlayer> studyGame;

} // namespace HalvoGameCommon::MathStudyGame
