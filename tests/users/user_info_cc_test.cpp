// A child's files: what they keep, and what is left of them after a kill or damage.

#include "daily/daily_v2_manager.h"
#include "engine/services/unreadable_files.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "tests/users/children.h"
#include "tests/users/file_operations.h"
#include "users/erasure.h"
#include "users/records/record_codec.h"

namespace fs = std::filesystem;
using testing::ElementsAre;

// Gives every plain value of a record's file another one.
static void vary(Value& value, int& number)
{
    using enum Value::Kind;
    if (value.getKind() == integer) value = Value(++number);
    if (value.getKind() == floating) value = Value(float(++number));
    if (value.getKind() == boolean) value = Value(!value.asBool());
    if (value.getKind() == string) value = Value(std::to_string(++number));
    if (value.getKind() == vector)
        for (Value& item : value.asVector()) vary(item, number);
    if (value.getKind() == map)
        for (auto& [key, member] : value.asMap())
            if (key != "monsterId" && key != "challengeId") vary(member, number);
}

TEST_F(Children, EveryValueOfAFileComesBack)
{
    play("Counting", 1, 1);
    meet("A.M.1");
    children->missionProgressed("2");
    children->challengeCompleted("x", 1, 1, 1);
    children->addUnitFinishNum("u");
    children->addDailyStepHistory(1, 2, 3);
    children->addDailyUnitHistory("u", true, "then");
    UserRawInfoCC& user = child()->user;
    user.thinkingInfo.thinkingStatus["Sudoku"], user.thinkingInfo.badgeStatus["t"];
    user.practiceAIInfo.timeLimitDiv.recordStatus["TL1"], user.practiceAIInfo.badgeStatus["b"];

    Value stored(parseValueMap(encodeUserInfo(user)));
    int number = 0;
    vary(stored, number);
    UserRawInfoCC read;
    decodeUserInfo(read, stored, false);
    EXPECT_TRUE(parseValueMap(encodeUserInfo(read)) == stored.asMap());
}

TEST_F(Children, WhatAFileLacksTakesItsDefault)
{
    UserRawInfoCC user = child()->user;
    user.userOptions.clear();
    user.numStars = 3;
    decodeUserInfo(user, Value(ValueMap{{"numStarsOthers", Value(4)}, {"birthYear", Value("2019")}}), false);
    EXPECT_EQ(user.totalStars(), 0);
    EXPECT_EQ(user.birthYear, 2019);
    EXPECT_EQ(user.name, "");
    EXPECT_EQ(user.practiceInfo.challengeUnitIndex, 1);
    EXPECT_EQ(user.thinkingInfo.attendanceDate, "1970-01-01");
    EXPECT_TRUE(user.needToUpload && user.missionInfo.needToUpload);
    EXPECT_EQ(user.userOptions,
              (std::map<std::string, bool>{{"isHelpOptionEnabled", true}, {"isUsingMetricOnly", false}}));
}

TEST_F(Children, KilledAtAnyWriteTheChildIsAsItWasBeforeOrAfterThatStep)
{
    auto describe = [this] {
        return std::vector<int>{children->isLeftHanded(),
                                child()->user.numStars,
                                children->isFreechoiceCleared("Counting", 2),
                                children->getMissionProgress("2"),
                                children->isMonsterCaptured("A.M.1"),
                                int(child()->plan.unitRawM.size())};
    };
    std::string id = addChild("Ann")->id, home = files->getWritablePath();
    upload();
    std::vector<int> accepted = describe();

    const std::function<void()> steps[] = {
        [&] { children->setLeftHanded(true); },    [&] { play("Counting", 2, 5); },
        [&] { children->missionProgressed("2"); }, [&] { meet("A.M.1"); },
        [&] { upload(), accepted = describe(); },  [&] { DailyV2Manager::getInstance()->itemCleared(); }};
    for (auto& step : steps) {
        std::vector<std::string> remains;
        auto kill = [&] {
            remains.push_back(home.substr(0, home.size() - 1) + "-" + std::to_string(remains.size()) + "/");
            fs::copy(home, remains.back(), fs::copy_options::recursive);
        };
        std::vector<int> before = describe();
        {
            file_operations::Watch watch(kill);
            step();
        }
        std::vector<int> after = describe();
        ASSERT_FALSE(remains.empty());
        kill();

        for (const std::string& folder : remains) {
            files->setWritablePath(folder);
            restart();
            EXPECT_EQ(children->currentUserId, id);
            EXPECT_THAT(describe(), testing::AnyOf(after, folder == remains.back() ? after : before));
            EXPECT_TRUE(describe() == accepted || child()->user.needToUpload);
            FileWriter::getInstance()->finish();
            fs::remove_all(folder);
        }
        files->setWritablePath(home);
        restart();
    }
}

