#pragma once

#include <filesystem>
#include <gtest/gtest.h>

#include "engine/services/file_writer.h"
#include "engine/widgets/text_input.h"
#include "net/classroom_manager.h"
#include "school/classroom.h"
#include "tests/onboarding/parent.h"
#include "tools/play/solver.h"

// Devices that outlast a restart, and the server with its seeded school.
class AtSchool : public Parent
{
protected:
    ~AtSchool() override
    {
        accounts()->signOff(false, true);
        awaitReplies();
        engine::FileWriter::getInstance()->finish();
        std::error_code ignored; // whoever still writes there may take a file away meanwhile
        std::filesystem::remove_all(folder_, ignored);
    }

    void switchOn(const std::string& device)
    {
        awaitReplies();
        launch({.home = folder_ + device + "/", .language = "en"});
        driver->wait(4);
    }
    void goHome()
    {
        AppController::getInstance()->handleBackToTitle();
        driver->wait(4);
    }

    void signInClass(const std::string& name, const std::string& password)
    {
        open(Classroom::createScene(Classroom::SigninClassroom, Classroom::Title));
        if (!accounts()->isUsedInClassroom()) {
            fill("#schoolCode", "maple");
            tap("#confirm");
        }
        tap("Bees");
        tap(name);
        fill("#password", password);
        tap("#signIn");
        goHome();
    }
    void chooseStudent(const std::string& name)
    {
        goHome();
        tap("#go");
        tap(name);
        driver->see("#daily");
    }
    int winAGame() // gives the child's stars
    {
        driver->wait(1);
        AppController::getInstance()->startGame("Counting", 1);
        driver->wait(2);
        driver->getSolver().solveAll();
        driver->see("#done");
        driver->wait(8);
        tap("#done");
        driver->wait(2);
        EXPECT_GT(child()->user.totalStars(), 0);
        return child()->user.totalStars();
    }
    static int getStars(const std::string& name) // -1: no such child is shown
    {
        for (const UserInfoCC* each : UserManagerCC::getInstance()->getUserInfoList())
            if (each->user.name == name) return each->user.totalStars();
        return -1;
    }

    ClassroomManager* classes = ClassroomManager::getInstance();

private:
    std::string folder_ = testing::TempDir() + "davadade-school-" + std::to_string(getpid()) + "/";
};
