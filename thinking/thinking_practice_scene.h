#pragma once

#include <vector>

#include "engine/widgets/scroll_view.h"
#include "ui/vesk_layer.h"

class ThinkingGameInfoPopup;
class ThinkingGameListItemView;
class ThinkingGameTypeIcon;
class ThinkingRecommendedView;
class TitleBar2;
class VeskGameInfoCC;

// The brain-power area: recommended games and those of three categories, in one list below a header that shrinks.
// It stays beneath a running game, and hands out the rewards when the child is back.
class ThinkingPracticeScene : public VeskLayer
{
public:
    static Scene* createScene();

    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void backKeyPressed() override;

private:
    enum class Reward { none, gauge, missedTrophies };

    void drawHeaderView();
    void drawGameListView();
    Node* createGameList(int group);
    void addDebugButton();

    void scrollToCategory(int index);
    void followScrolling();
    void setHeaderMenuSelected(int index); // -1: none

    void openGame(VeskGameInfoCC* game);
    void refresh();
    void showPendingReward();
    void drawCounters();

    TitleBar2* titleBar_ = nullptr;
    Node *background_ = nullptr, *header_ = nullptr;
    ScrollView* scrollView_ = nullptr;
    ThinkingRecommendedView* recommendedView_ = nullptr;
    std::vector<ThinkingGameTypeIcon*> categoryIcons_;
    std::vector<Node*> sections_; // the recommended games and the three lists
    std::vector<ThinkingGameListItemView*> listItems_;

    ThinkingGameInfoPopup* popup_ = nullptr;
    Reward pending_ = Reward::none;
    bool isRewarding_ = false, scrollingToCategory_ = false;
};
