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

    bool isOrdinary() const { return unit_.status != UnitStatus::Captured && unit_.status != UnitStatus::Missed; }
    bool isGuided() const { return isOrdinary() && DailyV2Manager::isTutorialUnit(unit_.unitId); }

    BackViewType backViewType_ = BackToLevelMap;
    Unit unit_; // as it was before its games
    int theme_ = 0;
    std::optional<Landscape> landscape_;
    bool wasEntered_ = false, isResting_ = false;
    size_t clearedStops_ = 0;
    std::optional<size_t> lastShownStop_;

    ScrollView* scrollView_ = nullptr;
    DrawNode* path_ = nullptr;
    Node* clickHand_ = nullptr;
    Tally* tally_ = nullptr;
    std::vector<Space*> spaces_;
    Space *previousSpace_ = nullptr, *currentSpace_ = nullptr;
};

} // namespace Daily
