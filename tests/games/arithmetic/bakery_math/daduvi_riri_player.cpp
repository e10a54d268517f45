#include "games/arithmetic/bakery_math/daduvi_riri_scene.h"
#include "games/arithmetic/common/picker.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::DaduviRiri
{

struct DaduviRiriPlayer : PlayerOf<DaduviRiriScene> {
    void turn(Picker* picker, int number)
    {
        while (int steps = std::clamp(number - picker->getNumber(), -3, 3)) {
            drag(picker->convertToWorldSpace({}), picker->convertToWorldSpace({0, NUMBER_DISTANCE * float(steps)}));
            wait(0.2f);
        }
    }
    void order(int inRow, int rows)
    {
        turn(scene->getLeftPicker(), inRow);
        turn(scene->getRightPicker(), rows);
        tap("#ok");
    }
    void move() override
    {
        if (!scene->isOpen()) return;
        auto [inRow, rows] = *scene->getProblem().findFactors();
        order(inRow, rows);
        awaitVerdict();
    }
    bool moveWrong() override
    {
        waitUntil([&] { return scene->isOpen(); }, "the wheels turn");
        const ProblemStruct& problem = scene->getProblem();
        if (problem.left.maxNumber * problem.right.maxNumber == problem.answer) return false;
        order(problem.left.maxNumber, problem.right.maxNumber);
        return true;
    }
};

static const Plays<DaduviRiriPlayer> daduviRiri;

} // namespace HalvoGameCommon::DaduviRiri
