#pragma once

#include "games/quiz/monster_quiz/board.h"

namespace MonsterQuiz
{

struct Layout {
    std::string background; // without one it stands beside the keypad
    void (*build)(Board&);
};
using Layouts = std::map<std::string, Layout>; // by subType; "" serves all others

const Layouts& getDragLayouts();
const Layouts& getFormLayouts();
const Layouts& getClickLayouts();
const Layouts& getMultipleChoiceLayouts();
const Layouts& getKeypadLayouts();
const Layouts& getArithmeticLayouts();
const Layouts& getColumnLayouts();

const Layout* findLayout(const Problem& problem); // null: there is none

} // namespace MonsterQuiz
