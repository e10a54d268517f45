/*
 * Finds how to build the board for a problem: its type picks a table, its subType an entry in that
 * table.
 */
#include "games/quiz/monster_quiz/layouts/layouts.h"

namespace MonsterQuiz
{

const Layout* findLayout(const Problem& problem)
{
    static const std::map<std::string, const Layouts*> types = {
        {"drag", &getDragLayouts()},          {"form", &getFormLayouts()},
        {"click", &getClickLayouts()},        {"multiple_choice", &getMultipleChoiceLayouts()},
        {"keypad", &getKeypadLayouts()},      {"basic_arithmetics", &getArithmeticLayouts()},
        {"double_digit", &getColumnLayouts()}};
    if (!types.contains(problem.type)) return nullptr;
    const Layouts& layouts = *types.at(problem.type);
    // A subType that isn't listed takes the table's shared entry, and without one the result is
    // null.
    auto found = layouts.find(layouts.contains(problem.subType) ? problem.subType : "");
    return found == layouts.end() ? nullptr : &found->second;
}

} // namespace MonsterQuiz
