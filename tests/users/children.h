#pragma once

#include <gmock/gmock.h>
#include <json/value.h>

#include "app/app_controller.h"
#include "engine/services/value_file.h"
#include "foundation/json_text.h"
#include "host/alert_view.h"
#include "net/account_manager_cc.h"
#include "tests/ui/screen.h"
#include "users/history_manager.h"
#include "users/restore_records.h"
#include "users/user_manager_cc.h"
#include "users/vesk_game_state_cc.h"

// A device with one child, at 10 in the morning of 1 January 2024.
class Children : public Screen
{
protected:
    Children()
    {
        setTimeZone("UTC");
        restart();
        children->createDefaultUser();
    }
    void SetUp() override
    {
        Screen::SetUp();
        setTime(0);
    }
    ~Children() override
    {
        children->init();
        FileWriter::getInstance()->finish();
        std::filesystem::remove_all(files->getWritablePath());
        AccountManagerCC::getInstance()->restore();
        AppController::getInstance()->setCurrentGameMode(GameModeEnum::none);
        setTimeZone("UTC");
    }

    static void setTimeZone(const char* name)
    {
        setenv("TZ", name, 1);
        tzset();
    }
    static void setTime(double hoursLater)
    {
        Clock::getInstance()->simulate((1704103200 + int64_t(hoursLater * 3600)) * 1000000);
    }
    void restart()
    {
        KeyValueStore::getInstance()->flush();
        restoreRecords();
    }
    void signIn(const std::string& accountId = "family")
    {
        AccountManagerCC::getInstance()->signIn("a@b.c", accountId, "", "vesk", false);
    }

    UserInfoCC* child() const { return children->getCurrentUserInfo(); }
    UserInfoCC* addChild(const std::string& name) // and makes it current
    {
        children->chooseNewUser();
        child()->user.name = name;
        EXPECT_EQ(children->registerUser(child(), false, true), 0);
        return child();
    }

    static VeskGameStateCC* score(int perfect, int total)
    {
        auto* state = VeskGameStateCC::create();
        state->setTotalProblem(total);
        state->playedCount = total;
        state->perfectCount = perfect;
        return state;
    }
    void play(const std::string& game, int level, int stars, GameModeEnum mode = GameModeEnum::freeChoice)
    {
        children->gameStarted(game, level, mode);
        children->gameCompleted(stars, 30, score(stars, 10));
    }
    void meet(const std::string& monsterId, bool caught = true)
    {
        children->captureMonster(monsterId, score(caught ? 4 : 3, 5), "quiz");
    }

    Json::Value upload() // with success
    {
        Json::Value sent = children->getJsonAllUserData(1);
        children->completeUpload(true, 1);
        return sent;
    }
    static Json::Value json(const std::string& text)
    {
        Json::Value root;
        EXPECT_TRUE(parseJson(text, root)) << text;
        return root;
    }

    UserManagerCC* children = UserManagerCC::getInstance();
};
