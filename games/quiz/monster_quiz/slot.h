#pragma once

#include "games/quiz/monster_quiz/pictures.h"

namespace MonsterQuiz
{

class DragButton;

// A blank that takes one tile, right or wrong.
class Slot : public Node
{
public:
    std::string answer;
    DragButton* button = nullptr;
    Node* overImage = nullptr; // lit below a held tile

    void setOver(bool over)
    {
        if (overImage) overImage->setVisible(over);
    }
};

} // namespace MonsterQuiz
