#pragma once

#include "games/quiz/monster_quiz/tables.h"

// Reading and writing the cells of the problem sheet.
namespace MonsterQuiz
{

int toNumber(const std::string& text); // 0 for an empty one
Words getItems(const std::string& list, char separator = ',');
std::string getItem(const std::string& list, size_t index, char separator = ','); // "" beyond the end
std::string join(const Words& items, const std::string& separator = ",");
bool has(const Words& items, const std::string& item);
Words shuffled(Words items);

Words drawLots(int low, int high, int count);          // different numbers, ascending
Counts getOptionProperty(const std::string& settings); // "interval_3,tenframe": a key alone has -1
// The answer among wrong ones within "interval", "min" and "max" of the settings.
std::string getAnswerOption(const std::string& answer, const std::string& settings, size_t count,
                            const std::string& excluded = "");
std::string getPluralForm(const std::string& name);

} // namespace MonsterQuiz
