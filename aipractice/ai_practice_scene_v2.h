#pragma once

#include "aipractice/menu/ai_practice_menu_base.h"
#include "engine/widgets/widget.h"

class AIPracticeListView;
class AIPracticeTabItem;

// The menu of the adaptive practice: a tab for basic and one for timed practice. It is built anew after every
// game, and then plays that game's rewards.
class AIPracticeSceneV2 : public AIPracticeMenuBase
{
public:
    static Scene* createScene();
    bool init() override;
    void onEnterTransitionDidFinish() override;

private:
    void createMenu();
    void setPracticeMode(AIPracticeType type, bool animated);
    void onTabPressed(AIPracticeType type);
    AIPracticeTabItem* getTabItem(AIPracticeType type) const { return tabs_[size_t(type)]; }
    AIPracticeListView* getPracticeListView(AIPracticeType type) const { return lists_[size_t(type)]; }
    void playStartSound() override;

    void playRewards(AIPracticeCardBase* card);
    void rewardKeyItemAnimation(AIPracticeCardBase* card);
    void showGuideHand(); // once for each child
    void setBlocker(bool enabled);

    AIPracticeType currentType_ = AIPracticeType::basic;
    std::vector<AIPracticeTabItem*> tabs_;
    std::vector<AIPracticeListView*> lists_;
    Widget* blocker_ = nullptr; // over tabs and cards
};
