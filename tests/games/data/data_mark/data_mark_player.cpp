#include "games/data/data_mark/data_mark_scene.h"
#include "tests/gamekit/sub_question_player.h"

using HalvoGameCommon::DataMark::DataMarkScene;

struct DataMarkPlayer : SubQuestionPlayer<DataMarkScene> {
    Film getFilm() const override { return {.moves = 12}; }
    void move() override
    {
        if (closePad() || answerQuestion(true) || scene->isTableLocked()) return;
        const auto& items = scene->getProblem().graphItems;
        for (size_t i = 0; i < items.size(); ++i)
            if (int missing = items[i].count - scene->getMarks(i))
                return tap((missing > 0 ? "#add" : "#subtract") + std::to_string(i + 1));
        tap("#done");
    }

    bool moveWrong() override
    {
        if (scene->isTableLocked()) return answerQuestion(false);
        tap("#done");
        wait(0.4f);
        return true;
    }
};
static const Plays<DataMarkPlayer> dataMark;
