// Siblings, on one device and on two, with the local server.

#include <gmock/gmock.h>
#include <unistd.h>

#include <filesystem>

#include "app/game_controller.h"
#include "foundation/vesk_device_data_cc.h"
#include "profiles/user_profile_scene2.h"
#include "tests/onboarding/parent.h"
#include "tools/play/solver.h"

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

class Family : public Parent
{
protected:
    ~Family() override { std::filesystem::remove_all(homes); }

    void takeDevice(const std::string& name, int signedInAtLevel = 0)
    {
        Driver::Options device;
        device.language = "en";
        device.home = homes + name + "/";
        device.seed = ++seed; // for ids of its own
        device.child = signedInAtLevel;
        device.consented = true;
        awaitReplies();
        VeskDeviceDataCC::getInstance()->installId = name;
        launch(device);
        driver->wait(4);
    }
    void goHome()
    {
        AppController::getInstance()->handleBackToTitle();
        driver->wait(4);
    }
    void signIn(const Json::Value& account)
    {
        accounts()->signIn(kEmail, account["accountId"].asString(), account["groupId"].asString(), "personal", false);
        goHome();
    }
    void openEditor()
    {
        AppController::getInstance()->handleSlideInScene(UserProfileScene2::createScene());
        driver->wait(1);
    }
    void flip(const std::string& option)
    {
        driver->drag({1024, 500}, {1024, 1250});
        driver->wait(1);
        tap(option);
    }
    void addChild(const std::string& name, const std::vector<std::string>& options = {})
    {
        users->chooseNewUser();
        nameChild(name, options);
    }
    void nameChild(const std::string& name, const std::vector<std::string>& options = {})
    {
        openEditor();
        fill("#name", name + "\n");
        fill("#year", "2021\n");
        fill("#month", "1\n");
        tap("#level");
        driver->wait(2); // the cards pass by
        for (const char* way : {"#level-b", "#confirm"}) tap(way);
        for (const std::string& option : options) flip(option);
        tap("#submit");
        goHome();
    }
    void choose(const std::string& name)
    {
        tap("#name");
        tap(name);
        driver->see("#daily");
    }
    void winStars()
    {
        driver->startGame("Counting", 1);
        driver->getSolver().solveAll();
        driver->wait(3);
        driver->pressBack();
        driver->wait(2);
    }
    std::vector<std::string> getNames() const
    {
        std::vector<std::string> names;
        for (const UserInfoCC* one : users->getUserInfoList()) names.push_back(one->user.name);
        return names;
    }

    UserManagerCC* users = UserManagerCC::getInstance();
    std::string homes = testing::TempDir() + "davadade-family-" + std::to_string(getpid()) + "/";
    unsigned seed = 1;
};

TEST_F(Family, EachChildPlaysWithItsOwnOptionsAndStars)
{
    takeDevice("tablet", 2);
    addChild("Ben", {"#leftHanded", "#keypad"});

    choose("Ben");
    winStars();
    EXPECT_TRUE(GameController::getInstance()->leftHanded);
    int stars = child()->user.totalStars();
    EXPECT_GT(stars, 0);

    openEditor();
    fill("#name", "Nobody\n");
    flip("#leftHanded");
    tap("#cancel");

    takeDevice("tablet");
    EXPECT_THAT(getNames(), UnorderedElementsAre("Mia", "Ben"));
    EXPECT_TRUE(child()->isLeftHanded() && child()->isUsingNumpad());
    EXPECT_EQ(child()->user.totalStars(), stars);

    choose("Mia");
    driver->startGame("Counting", 1);
    EXPECT_FALSE(GameController::getInstance()->leftHanded);
    EXPECT_FALSE(child()->isUsingNumpad());
    EXPECT_EQ(child()->user.totalStars(), 0);
}

TEST_F(Family, WhomASignedInParentNamesDoesntWaitForTheNextFamily)
{
    takeDevice("tablet"); // brings a nameless child along
    signIn(ask("account/signup", {{"email", kEmail}, {"password", kPassword}})["data"]);
    nameChild("Ben");
    ASSERT_THAT(getNames(), ElementsAre("Ben"));
    accounts()->signOff(false, true);
    goHome();
    EXPECT_THAT(getNames(), IsEmpty());
}

TEST_F(Family, TheSecondDeviceKnowsAChildThatHasntPlayedYet)
{
    takeDevice("tablet");
    Json::Value account = ask("account/signup", {{"email", kEmail}, {"password", kPassword}})["data"];
    signIn(account);
    tap("#go");
    fill("#name", "Tess\n");
    fill("#year", "2021\n");
    fill("#month", "1\n");
    for (const char* way : {"#next", "#confirm"}) tap(way);
    driver->see("#daily");

    takeDevice("phone");
    signIn(account);
    EXPECT_THAT(getNames(), Contains("Tess"));
}

TEST_F(Family, AChildOfWhomTheServerHasntHeardIsHandedOverAtTheFirstGo)
{
    takeDevice("tablet");
    Json::Value account = ask("account/signup", {{"email", kEmail}, {"password", kPassword}})["data"];
    goOffline();
    users->removeAllUsers();
    users->createDefaultUser();
    signIn(account);
    turnTo(server);
    tap("#go");
    driver->see("#name");
    EXPECT_TRUE(users->isSync());
}

TEST_F(Family, TheChildThatIsOneTooManyGoesOnBothDevices)
{
    takeDevice("tablet", 2);
    for (const char* name : {"Ben", "Cy"}) addChild(name);
    Json::Value account;
    account["accountId"] = accounts()->getAccountId();
    account["groupId"] = accounts()->currentGroupId;

    takeDevice("phone");
    child()->user.name = "Dot";
    child()->user.dailyInfo.dailyLevel = 1;
    winStars();
    int stars = child()->user.totalStars();
    signIn(account);
    ASSERT_THAT(getNames(), UnorderedElementsAre("Mia", "Ben", "Cy", "Dot"));
    tap("#go");

    driver->getHost().debug = true; // passes the gate
    tap("#confirm");
    driver->wait(1);
    tap("Ben");
    for (const char* way : {"#ok", "#confirm"}) tap(way);

    tap("#confirm");
    driver->see(getAppText("DONE"));
    tap("#confirm");
    driver->wait(4);
    EXPECT_THAT(getNames(), UnorderedElementsAre("Mia", "Cy", "Dot"));

    takeDevice("tablet");
    EXPECT_THAT(getNames(), UnorderedElementsAre("Mia", "Cy", "Dot"));
    choose("Dot");
    EXPECT_EQ(child()->user.totalStars(), stars);
}
