#pragma once

#include <string>

#include "engine/engine.h"
#include "ui/buttons/vesk_control.h"

class MonsterOnMap;

// A stop on a daily course's path, in the style of the missions: a game, a gift box or a monster.
class DailyMapItem : public VeskControl
{
public:
    static DailyMapItem* create() { return make<DailyMapItem>(); }

    // Each in place of what it was. An unknown game shows a star, an unknown monster has no sign.
    void setupGame(const std::string& gameKey, int gameLevel);
    void setupTreasure();
    void setupMonster(const std::string& monsterId);

    void setPast(bool animated);
    void setCurrent();
    void setFuture();
    void appear();

    std::string key; // the game's or the monster's
    int level = 0;
    bool isCurrent = false, isPast = false;

private:
    enum class Kind { none, game, treasure, monster };

    void setup(Kind next, Sprite* picture);
    void openBox();

    Kind kind = Kind::none;
    Sprite* mainImage = nullptr;
    MonsterOnMap* monster = nullptr;
};