TEST_F(Children, ADamagedFileCostsNoOtherChild)
{
    std::string first = child()->id, second = addChild("Ann")->id;
    play("Counting", 1, 5);
    DailyV2Manager::getInstance()->itemCleared();
    std::string third = addChild("Ben")->id;
    children->chooseCurrentUserId(second);
    std::string whole = files->getString(getUserInfoPath(second));

    for (const std::string& damage : {std::string(), whole.substr(0, whole.size() / 2), std::string(99, '\0'),
                                      files->getString(getUserInfoPath(first))}) {
        files->writeString(damage, getUserInfoPath(second));
        restart();
        EXPECT_THAT(children->userIds, testing::IsSupersetOf({first, third}));
        EXPECT_TRUE(child());

        files->writeString(whole, getUserInfoPath(second));
        for (std::string name : {"userextinfo_" + second, "userinfoV2_" + second, std::string("history_manager")})
            files->writeString(damage, files->getWritablePath() + name);
        restart();
        EXPECT_EQ(child()->user.numStars, 5);
        EXPECT_EQ(child()->ext.userId, second);
        EXPECT_EQ(DailyV2Manager::getInstance()->getCurrentVehicle(), -1);
    }
}

TEST_F(Children, OfADamagedFileComesBackWhatStandsBeforeTheDamage)
{
    std::string id = child()->id;
    play("Counting", 1, 5);
    meet("A.M.1");
    std::string whole = files->getString(getUserInfoPath(id));
    for (size_t end : {whole.size() - 1, whole.find("<key>practiceAIInfo")}) {
        files->writeString(whole.substr(0, end), getUserInfoPath(id));
        restart();
        ASSERT_EQ(children->currentUserId, id);
        EXPECT_EQ(child()->user.numStars, 5);
        EXPECT_TRUE(children->isMonsterCaptured("A.M.1"));
    }
    for (size_t end = whole.find("<key>numStars"); end < whole.find("<key>numStarsOthers"); ++end) {
        files->writeString(whole.substr(0, end), getUserInfoPath(id));
        restart();
        EXPECT_THAT(child()->user.numStars, testing::AnyOf(0, 5)) << "half a number is none";
    }
}

TEST_F(Children, AlsoOfDamagedGamesAndOfADamagedPlan)
{
    std::string folder = files->getWritablePath(), games = folder + "userextinfo_" + child()->id,
                plan = folder + "userinfoV2_" + child()->id;
    for (int level : {1, 2, 3}) play("Counting", level, 5);
    DailyV2Manager::getInstance()->itemCleared();
    std::string wholeGames = files->getString(games), wholePlan = files->getString(plan);
    files->writeString(wholePlan.substr(0, wholePlan.size() - 9), plan);
    for (auto [end, left] : {std::pair(wholeGames.size() - 9, 3u), {wholeGames.rfind("<key>timestamp"), 2u}}) {
        files->writeString(wholeGames.substr(0, end), games);
        restart();
        EXPECT_EQ(child()->ext.gameHistory.size(), left);
        EXPECT_EQ(child()->plan.unitRawM.size(), 1u);
    }
}

TEST_F(Children, AFailedWriteIsToldAndTheOldFileStays)
{
    FileWriter::getInstance()->finish();
    fs::create_directory(getUserInfoPath(child()->id) + ".tmp");
    play("Counting", 1, 5);
    FileWriter::getInstance()->finish();
    ASSERT_FALSE(AlertView::getAlerts().empty());
    EXPECT_EQ(AlertView::getAlerts().back().texts.message, "Saving user data failed");
    EXPECT_EQ(child()->user.numStars, 5);
    restart();
    EXPECT_EQ(child()->user.numStars, 0);
}

