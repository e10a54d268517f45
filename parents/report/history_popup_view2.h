#pragma once

#include "engine/base/value.h"
#include "parents/common/server_history.h"
#include "ui/popups/vesk_popup_view_cc.h"

class MonsterInformationCC;
class ParentsUserDetailScene;
namespace engine
{
class ScrollView;
}

// Every game that the child has played and every monster of its level, each with a way into it.
class HistoryPopupView2 : public VeskPopupViewCC
{
public:
    enum Tab { Games = 1, Monsters = 2 };

    static HistoryPopupView2* create(ParentsUserDetailScene* report) { return make<HistoryPopupView2>(report); }
    bool init(ParentsUserDetailScene* report);

    void setTab(Tab tab);
    Tab getTab() const { return currentTab_; }
    bool isOpen() const { return isShowing; }

    static Color levelColor2(const VeskGameInfoCC* game, int level); // by its difficulty

private:
    void addCloseButtons();
    void addTab(Tab tab, const std::string& titleKey, Color color, const std::string& event);
    Node* addPage(Color color, const std::string& legendKey);
    ScrollView* addList(Node* page, size_t rows);

    void createGamePage();
    void addAnswerHelp(Node* header, float x, const std::string& titleKey, const std::string& helpTitleKey,
                       const std::string& helpKey);
    void addGameRows(ScrollView* list, size_t upTo);
    void fillGameRow(Node* row, const ServerHistory::Game& game);

    void createMonsterPage();
    void fillMonsterRow(Node* row, MonsterInformationCC* monster, const ValueMap& history);

    void showInfo(const std::string& picture, const std::string& title, const std::string& description);

    ParentsUserDetailScene* reportScene_ = nullptr;
    Tab currentTab_ = Games;
    Node* sheet_ = nullptr; // holds all, and is scaled to the window's width
    Node *gamePage_ = nullptr, *monsterPage_ = nullptr;
    std::vector<ServerHistory::Game> games_;
    size_t rowCount_ = 0; // of those, so far
};
