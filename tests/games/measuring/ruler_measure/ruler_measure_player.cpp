#include "games/measuring/ruler_measure/play_area.h"
#include "games/measuring/ruler_measure/ruler.h"
#include "games/measuring/ruler_measure/ruler_measure_scene.h"
#include "tests/gamekit/sub_question_player.h"

using namespace HalvoGameCommon::RulerMeasure;

struct RulerMeasurePlayer : SubQuestionPlayer<RulerMeasureScene> {
    void move() override
    {
        if (closePad()) return;
        const auto& answers = scene->getPlayArea()->getAnswers();
        auto open = std::ranges::find(answers, false, &ProblemSubNode::isSolved);
        if (open != answers.end()) measure(size_t(open - answers.begin()));
        answerQuestion(true);
    }

    bool moveWrong() override { return answerQuestion(false); }

    // Brings the ruler's zero and the thing's beginning together.
    void measure(size_t index)
    {
        PlayArea* area = scene->getPlayArea();
        const ProblemStruct& problem = scene->getProblem();
        Node *ruler = area->getRuler(), *thing = area->getThing(index);
        Size size = ruler->getContentSize();
        Vec2 zero = ruler->convertToWorldSpace(problem.horizontal ? Vec2(0, size.height) : Vec2(size.width, 0));
        Vec2 apart = thing->convertToWorldSpace(area->getZero(index)) - zero;
        if (problem.type == Type::thingsToDrag) drag(thing, getMiddle(thing) - apart);
        if (!problem.hasMovableRuler()) return;

        drag(ruler, getMiddle(ruler) + apart);
        wait(0.4f);
        const Node* box = area->getAnswers()[index]->getAnswerBox();
        if (ruler->getBoundingBox().contains(area->convertToNodeSpace(getMiddle(box))))
            drag(ruler, Spot(area, {area->getContentSize().width / 2, 1100}));
    }
};
static const Plays<RulerMeasurePlayer> rulerMeasure;
