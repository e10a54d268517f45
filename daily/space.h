#pragma once

#include "daily/map_art.h"

namespace Daily
{

// A stop on the unit map: a game or, at the end, the monster. Only the active one takes taps.
class Space : public Node
{
public:
    enum State { SpotIdle, SpotOpening, SpotOpen, SpotClearing, SpotCleared };

    static Space* create() { return make<Space>(); }
    void drawWithItem(const DailyV2Manager::Item& shown, int colorNumber);
    void setState(State state);

    const DailyV2Manager::Item& getItem() const { return item_; }
    bool isMonster() const { return item_.isMonsterUncaught || item_.isMonsterCaught; }

    static void startMonster(); // of the current unit

private:
    void addButton();
    void startGame();
    void showMonsterSpot(State state);
    void showGameSpot(State state);

    DailyV2Manager::Item item_;
    std::string skinName_;
    Node *look_ = nullptr, *front_ = nullptr; // behind the thumbnail, and over it
    Sprite* thumbnail_ = nullptr;
};

} // namespace Daily
