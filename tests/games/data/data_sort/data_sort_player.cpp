#include "games/data/data_sort/data_sort_scene.h"
#include "games/data/data_sort/fruit_object.h"
#include "tests/gamekit/sub_question_player.h"

using namespace HalvoGameCommon::DataSort;

struct DataSortPlayer : SubQuestionPlayer<DataSortScene> {
    Film getFilm() const override { return {.moves = 4}; }
    void move() override
    {
        if (!closePad() && !sortTopmost(0)) answerQuestion(true);
    }

    bool moveWrong() override { return sortTopmost(1) || answerQuestion(false); }

    bool sortTopmost(size_t columnsOff)
    {
        auto loose = findAll<FruitObject>(scene);
        std::erase_if(loose, [](FruitObject* fruit) { return fruit->isPlaced(); });
        if (loose.empty()) return false;
        FruitObject* fruit = *std::ranges::max_element(loose.rbegin(), loose.rend(), {}, &Node::getLocalZOrder);
        size_t column = (fruit->getKind() + columnsOff) % scene->getProblem().graphItems.size();
        drag(fruit, scene->getDropArea(column).center());
        wait(0.35f);
        return true;
    }
};
static const Plays<DataSortPlayer> dataSort;
