#pragma once

#include <map>

#include "engine/engine.h"
#include "net/reply_guard.h"
#include "ui/vesk_layer.h"

class ParentsTabButton;
namespace engine
{
class ScrollView;
}

// The parents' area: the children, the settings and help, a tab each. No page redraws itself; it
// asks for all of them anew.
class ParentsScene4 : public VeskLayer
{
public:
    enum Tab { Profile = 0, Settings = 2, Help = 3 };

    // The enter mode "alertCheckEmailClient" begins by telling that no mail could be sent.
    static Scene* createScene(const std::string& enterMode, int page);
    bool init(const std::string& enterMode, int page);
    using VeskLayer::init;

    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void backKeyPressed() override;

private:
    void createAll();
    std::function<void()> getRebuild();
    void createTitleBar();
    void createTabBar();
    void tabChosen(Tab tab);
    void openRemoteAccess();
    void showRemoteAccess();

    // --- parents_scene4_pages.cpp
    void askForConsent(std::function<void()> agreed); // when data collection is off, which an account needs
    void signIn();
    ScrollView* addPage(Tab tab, Node* content, Color color);
    void createProfilePage();
    void createSettingsPage();
    void handleHelp();
    void showMailFailure();

    std::string enterMode_;
    std::map<Tab, ParentsTabButton*> tabButtons_;
    Tab currentTab_ = Profile;
    Size contentAreaSize_;
    ReplyGuard mailReplies_;
};
