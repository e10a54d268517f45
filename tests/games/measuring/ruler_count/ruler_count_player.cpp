#include "games/measuring/ruler_count/measuring_board.h"
#include "games/measuring/ruler_count/moving_object.h"
#include "games/measuring/ruler_count/ruler_count_scene.h"
#include "tests/gamekit/sub_question_player.h"

using namespace HalvoGameCommon::RulerCount;

struct RulerCountPlayer : SubQuestionPlayer<RulerCountScene> {
    void move() override
    {
        if (!closePad() && !layUnit()) answerQuestion(true);
    }

    bool moveWrong() override
    {
        while (layUnit()) {
        }
        wait(1);
        return answerQuestion(false);
    }

    // Of the object whose sentence is next
    bool layUnit()
    {
        MeasuringBoard* board = scene->getBoard();
        auto sentences = findAll<ProblemSubNode>(scene);
        size_t next = sentences.size() == 2 && sentences[0]->isSolved() ? 1 : 0;
        MovingObject* object = board->getObjects()[next];
        if (object->isDone()) return false;
        drag(object, Spot(board, object->getNextSpot()));
        wait(0.7f);
        return true;
    }
};
static const Plays<RulerCountPlayer> rulerCount;
