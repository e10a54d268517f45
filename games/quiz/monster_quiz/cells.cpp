/*
 * Converts the text cells of a problem into numbers, lists and settings, and draws random numbers
 * and answer options from them. The list functions share one splitter, and getAnswerOption
 * combines the settings, drawLots and join into a single comma-separated text.
 */
#include "games/quiz/monster_quiz/cells.h"

#include <algorithm>

#include "engine/services/random.h"
#include "foundation/vesk_util.h"

namespace MonsterQuiz
{

int toNumber(const std::string& text)
{
    return text.empty() ? 0 : VeskUtil::stoi(text);
}

Words getItems(const std::string& list, char separator)
{
    return VeskUtil::splitWithTrim(list, separator);
}

std::string getItem(const std::string& list, size_t index, char separator)
{
    Words items = getItems(list, separator);
    return index < items.size() ? items[index] : "";
}

std::string join(const Words& items, const std::string& separator)
{
    return VeskUtil::getJoinString(items, separator);
}

bool has(const Words& items, const std::string& item)
{
    return VeskUtil::vectorIn(items, item);
}

Words shuffled(Words items)
{
    engine::shuffle(items);
    return items;
}

// Shuffling and cutting picks the numbers, and sorting by value puts 10 after 9, which sorting as
// text would not. count is clamped to what the range holds, and low above high gives an empty
// list.
Words drawLots(int low, int high, int count)
{
    Words lots;
    for (int number = low; number <= high; ++number) lots.push_back(std::to_string(number));
    engine::shuffle(lots);
    lots.resize(size_t(std::clamp(count, 0, int(lots.size()))));
    std::ranges::sort(lots, {}, toNumber);
    return lots;
}

Counts getOptionProperty(const std::string& settings)
{
    Counts values;
    for (const auto& pair : getItems(settings)) {
        std::string value = getItem(pair, 1, '_');
        values[getItem(pair, 0, '_')] = value.empty() ? -1 : toNumber(value);
    }
    return values;
}

// For the answer 5 with "interval_3,min_4" the range is 4 to 8, so a count of 4 gives 5 and three
// of 4, 6, 7 and 8. A narrow range gives fewer, and without "interval" the result is empty.
std::string getAnswerOption(const std::string& answer, const std::string& settings, size_t count,
                            const std::string& excluded)
{
    Counts limits = getOptionProperty(settings);
    if (!limits.contains("interval")) return "";
    int low = std::max({0, limits["min"], toNumber(answer) - limits["interval"]});
    int high = toNumber(answer) + limits["interval"];
    // A missing "min" reads as 0, which does no harm below, but a missing "max" would cut the
    // range to 0, hence the test.
    if (limits.contains("max")) high = std::min(high, limits["max"]);

    Words options = {answer};
    // drawLots returns ascending numbers, so without this shuffle the lowest would be chosen each
    // time. The last one hides the answer's position.
    for (const auto& other : shuffled(drawLots(low, high, high - low + 1)))
        if (options.size() < count && other != answer && other != excluded) options.push_back(other);
    return join(shuffled(options));
}

std::string getPluralForm(const std::string& name)
{
    return name == "candy" || name == "fish" ? name : name + "s";
}

} // namespace MonsterQuiz
