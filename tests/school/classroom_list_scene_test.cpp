#include "school/classroom_list_scene.h"

#include "tests/parents/parents_area.h"
#include "tests/school/at_school.h"

class Classes : public AtSchool
{
protected:
    void switchTo(const std::string& name, const std::string& pin)
    {
        tap("#classroom");
        tap(name);
        fill("#pin", pin);
        tap("OK");
    }
};

TEST_F(Classes, StudentsWhoPlayInTurnKeepTheirOwnStars)
{
    switchOn("classroom");
    signInClass("Bees", "honey123");
    chooseStudent("Ada");
    winAGame();
    int adas = winAGame();
    chooseStudent("Ben");
    int bens = winAGame();
    EXPECT_LT(bens, adas);

    switchOn("classroom");
    chooseStudent("Chen");
    EXPECT_EQ(getStars("Ada"), adas);
    EXPECT_EQ(getStars("Ben"), bens);
    EXPECT_EQ(getStars("Chen"), 0);
}

TEST_F(Classes, AGamePlayedOfflineOutlastsAChangeOfClass)
{
    switchOn("classroom");
    signInClass("Bees", "honey123");
    signInClass("Owls", "night123");
    chooseStudent("Ada");
    goOffline();
    int stars = winAGame();
    goHome();
    turnTo(server);

    switchTo("Owls", "1111");
    EXPECT_EQ(classes->getCurrentClassroomName(), "Bees");
    tap("OK");
    fill("#pin", "2222");
    tap("OK");
    tap("Dara");
    EXPECT_EQ(getStars("Ada"), -1);
    goHome();
    switchTo("Bees", "1111");
    tap("Ada");
    EXPECT_EQ(getStars("Ada"), stars);

    goHome();
    switchOn("another");
    signInClass("Bees", "honey123");
    EXPECT_EQ(getStars("Ada"), stars) << "the server has heard of it";
}

TEST_F(Classes, OtherTabletsHaveWhatWasWonOfflineAsSoonAsTheNextClassComes)
{
    switchOn("classroom");
    signInClass("Bees", "honey123");
    signInClass("Owls", "night123");
    for (bool leaves : {false, true}) {
        chooseStudent("Ada");
        goOffline();
        int stars = winAGame();
        goHome();
        turnTo(server);
        if (leaves) {
            open(ParentsScene4::createScene("", ParentsScene4::Profile));
            tap("#signOut-bees");
            tap("OK");
        } else {
            switchTo("Owls", "2222");
        }
        switchOn("another");
        if (!accounts()->isUsedInClassroom()) signInClass("Bees", "honey123");
        EXPECT_EQ(getStars("Ada"), stars) << leaves;
        switchOn("classroom");
        if (!leaves) switchTo("Bees", "1111");
    }
}

TEST_F(Classes, AClassThatSignsOutLosesNoGame)
{
    auto signOut = [this] {
        open(ParentsScene4::createScene("", ParentsScene4::Profile));
        tap("#signOut-bees");
        tap("OK");
    };
    switchOn("classroom");
    signInClass("Bees", "honey123");
    chooseStudent("Ada");
    goOffline();
    int stars = winAGame();
    goHome();
    signOut();
    EXPECT_TRUE(accounts()->isSignedIn()) << "the teacher is asked first";
    turnTo(server);
    signOut();
    EXPECT_FALSE(accounts()->isSignedIn());
    switchOn("another");
    signInClass("Bees", "honey123");
    EXPECT_EQ(getStars("Ada"), stars);

    chooseStudent("Ada");
    StandInServer stranger; // doesn't know the class and will never take them
    stranger.serve();
    turnTo(stranger);
    stars = winAGame();
    signOut();
    tap("OK");
    EXPECT_FALSE(accounts()->isSignedIn());
    turnTo(server);
    signInClass("Bees", "honey123");
    EXPECT_EQ(getStars("Ada"), stars) << "they have waited on this device";
}

class Students : public ParentsArea
{
protected:
    void SetUp() override
    {
        classes->addClassroom({1, "Bees", "bees", "a1", 0, true});
        classes->addClassroom({2, "Newts", "newts", "", 0, false});
        classes->setCurrentClassroomCode("bees", "a1");
        for (int i = 1; i <= 30; ++i)
            classes->addProfile({"s" + std::to_string(i), "Student " + std::to_string(i), "", "", ""});
        open([] { return ClassroomListScene::createScene(ClassroomListScene::Students); });
    }

    ClassroomManager* classes = ClassroomManager::getInstance();
};

TEST_F(Students, NobodyPlaysInPlaceOfOneWhoHasNotArrived)
{
    auto expectRefusal = [this](const std::string& code) {
        touch("Student 2");
        EXPECT_TRUE(sees(LocalizationManager::getInstance()->getErrorMessageForKey(code))) << code;
        touch("OK");
        EXPECT_EQ(getScene(), "ClassroomListScene");
    };
    reply("user/download", R"({"result":false,"errorCode":"CA01"})");
    expectRefusal("CA01");
    accept("user/download", R"({"user":[{"userId":"s1","name":"Student 1","dailyInfo":{"dailyLevel":2}}]})");
    expectRefusal("CU02");
    touch("Student 1");
    driver->see("#daily");
    EXPECT_EQ(users->currentUserId, "s1");
}

TEST_F(Students, TheMarkIsWhoseTurnItIsAndNobodysBeforeAChoice)
{
    std::string ada = addChild("Ada", 1, true)->id; // and current, as after a download
    classes->resetProfileV();
    for (auto& [id, name] : {std::pair{ada, "Ada"}, {std::string("b1"), "Ben"}})
        classes->addProfile({id, name, "", "", ""});
    for (const std::string& tapped : {std::string(), std::string("left the class"), ada, std::string("b1")}) {
        classes->setCurrentUserId(tapped);
        open([] { return ClassroomListScene::createScene(ClassroomListScene::Students); });
        bool isHere = tapped == ada || tapped == "b1";
        ASSERT_EQ(sees("#current"), isHere) << tapped;
        if (!isHere) continue;
        EXPECT_EQ(driver->see("#current")->getParent(), driver->see("Ada")->getParent()) << tapped;
    }
}

TEST_F(Students, ADragScrollsAndChoosesNobody)
{
    for (float way : {70.f, 600.f, 600.f, 600.f, 600.f}) {
        Vec2 start = way < 100 ? driver->getPointOf("Student 7") : Vec2(500, 400);
        driver->drag(start, start + Vec2(0, way));
        driver->wait(1);
    }
    EXPECT_EQ(classes->getCurrentUserId(), "");
    touch("Student 30");
    EXPECT_EQ(classes->getCurrentUserId(), "s30");
}

TEST_F(Students, TheClassesAreThoseOfThisDevice)
{
    touch("#classes");
    EXPECT_FALSE(sees("Newts"));
    touch("Bees");
    touch("OK");
    EXPECT_TRUE(sees("Choose a class")) << "the server has refused";

    accept("user/getProfiles", R"({"user":[{"userId":"s1","name":"欧阳{小}明"}]})");
    touch("Bees");
    EXPECT_TRUE(sees("欧阳{小}明"));
    EXPECT_FALSE(sees("Student 2"));
}
