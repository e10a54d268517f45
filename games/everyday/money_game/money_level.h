#pragma once

#include <json/value.h>

#include "games/everyday/money_game/money_object_database.h"

namespace MoneyGame
{

enum class Task { pouches, amountCard, checkButton };

struct Coin {
    MoneyObject money;
    std::string face;
};

struct Question {
    std::vector<MoneyObject> pouches; // from left to right
    std::vector<Coin> coins;
    int target = 0;
    size_t shown = 0;     // the first so many come up; the others wait below the screen
    size_t offerSize = 0; // where this isn't 0 the tray is kept at so many coins
};

struct MoneyLevel {
    std::string gameName, unit;
    Task task = Task::pouches;
    bool pouchMoneyVisible = false;
    std::vector<Question> questions; // none for a level that there isn't

    std::string format(int amount) const; // "$0.25", "500원"
};

// Dollars come from the bank's level list, the other currencies from the stage sheet.
MoneyLevel drawLevel(const Json::Value& parameters);

} // namespace MoneyGame
