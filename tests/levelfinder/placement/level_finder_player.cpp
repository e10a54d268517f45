/*
 * Plays the placement test for the solver. Before a problem is answered, the start card is
 * dismissed if it is showing. The problem's own data then gives the right answer, or a wrong one
 * on request.
 */
#include "foundation/vesk_util.h"
#include "levelfinder/level_finder_manager.h"
#include "levelfinder/placement/level_finder_view.h"
#include "levelfinder/placement/problem_page.h"
#include "tools/play/player.h"

using namespace LevelFinder;

struct LevelFinderPlayer : PlayerOf<LevelFinderView> {
    bool isReady() const override { return scene->getPage() && scene->getPage()->isEnabled(); }
    bool isWon() const override
    {
        return LevelFinderManager::getInstance()->getResultLevel() == LevelFinderManager::kHighestResult;
    }

    void move() override { give(true); }
    bool moveWrong() override
    {
        give(false);
        return true;
    }

    void give(bool right)
    {
        if (findNamed(scene->getParent(), "startCard")) {
            wait(2.2f);
            tap("#done");
            wait(0.5f);
        }
        const ProblemStruct& problem = scene->getPage()->getProblem();
        // Without choices the wrong answer is one too many: !right adds 1, so 7 becomes 8.
        if (!problem.multipleChoice) return answer(VeskUtil::stoi(problem.answer) + !right);
        // Taps the first choice that fits: with choices 3, 5 and answer 5, a wrong move taps 3.
        for (const std::string& choice : VeskUtil::splitWithTrim(problem.choices, ','))
            if ((choice == problem.answer) == right) return tap("#answer " + choice);
        fail("the answer isn't among the choices");
    }
};

static const Plays<LevelFinderPlayer> levelFinder;
