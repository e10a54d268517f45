#include "practice/regular_practice_scene.h"
#include "practice/subviews/practice_subview_click_grid.h"
#include "practice/subviews/practice_subview_quick_facts.h"
#include "practice/timed_practice_scene.h"
#include "practice/true_false_practice_scene.h"
#include "practice/views/practice_choice_card.h"
#include "practice/views/practice_problem_view_base.h"
#include "practice/views/timed_problem_view.h"
#include "practice/views/true_false_problem_view.h"
#include "tools/play/player.h"

namespace
{

template <class Practice>
struct PracticePlayer : PlayerOf<Practice> {
    bool isReady() const override { return this->scene->takesAnswers(); }
    void move() override { give(true); }
    bool moveWrong() override
    {
        give(false);
        return true;
    }
    virtual void give(bool right) = 0;
};

struct RegularPlayer : PracticePlayer<RegularPracticeScene> {
    void give(bool right) override
    {
        Ref<PracticeProblemViewBase> view = scene->getCurrentView();
        const PracticeProblemUnit& problem = view->getProblem();
        if (auto cards = findAll<PracticeChoiceCard>(view); !cards.empty())
            choose(cards, right, findNamed(view, "confirm"));
        else if (auto grids = findAll<PracticeSubviewClickGrid>(view); !grids.empty())
            fill(grids[0], problem, right);
        else
            answer(std::stoi(problem.correctAnswer) + !right);
    }

    // The wrong way with several right cards is to tick them all.
    void choose(const std::vector<PracticeChoiceCard*>& cards, bool right, Node* confirm)
    {
        for (PracticeChoiceCard* card : cards) {
            if (!confirm && card->getInfo().isCorrect == right) return tap(card);
            while (confirm && card->isSelected() != (card->getInfo().isCorrect || !right)) tap(card);
        }
        tap(confirm);
    }

    void fill(PracticeSubviewClickGrid* grid, const PracticeProblemUnit& problem, bool right)
    {
        for (size_t row = 0; row < problem.images.size(); ++row) {
            int wanted = problem.images[row].repeat - !right;
            while (int lacking = wanted - grid->getFilledCells(row))
                tap((lacking > 0 ? "#add" : "#remove") + std::to_string(row));
        }
        tap("#confirm");
    }
};

struct TrueFalsePlayer : PracticePlayer<TrueFalsePracticeScene> {
    void give(bool right) override { tap(scene->getCurrentView()->isTrue() == right ? "#true" : "#false"); }
};

struct TimedPlayer : PracticePlayer<TimedPracticeScene> {
    void give(bool right) override { answer(scene->getCurrentView()->getCurrentRow()->getAnswer() + !right); }
};

const Plays<RegularPlayer> regular;
const Plays<TrueFalsePlayer> trueFalse;
const Plays<TimedPlayer> timed;

} // namespace
