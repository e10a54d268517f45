#pragma once

#include <string>

#include "rewards/monster_status.h"
#include "ui/vesk_layer.h"

namespace engine
{
class Widget;
}

namespace Monster
{

class AwardPage;
class Card;
class CollectionMenu;
struct AwardKind;

// The child's book of monsters, badges and trophies. Tab 0 has the monsters of the missions, the
// tabs from 1 those of a daily level.
class Collection : public VeskLayer
{
public:
    enum BackViewType { MainMenu, LevelMap, UnitMap, AIPractice, BrainPower };
    static constexpr int kOwnLevel = -1, kBadgeTab = 100, kTrophyTab = 101;
    static constexpr Color kGround{81, 46, 112}, kDull{176, 124, 222}, kBright{203, 143, 255};

    static Scene* createScene(int tab, int backViewType);
    static std::string getTitle(int group);

    bool init(int tab, int backViewType);
    using VeskLayer::init;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;
    void onExit() override;
    void backKeyPressed() override;

private:
    void tapTab(int tab);
    void drawSelectedTab();
    void setBlocker(bool on);

    void drawRightContent();
    Card* createCard(MonsterStatus status);
    void flipCard(Card* card);

    void drawAwardContent(const AwardKind& kind, bool slideIn);
    void chooseAward(const AwardKind& kind, const std::string& name);

    int requestedTab_ = 0, selectedTab_ = 0, backViewType_ = MainMenu;
    MonsterStatusList list_;
    CollectionMenu* menu_ = nullptr;
    Node* monsterPage_ = nullptr;
    AwardPage* awardPage_ = nullptr;
    Widget* blocker_ = nullptr; // takes all touches but those of the title bar
};

} // namespace Monster
