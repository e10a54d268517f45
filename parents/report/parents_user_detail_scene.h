#pragma once

#include "engine/engine.h"
#include "net/reply_guard.h"
#include "parents/report/child_report_data.h"
#include "parents/report/history_popup_view2.h"
#include "ui/vesk_layer.h"

class MonsterInformationCC;
class VeskGameInfoCC;
struct PracticeUnit;

// How the current child is doing. Who opens it has fetched the child's history before.
class ParentsUserDetailScene : public VeskLayer
{
public:
    static Scene* createScene(bool openedBySlideIn); // else it is pushed, and has an edit button
    bool init(bool openedBySlideIn);
    using VeskLayer::init;

    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;
    void backKeyPressed() override;

    void onStart();                     // builds it anew
    void createChallengeProgressView(); // over the monsters' card, from level G on

    // Afterwards the history shows again, at the same tab.
    void openGame(VeskGameInfoCC* game, int level);
    void openMonsterGame(MonsterInformationCC* monster);
    void openChallengeGame(const PracticeUnit& unit);

private:
    void createButtons();
    void setButtonsVisible(bool visible);
    void createTitleView();
    void showHistory(HistoryPopupView2::Tab tab, bool animated);
    void renewHistoryPopup();
    void catchUp();
    void play(const std::function<void()>& start);
    void dismiss();

    // --- report_cards.cpp
    struct CardLook;
    Node* addCard(const CardLook& look);
    void createProblemProgressView();
    void createMonsterProgressView();
    void addMonsterCard(const CardLook& look, Color pie, size_t most);

    ChildReportData reportData_;
    bool openedBySlideIn_ = false, reopenHistoryPopup_ = false;
    Ref<HistoryPopupView2> historyPopup_; // the one shown last
    Node* backgroundPanel_ = nullptr;
    ReplyGuard replies_;
};
