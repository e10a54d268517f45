#pragma once

#include "foundation/localization_manager.h"
#include "host/test_host.h"
#include "parents/parents_scene4.h"
#include "tests/menus/running_app.h"
#include "tools/play/finger.h"

class ParentsArea : public RunningApp
{
protected:
    using RunningApp::RunningApp;

    void enter(int page = ParentsScene4::Profile)
    {
        app->handleTransitionToParentPage(page);
        driver->wait(0.5f);
    }
    void touch(const std::string& what) // and lets popups slide
    {
        driver->tap(what);
        driver->wait(0.7f);
    }
    void accept(const std::string& path, const std::string& data = "{}")
    {
        reply(path, R"({"result":true,"data":)" + data + "}");
    }

    UserInfoCC* addChild(const std::string& name, int level, bool bound = false)
    {
        users->chooseNewUser();
        UserInfoCC* added = users->getCurrentUserInfo();
        added->user.name = name;
        added->user.dailyInfo.dailyLevel = level;
        added->user.isSync = bound;
        added->user.accountId = bound ? account->getAccountId() : "";
        EXPECT_EQ(users->registerUser(added, false, true), 0);
        return added;
    }

    template <class T>
    static T* getLayer()
    {
        return Director::getInstance()->getRunningScene()->getChildByName<T>("layer");
    }
    static Node* findIn(Node* root, const std::string& name) { return Finger::findNamed(root, name); }
    void touch(const std::string& card, const std::string& button)
    {
        Node* found = findIn(driver->see(card), button);
        ASSERT_TRUE(found) << button;
        driver->tap(StageView::getPointOf(found));
        driver->wait(0.7f);
    }

    // All that is written on and below the node, from back to front.
    static std::vector<std::string> getTexts(Node* root)
    {
        std::vector<std::string> texts;
        for (Label* label : Finger::findAll<Label>(root)) texts.push_back(label->getString());
        return texts;
    }
};
