#pragma once

#include "app/app_controller.h"
#include "daily/daily_v2_manager.h"
#include "tests/net/scripted_server.h"
#include "ui/text/vesk_edit_box.h"

// For screens that slide in over the test's own.
class ProfileScreen : public ScriptedServer
{
protected:
    void TearDown() override
    {
        AppController::getInstance()->slideScenes.clear();
        ScriptedServer::TearDown();
    }

    void slideIn(Scene* next)
    {
        AppController::getInstance()->handleSlideInScene(next);
        frames(0.7f);
    }
    bool hasLeft()
    {
        frames(0.7f);
        return director()->getRunningScene() == scene;
    }
    static VeskEditBox* getBox(const std::string& name) { return dynamic_cast<VeskEditBox*>(find("#" + name)); }
    void expectAlert(const std::string& key)
    {
        EXPECT_TRUE(find(getAppText(key))) << key;
        touch("OK");
    }
    // As the level choice does, over the editor.
    void chooseLevel(int level)
    {
        slideIn(Scene::create());
        DailyV2Manager::getInstance()->setLevel(level);
        AppController::getInstance()->handleSlideOutScene(true);
        frames(0.7f);
    }
    static int getLevel(const UserInfoCC* child) { return child->user.dailyInfo.dailyLevel; }
};
