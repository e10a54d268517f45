#pragma once

#include <functional>
#include <optional>

#include "daily/landscape.h"
#include "ui/vesk_layer.h"

namespace engine
{
class DrawNode;
class ScrollView;
} // namespace engine

namespace Daily
{

class Space;
class Tally;

// The path of the plan's current unit. It stays under its games, and walks the tally on after each.
class UnitMap : public VeskLayer
{
public:
    enum BackViewType { BackToLevelMap, BackToCollection };

    static Scene* createScene(BackViewType backViewType);

    using VeskLayer::init;
    bool init(BackViewType backView);
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void backKeyPressed() override;

private:
    void drawTitle();
    void drawSkipButton();
    void drawDebugUI();

    void drawItems();
    void drawPath(size_t clearedStretches);
    void scrollToCurrentStop();
    void goNext();
    void walk();
    void placeTally(const Space* space);

    void getRandomReward(std::function<void()> done);
    void showMonsterResult();
    void skipCrashingGame();
    void endUnplayed(bool captured);

    bool isOrdinary() const { return unit.status != UnitStatus::Captured && unit.status != UnitStatus::Missed; }
    bool isGuided() const { return isOrdinary() && DailyV2Manager::isTutorialUnit(unit.unitId); }

    BackViewType backViewType = BackToLevelMap;
    Unit unit; // as it was before its games
    int theme = 0;
    std::optional<Landscape> landscape;
    bool wasEntered = false, isResting = false;
    size_t clearedStops = 0;
    std::optional<size_t> lastShownStop;

    ScrollView* scrollView = nullptr;
    DrawNode* path = nullptr;
    Node* clickHand = nullptr;
    Tally* tally = nullptr;
    std::vector<Space*> spaces;
    Space *previousSpace = nullptr, *currentSpace = nullptr;
};

} // namespace Daily
