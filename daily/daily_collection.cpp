/*
 * Builds the daily plan from a CSV file as courses, units, steps and items, nested in the order of
 * the rows. reload() fills the tree, first at construction, and swaps games by substitute() before
 * it checks whether they can be played. The getters go down the tree level by level and return
 * copies, so changes to a result don't reach the plan. Their indices are places in the lists, not
 * the numbers from the file.
 */
#include "daily/daily_collection.h"

#include <algorithm>

#include "app/game_manager_cc.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"

DailyCollection* DailyCollection::collection()
{
    static auto* collection = new DailyCollection;
    return collection;
}

std::map<std::string, std::string> DailyCollection::getConvertM()
{
    // An empty map makes substitute() leave everything as it is.
    if (!LanguageManager::getInstance()->isGroupB()) return {};
    // No game on the right also stands on the left, so one lookup is enough. Several entries may
    // lead to the same game and level, as "word_windows^4" and "word_to_equation^3" both do to
    // "cookies^7".
    return {
        {"word_windows^1", "basic_counting^1"},
        {"word_windows^2", "feeding_time^2"},
        {"word_windows^3", "cookies^6"},
        {"word_windows^4", "cookies^7"},
        {"word_windows^5", "falling_blocks^10"},
        {"word_windows^6", "falling_blocks^13"},
        {"word_windows^7", "feeding_time^5"},
        {"word_windows^8", "falling_blocks^12"},
        {"word_windows^9", "fruit_stand^9"},
        {"word_to_equation^1", "equation_maker^1"},
        {"word_to_equation^2", "equation_maker^2"},
        {"word_to_equation^3", "cookies^7"},
        {"word_to_equation^4", "falling_blocks^10"},
        {"word_to_equation^5", "equation_maker^5"},
        {"word_to_equation^6", "equation_maker^6"},
        {"word_to_equation^7", "equation_maker^5"},
        {"word_to_equation^8", "equation_maker^6"},
        {"word_to_equation^9", "equation_maker^7"},
        {"word_to_equation^10", "quick_adding^10"},
        {"word_to_equation^11", "quick_subtracting^12"},
        {"word_to_equation^12", "fruit_stand^9"},
        {"word_to_equation^13", "falling_blocks^16"},
        {"word_to_equation^14", "quick_facts^7"},
        {"word_to_equation^15", "quick_facts^10"},
        {"word_to_equation^16", "number_balance^13"},
    };
}

void DailyCollection::substitute(std::string& game, int& level)
{
    const auto all = getConvertM();
    // "word_windows" with level 3 is looked up as "word_windows^3", finds "cookies^6" and leaves
    // as "cookies" with level 6.
    auto found = all.find(game + "^" + std::to_string(level));
    if (found == all.end()) return;
    auto gameAndLevel = VeskUtil::splitWithTrim(found->second, '^');
    game = gameAndLevel[0];
    level = VeskUtil::stoi(gameAndLevel[1]);
}

void DailyCollection::reload()
{
    courses_.clear();
    const auto* games = GameManagerCC::shared();
    for (auto& cells : VeskUtil::readCSV(Files::getInstance()->getString("data/_daily.csv"))) {
        constexpr size_t kCells = 10;
        // Short rows are filled up with empty cells, so that the indices up to 9 below exist.
        cells.resize(std::max(cells.size(), kCells));
        if (cells[0] == "courseNo" || cells[5].empty()) continue;

        // A new unit id opens a unit, and only there is the course number compared, so the rows of
        // a unit must stand together. A course gets its first unit at once, which is why
        // units.back() is valid here.
        if (courses_.empty() || courses_.back().units.back().unitId != cells[2]) {
            int number = VeskUtil::stoi(cells[0]);
            if (courses_.empty() || courses_.back().number != number) courses_.push_back({number, {}});
            courses_.back().units.push_back({cells[2], cells[3], -1, {}});
        }
        DailyItem item;
        item.game = cells[5];
        item.level = VeskUtil::stoi(cells[6]);
        item.flagA = !VeskUtil::trim(cells[7]).empty();
        item.flagB = !VeskUtil::trim(cells[8]).empty();
        substitute(item.game, item.level);
        // The names differ only after a substitution; a mark in the last cell then drops the row.
        if (item.game != cells[5] && !VeskUtil::trim(cells[9]).empty()) continue; // what stands in would come too early
        const VeskGameInfoCC* game = games->getGameInfo(item.game);
        if (!game || !game->canPlay()) continue;

        auto& steps = courses_.back().units.back().steps;
        int step = VeskUtil::stoi(cells[4]);
        // Steps are opened only for an item that is kept, so none is empty. A unit whose games all
        // drop out stays, without steps.
        if (steps.empty() || steps.back().step != step) steps.push_back({step, {}});
        steps.back().items.push_back(item);
    }
}

// --- By index

template <class Part>
static Part getClamped(const std::vector<Part>& parts, int index)
{
    // With three parts, index 5 gives the last and -1 the first. An empty list gives a default
    // part, whose own lists are empty too, so the getters below can be chained without checks.
    return parts.empty() ? Part() : parts[std::clamp(index, 0, int(parts.size()) - 1)];
}

DailyCourse DailyCollection::getDailyCourse(int course) const
{
    return getClamped(courses_, course);
}

DailyUnit DailyCollection::getDailyUnit(int course, int unit) const
{
    return getClamped(getDailyCourse(course).units, unit);
}

DailyStep DailyCollection::getDailyStep(int course, int unit, int step) const
{
    return getClamped(getDailyUnit(course, unit).steps, step);
}

DailyItem DailyCollection::getDailyItem(int course, int unit, int step, int item) const
{
    return getClamped(getDailyStep(course, unit, step).items, item);
}