TEST_F(Children, WhatCantBeReadIsNeitherLostNorWrittenOver)
{
    std::string first = child()->id, id = addChild("Ann")->id;
    play("Counting", 1, 5);
    DailyV2Manager::getInstance()->itemCleared();
    upload();
    auto* settings = KeyValueStore::getInstance();
    settings->setInt("kept", 1);
    settings->flush();
    UnreadableFiles::getInstance()->takeNew();

    for (std::string file : {"usermanager", "userinfo_", "userextinfo_", "userinfoV2_", "preferences"}) {
        SCOPED_TRACE(file);
        if (file.ends_with('_')) file += id;
        file_operations::unreadable = "/" + file;
        settings->reload();
        restart();
        settings->setInt("another", 1);
        settings->flush();
        EXPECT_THAT(UnreadableFiles::getInstance()->takeNew(), ElementsAre(files->getWritablePath() + file));
        children->missionProgressed("2");
        DailyV2Manager::getInstance()->itemCleared();
        children->save();
        FileWriter::getInstance()->finish();

        file_operations::unreadable.clear();
        settings->reload();
        restart();
        EXPECT_THAT(children->userIds, testing::UnorderedElementsAre(first, id));
        children->chooseCurrentUserId(id);
        EXPECT_EQ(child()->user.numStars, 5);
        EXPECT_EQ(child()->ext.gameHistory.size(), 1u);
        EXPECT_EQ(child()->plan.unitRawM.size(), 1u);
        EXPECT_EQ(settings->getInt("kept"), 1);
    }
}

TEST_F(Children, AnInstallationThatCantBeReadOnceIsNoNewOne)
{
    auto* settings = KeyValueStore::getInstance();
    std::string id = VeskDeviceDataCC().installId;
    settings->removeAll();
    file_operations::unreadable = "/installation";
    VeskDeviceDataCC();
    file_operations::unreadable.clear();
    restart();
    EXPECT_EQ(VeskDeviceDataCC().installId, id);
}

TEST_F(Children, ADamagedListIsKeptAndMadeAnewFromTheChildrensFiles)
{
    std::string list = getUserManagerCCPath(), first = child()->id, second = addChild("Ann")->id;
    signIn("another family");
    child()->user.isSync = true, child()->user.accountId = "another family";
    child()->save();
    std::string stranger = child()->id;
    signIn();
    std::string third = addChild("Ben")->id, whole = files->getString(list), altered = whole;
    altered[whole.find(first)] ^= 1;
    for (const std::string& damage : {altered, whole.substr(0, whole.size() / 2), std::string()}) {
        files->writeString(damage, list);
        restart();
        EXPECT_THAT(children->userIds, testing::IsSupersetOf({first, third}));
        EXPECT_EQ(std::ranges::count(children->userIds, stranger), 0) << "who has signed out";
    }
    EXPECT_EQ(files->getString(list + ".unreadable"), whole.substr(0, whole.size() / 2));

    files->writeString("", list);
    for (std::string unreadable : {"/userinfo_" + first, std::string()}) {
        file_operations::unreadable = unreadable;
        restart();
    }
    EXPECT_THAT(children->userIds, testing::IsSupersetOf({first, third}));
}

TEST_F(Children, ImportedGamesStayAlsoInThePlaceOfAsManyOthers)
{
    play("Counting", 1, 5);
    upload();
    for (std::string install : {"tablet", "phone"}) {
        Value game(ValueMap{{"installId", Value(install)}, {"logNum", Value(1)}, {"needToUpload", Value(false)}});
        child()->importExt(Value(ValueMap{{"gameHistory", Value(ValueVector{game})}}), false);
        child()->save();
        restart();
        ASSERT_EQ(child()->ext.gameHistory.size(), 1u);
        EXPECT_EQ(child()->ext.gameHistory[0].installId, install);
    }
}

TEST_F(Children, AnErasedAccountLeavesNoNameAndNoAddressNotEvenInDamagedFiles)
{
    AccountManagerCC::getInstance()->signIn("ann@home.example", "family", "", "vesk", false);
    for (std::string name : {"Ada", "Ben"}) {
        UserInfoCC* added = addChild("Little " + name);
        added->user.isSync = true, added->user.accountId = "family";
        added->save();
    }
    auto damage = [this](const std::string& path) {
        std::string whole = files->getString(path);
        files->writeString(whole.substr(0, whole.size() - 9), path);
    };
    std::string account = AccountManagerCC::getAccountInfoPath("family");
    damage(account);
    readValueMap(account);
    AccountManagerCC::getInstance()->saveCurrentAccountInfo(); // the damaged one lies beside it
    damage(getUserInfoPath(children->currentUserId));
    AppKVSManager::setCurrentPhoneNumber("13800138000");
    KeyValueStore::getInstance()->flush();
    damage(files->getWritablePath() + "preferences");
    restoreRecords();
    ASSERT_EQ(children->users.size(), 2u);

    eraseAccount();
    FileWriter::getInstance()->finish();
    for (const std::string& file : files->listFiles(files->getWritablePath()))
        EXPECT_THAT(files->getString(files->getWritablePath() + file),
                    testing::Not(testing::ContainsRegex("Little|ann@home|13800138000")))
            << file;
}
