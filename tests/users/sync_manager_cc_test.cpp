#include "users/sync_manager_cc.h"

#include <gmock/gmock.h>
#include <json/value.h>
#include <random>

#include "app/game_manager_cc.h"
#include "engine/services/digest.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/app_settings.h"
#include "foundation/json_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "tests/engine/services/local_server.h"
#include "tests/foundation/device.h"
#include "tests/ui/app_server.h"
#include "tests/users/file_operations.h"
#include "tools/localserver/api.h"
#include "tools/localserver/merging/record_rules.h"
#include "users/erasure.h"
#include "users/history_manager.h"
#include "users/restore_records.h"
#include "users/user_manager_cc.h"
#include "users/vesk_game_state_cc.h"

using SyncStatus = NetworkManagerCC::SyncStatus;
static constexpr char kOffline[] = "Internet Connection Failed";

static std::string decode(const std::string& encoded)
{
    std::string text;
    for (size_t i = 0; i < encoded.size(); i += encoded[i] == '%' ? 3 : 1)
        text += encoded[i] == '%' ? char(std::stoi(encoded.substr(i + 1, 2), nullptr, 16)) : encoded[i];
    return text;
}

// Devices that take turns in this process, and one server with a line between that can fail.
class SyncTest : public Device
{
protected:
    // A level counts as cleared only if the catalogue knows it, and a Device's bundle is empty.
    static void SetUpTestSuite() { GameManagerCC::shared()->reset(); }

    SyncTest()
    {
        network->setServerAddress(line.url(""));
        start("tablet");
    }
    ~SyncTest() override
    {
        AppServer::settle();
        network->setServerAddress("");
        start("blank");
        Files::getInstance()->setWritablePath(root);
    }

    std::string carry(const std::string& request)
    {
        if (offline) return "";
        size_t begin = request.find('/') + 1;
        std::string path = request.substr(begin, request.find(' ', begin) - begin);
        if (path.starts_with("service/")) return "";
        Json::Value fields;
        parseJson(decode(request.substr(request.find("\r\n\r\ntext=") + 9)), fields);
        sent[path] = fields;
        if (path == "user/setHistory") reporters.emplace(fields["userId"].asString(), fields["accountId"].asString());
        std::string reply = writeJson(server->answer(path, fields));
        if (path == "user/download") reply = engine::md5(reply + downloadCheck) + reply;
        return spoil ? spoil(reply) : LocalServer::answer(reply);
    }

    // As after a kill: only what is in the device's files is left.
    void start(const std::string& name)
    {
        AppServer::settle();
        Files::getInstance()->setWritablePath(root + name);
        VeskDeviceDataCC::getInstance()->installId = name;
        restoreRecords();
    }
    void signIn(const std::string& family)
    {
        Json::Value fields;
        fields["googleId"] = "google_" + family;
        Json::Value ids = server->answer("account/signinGoogle", fields)["data"];
        accounts->signIn("", ids["accountId"].asString(), ids["groupId"].asString(), "personal", false);
        EXPECT_EQ(download(), "ok");
    }
    void signOff()
    {
        accounts->signOff(false, true);
        AppServer::settle();
    }

    // "ok" or the error
    std::string await(const std::function<void(SyncManagerCC::Completion)>& ask)
    {
        std::string outcome;
        ask([&outcome](bool succeeded, const std::string& error) { outcome += succeeded ? "ok" : error; });
        AppServer::settle();
        return outcome;
    }
    std::string download()
    {
        return await([this](auto done) { sync->userDownload(done); });
    }
    std::string create()
    {
        return await([this](auto done) { sync->userCreate(children->getCurrentUserInfo(), done); });
    }
    std::string addChild(const std::string& name)
    {
        children->chooseNewUser();
        child().name = name;
        child().dailyInfo.dailyLevel = 1;
        EXPECT_EQ(create(), "ok");
        child().isSync = true;
        EXPECT_EQ(children->registerUser(children->getCurrentUserInfo(), true, true), 0);
        return children->currentUserId;
    }
    UserRawInfoCC& child() { return children->getCurrentUserInfo()->user; }

    // Wins two stars, the level and its monster.
    void play(int level, const std::string& game = "Counting")
    {
        wait(60);
        auto* state = VeskGameStateCC::create();
        state->totalProblem = state->playedCount = state->perfectCount = 5;
        children->gameStarted(game, level, GameModeEnum::freeChoice);
        children->gameCompleted(2, 30, state);
        children->captureMonster("M.M." + std::to_string(level), state, "");
        history->addGameHistory(game, level, true);
        sync->userUpload();
        AppServer::settle();
    }
    int winStops(int count) // of a unit of the daily adventure; gives how many are won now
    {
        wait(60);
        UserInfoCC* current = children->getCurrentUserInfo();
        DailyPlanUnitRaw& unit = current->plan.unitRawM["A.M.1"];
        unit.itemIndex += count;
        unit.lastTimestamp = UserManagerCC::serverTimestamp();
        unit.needToUpload = current->plan.needToUpload = true;
        current->savePlan();
        children->saveCurrentUserInfo(true);
        return unit.itemIndex;
    }
    int countStops() { return children->getCurrentUserInfo()->plan.unitRawM["A.M.1"].itemIndex; }
    void expectPlayed(int levels)
    {
        ASSERT_TRUE(children->getCurrentUserInfo());
        EXPECT_EQ(child().totalStars(), 2 * levels);
        EXPECT_EQ(child().totalPlayingTime(), 30.f * float(levels));
        for (int level = 1; level <= levels; ++level) {
            EXPECT_TRUE(children->isFreechoiceCleared("Counting", level)) << level;
            EXPECT_EQ(child().monsterInfo["M.M." + std::to_string(level)].totalSuccess(), 1) << level;
        }
    }
    int countReportedGames(const std::string& id)
    {
        history->fetchHistory(id, [](bool succeeded, Json::Value&) { EXPECT_TRUE(succeeded); });
        AppServer::settle();
        int games = 0;
        for (const Json::Value& game : history->serverHistory["gameHistoryV"]) games += game["sc"].asInt();
        EXPECT_EQ(history->serverHistory["gameCountLast1Days"].asInt(), games);
        return games;
    }

    std::string root = Files::getInstance()->getWritablePath(), downloadCheck = getAppSetting("download_check");
    std::optional<localserver::Api> server{root + "server.db"};
    std::atomic<bool> offline = false;
    std::function<std::string(const std::string& reply)> spoil; // after the server has done its part
    std::map<std::string, Json::Value> sent;
    std::multimap<std::string, std::string> reporters; // of games: a child and the account in whose name
    LocalServer line{[this](const std::string& request) { return carry(request); }};

    SyncManagerCC* sync = SyncManagerCC::getInstance();
    NetworkManagerCC* network = NetworkManagerCC::getInstance();
    AccountManagerCC* accounts = AccountManagerCC::getInstance();
    UserManagerCC* children = UserManagerCC::getInstance();
    HistoryManager* history = HistoryManager::getInstance();
};

TEST_F(SyncTest, WhatWasPlayedOfflineReachesASecondDevice)
{
    signIn("kim");
    addChild("Ada");
    offline = true;
    play(1);
    children->missionProgressed("m");
    children->setLeftHanded(true);
    EXPECT_EQ(download(), kOffline);

    start("tablet");
    server.emplace(root + "server.db");
    offline = false;
    EXPECT_EQ(network->getSyncStatus(), SyncStatus::sent);
    EXPECT_EQ(download(), "ok");
    EXPECT_EQ(network->getSyncStatus(), SyncStatus::confirmed);
    EXPECT_EQ(download(), "ok");
    EXPECT_FALSE(sent["user/download"].isMember("user")) << "nothing is left to send";

    start("phone");
    signIn("kim");
    expectPlayed(1);
    EXPECT_EQ(child().name, "Ada");
    EXPECT_EQ(child().lastPlayInstallId, "tablet");
    EXPECT_EQ(children->getMissionProgress("m"), 1);
    EXPECT_TRUE(children->isLeftHanded());
    EXPECT_EQ(accounts->getMaxUserCnt(), 3);
    EXPECT_EQ(network->getSyncStatus(), SyncStatus::none);
}

TEST_F(SyncTest, OnANewDeviceTheAccountsChildIsStillTheCurrentOneAfterARestart)
{
    signIn("kim");
    std::string ada = addChild("Ada");
    start("phone");
    children->createDefaultUser(); // which could play with a connection only
    signIn("kim");
    start("phone");
    EXPECT_EQ(children->currentUserId, ada);
}

static void listUnkept(const localserver::Rule& rule, const Json::Value& upload, std::set<std::string>& names)
{
    for (const std::string& name : upload.getMemberNames()) {
        const localserver::Rule* member = rule.find(name);
        if (!member)
            names.insert(name);
        else if (upload[name].isObject())
            listUnkept(*member, upload[name], names);
    }
}

TEST_F(SyncTest, EveryPartOfTheRecordTravels)
{
    signIn("kim");
    addChild("Ada");
    play(1);
    children->missionCompleted("m");
    children->challengeCompleted("c", 2, 10, 9);
    auto mark = [](auto& part) -> auto&
    {
        part.needToUpload = true;
        return part;
    };
    mark(child().monsterInfo["M.M.1"]);
    mark(mark(child().freechoiceInfo).freechoiceStatus["Counting"]);
    mark(mark(child().thinkingInfo).thinkingStatus["Maze"]).completed = 4;
    mark(child().thinkingInfo.badgeStatus["first"]).confirmed = true;
    mark(mark(child().practiceAIInfo).basicMul).currentGuage = 6;
    mark(mark(child().practiceAIInfo.timeLimit).recordStatus["TL1"]).numSolved = 12;
    mark(child().practiceAIInfo.badgeStatus["ring"]);
    mark(mark(children->getCurrentUserInfo()->plan).unitRawM["A.M.1"]).itemIndex = 3;
    EXPECT_EQ(download(), "ok");

    std::set<std::string> unkept;
    listUnkept(localserver::getRecordRule(), sent["user/download"]["user"][0], unkept);
    EXPECT_THAT(unkept, testing::IsSubsetOf({"userId", "accountId", "groupId", "isSync", "lastPlayTimestamp",
                                             "medalMigrationCount", "gameHistory"}));
    start("phone");
    signIn("kim");
    EXPECT_EQ(children->numClearedMission("m"), 1);
    EXPECT_EQ(children->getPracticeUnitData("c").numTrophy, 2);
    EXPECT_EQ(child().thinkingInfo.thinkingStatus["Maze"].completedOthers, 4);
    EXPECT_TRUE(child().thinkingInfo.badgeStatus["first"].confirmed);
    EXPECT_EQ(child().practiceAIInfo.basicMul.currentGuage, 6);
    EXPECT_EQ(child().practiceAIInfo.timeLimit.recordStatus["TL1"].numSolved, 12);
    EXPECT_EQ(children->getCurrentUserInfo()->plan.unitRawM["A.M.1"].itemIndex, 3);
}

TEST_F(SyncTest, TwoDevicesEndWithTheSumHoweverOftenTheySync)
{
    signIn("kim");
    addChild("Ada");
    play(1);
    start("phone");
    signIn("kim");
    play(2);
    offline = true;
    child().name = "Ada Kim";
    play(3);
    start("tablet");
    play(4);
    offline = false;

    for (const char* device : {"phone", "tablet", "phone", "phone", "tablet"}) {
        start(device);
        EXPECT_EQ(download(), "ok");
    }
    for (const char* device : {"phone", "tablet"}) {
        start(device);
        expectPlayed(4);
        EXPECT_EQ(child().name, "Ada Kim");
    }
    child().name = "Ada";
    children->saveCurrentUserInfo(true);
    download();
    EXPECT_EQ(child().name, "Ada") << "a change can be taken back";
}

TEST_F(SyncTest, StopsWonOfflineStayWonWhenAnotherDeviceWinsFewer)
{
    signIn("kim");
    addChild("Ada");
    start("phone");
    signIn("kim");
    start("tablet");
    winStops(7);
    start("phone");
    winStops(1);
    for (const char* device : {"phone", "tablet", "phone"}) {
        start(device);
        EXPECT_EQ(download(), "ok");
    }
    for (const char* device : {"phone", "tablet"}) {
        start(device);
        EXPECT_EQ(countStops(), 7) << device;
    }
}

TEST_F(SyncTest, WhateverTwoDevicesDoNothingIsLostOrCountedTwice)
{
    const std::string devices[] = {"tablet", "phone"};
    for (unsigned seed = 1; seed <= 3; ++seed) {
        SCOPED_TRACE(seed);
        std::mt19937 random(seed);
        auto draw = [&random](int count) { return int(random() % unsigned(count)); };
        std::string family = "family " + std::to_string(seed);
        start("phone");
        signOff();
        start("tablet");
        signOff();
        signIn(family);
        addChild("Ada");
        start("phone");
        signIn(family);

        std::map<int, int> wins;
        int games = 0, stops = 0;
        for (int step = 0; step < 25; ++step) {
            offline = draw(2) == 0;
            switch (draw(5)) {
            case 0:
                file_operations::unreadable = draw(3) == 0 ? "_" + children->currentUserId : "";
                start(devices[draw(2)]); // after a kill, or the other one
                if (!children->getCurrentUserInfo()) offline = false, download();
                break;
            case 1:
                download();
                break;
            case 2:
                stops = std::max(stops, winStops(1 + draw(2)));
                break;
            default:
                int level = 1 + draw(4);
                play(level);
                ++wins[level], ++games;
            }
        }
        offline = false;
        file_operations::unreadable.clear();
        for (int time = 0; time < 4; ++time) {
            start(devices[time % 2]);
            EXPECT_EQ(download(), "ok");
        }
        for (const std::string& device : devices) {
            SCOPED_TRACE(device);
            start(device);
            EXPECT_EQ(child().totalStars(), 2 * games);
            EXPECT_EQ(child().totalPlayingTime(), 30.f * float(games));
            EXPECT_EQ(countStops(), stops);
            for (auto [level, count] : wins) {
                EXPECT_TRUE(children->isFreechoiceCleared("Counting", level)) << level;
                EXPECT_EQ(child().monsterInfo["M.M." + std::to_string(level)].totalSuccess(), count) << level;
            }
        }
        EXPECT_EQ(countReportedGames(children->currentUserId), games);
    }
}

TEST_F(SyncTest, AServerFromABackupGetsBackWhatItHasForgotten)
{
    signIn("kim");
    addChild("Ada");
    play(1);
    winStops(1);
    EXPECT_EQ(download(), "ok");
    std::filesystem::copy(root + "server.db", root + "backup.db");
    play(2);
    winStops(1);
    EXPECT_EQ(download(), "ok");

    server.emplace(root + "backup.db");
    EXPECT_EQ(download(), "ok");
    expectPlayed(2);
    EXPECT_EQ(download(), "ok");
    start("phone");
    signIn("kim");
    expectPlayed(2);
    EXPECT_EQ(countStops(), 2);
}

TEST_F(SyncTest, ADamagedFileCostsAChildNothingThatStandsBeforeTheDamage)
{
    signIn("kim");
    std::string id = addChild("Ada");
    play(1);
    winStops(1);
    EXPECT_EQ(download(), "ok");
    offline = true;
    play(2);
    winStops(1);
    std::string whole = Files::getInstance()->getString(getUserInfoPath(id));
    Files::getInstance()->writeString(whole.substr(0, whole.size() - 9), getUserInfoPath(id));

    offline = false;
    for (int time = 0; time < 2; ++time) {
        start("tablet");
        EXPECT_EQ(download(), "ok");
        expectPlayed(2);
        EXPECT_EQ(children->getCurrentUserInfo()->ext.gameHistory.size(), 2u);
        EXPECT_EQ(countStops(), 2);
    }
    start("phone");
    signIn("kim");
    expectPlayed(2);
    EXPECT_EQ(countStops(), 2);
}

TEST_F(SyncTest, WhatIsWonWhileAChildsFilesCantBeReadIsAddedToThem)
{
    signIn("kim");
    std::string id = addChild("Ada");
    play(1);
    winStops(2);
    EXPECT_EQ(download(), "ok");
    offline = true;
    play(2);
    winStops(1);

    offline = false;
    file_operations::unreadable = "_" + id;
    for (int level : {3, 4}) {
        start("tablet");
        EXPECT_EQ(download(), "ok");
        play(level);
        winStops(1);
    }
    file_operations::unreadable.clear();
    std::vector<std::string> killed; // while they are put together
    {
        file_operations::Watch watch([&] {
            killed.push_back("killed " + std::to_string(killed.size()));
            std::filesystem::copy(root + "tablet", root + killed.back(), std::filesystem::copy_options::recursive);
        });
        start("tablet");
    }
    ASSERT_FALSE(killed.empty());
    for (const std::string& device : killed) {
        SCOPED_TRACE(device);
        start(device);
        expectPlayed(4);
        EXPECT_EQ(countStops(), 4);
    }
    for (const char* device : {"tablet", "tablet", "phone"}) {
        SCOPED_TRACE(device);
        start(device);
        if (!accounts->isSignedIn()) signIn("kim");
        EXPECT_EQ(download(), "ok");
        expectPlayed(4);
        EXPECT_EQ(countStops(), 4);
    }
    start("tablet");
    EXPECT_EQ(children->getCurrentUserInfo()->ext.gameHistory.size(), 4u);
}

TEST_F(SyncTest, AGameOutlastsSigningOutOfflineAndNoOtherAccountSeesIt)
{
    signIn("kim");
    addChild("Ada");
    play(1);
    offline = true;
    play(2);
    signOff();
    offline = false;

    signIn("lee");
    EXPECT_TRUE(children->getUserInfoList().empty());
    signOff();
    signIn("kim");
    expectPlayed(2);
    download();

    start("phone");
    signIn("kim");
    expectPlayed(2);
}

TEST_F(SyncTest, WhoComesBackToADeviceHasWhatWasWonElsewhereAtOnce)
{
    signIn("kim");
    addChild("Ada");
    offline = true;
    play(1);
    signOff();
    offline = false;
    start("phone");
    signIn("kim");
    play(2);
    start("tablet");
    signIn("kim");
    expectPlayed(2);
}

TEST_F(SyncTest, WhoSignsOffSendsWhatIsUnsentFirst)
{
    signIn("kim");
    std::string id = addChild("Ada");
    auto playOffline = [this](int level) {
        offline = true;
        play(level);
        offline = false;
    };
    playOffline(1);
    signOff();
    start("phone");
    signIn("kim");
    expectPlayed(1);
    EXPECT_EQ(countReportedGames(id), 1);

    playOffline(2);
    sent.clear();
    host->debug = true; // the app has turned to a server that isn't the account's
    signOff();
    EXPECT_FALSE(sent.contains("user/upload") || sent.contains("user/setHistory"));

    host->debug = false;
    signIn("kim");
    playOffline(3);
    sent.clear();
    eraseAccount();
    AppServer::settle();
    EXPECT_FALSE(sent.contains("user/upload") || sent.contains("user/setHistory"));
}

TEST_F(SyncTest, WhenAClassLeavesTheGamesOfAllItsStudentsGoInItsName)
{
    signIn("kim");
    std::string account = accounts->getAccountId();
    std::vector<std::string> ids{addChild("Ada"), addChild("Ben"), addChild("Chen")};
    offline = true;
    for (const std::string& id : ids) {
        children->chooseCurrentUserId(id);
        play(1);
    }
    offline = false;
    reporters.clear();
    accounts->signOff(false, true);
    signIn("lee");
    EXPECT_EQ(reporters,
              (std::multimap<std::string, std::string>{{ids[0], account}, {ids[1], account}, {ids[2], account}}));
}

TEST_F(SyncTest, WhatIsUnsentWaitsForItsOwnAccount)
{
    signIn("kim");
    addChild("Ada");
    play(1);
    offline = true;
    play(2);
    Files::getInstance()->removeFile(AccountManagerCC::getAccountManagerCCPath()); // or a kill while signing out
    start("tablet");
    offline = false;
    play(3);
    signIn("lee");
    EXPECT_TRUE(children->getUserInfoList().empty());
    signOff();
    signIn("kim");
    expectPlayed(3);
}

TEST_F(SyncTest, AChildWithABadFileLeavesWithItsFamilyAndLosesNothing)
{
    for (std::string fault : {"damaged", "unread", "unread, then damaged"}) {
        SCOPED_TRACE(fault);
        bool isUnread = fault != "damaged";
        signIn(fault);
        std::string id = addChild("Ada"), path = getUserInfoPath(id);
        auto damage = [&path] { std::filesystem::resize_file(path, std::filesystem::file_size(path) - 9); };
        play(1);
        download();
        offline = isUnread;
        play(2);
        FileWriter::getInstance()->finish();
        if (isUnread)
            file_operations::unreadable = "/userinfo_" + id;
        else
            damage();
        start("tablet");
        offline = false;
        download();
        offline = true;
        play(3);
        signOff();
        file_operations::unreadable.clear();
        if (fault == "unread, then damaged") damage();

        offline = false;
        signIn("lee");
        start("tablet");
        EXPECT_TRUE(children->getUserInfoList().empty());
        download();
        signOff();
        signIn(fault);
        expectPlayed(3);
        signOff();
    }
}

TEST_F(SyncTest, WhatIsLeftOfADamagedFileTakesNothingFromTheServer)
{
    auto cutBehind = [](const std::string& path, const std::string& name) {
        std::string whole = Files::getInstance()->getString(path);
        Files::getInstance()->writeString(whole.substr(0, whole.find(name) + 20), path);
    };
    signIn("kim");
    std::string id = addChild("Ada");
    play(1);
    winStops(3);
    download();
    cutBehind(root + "tablet/userinfoV2_" + id, "itemIndex");
    start("tablet");
    offline = true;
    play(2);
    signOff();
    offline = false;
    signIn("kim");
    download();
    EXPECT_EQ(countStops(), 3);

    cutBehind(getUserInfoPath(id), "accountId");
    for (int time = 0; time < 2; ++time) {
        start("tablet");
        download();
    }
    expectPlayed(2);
    EXPECT_EQ(countStops(), 3);
}

TEST_F(SyncTest, EachSiblingsReportShowsItsGamesOnce)
{
    signIn("kim");
    std::string ada = addChild("Ada"), ben = addChild("Ben");
    offline = true;
    play(1);
    children->chooseCurrentUserId(ada);
    play(1);
    offline = false;
    spoil = [](auto&) { return ""; };
    play(2);
    spoil = nullptr;
    play(3);
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(countReportedGames(ada), 3);
        EXPECT_EQ(countReportedGames(ben), 1);
    }
}

TEST_F(SyncTest, AChildOfTheDeviceMovesIntoTheAccount)
{
    children->createDefaultUser();
    play(1);
    signIn("kim");
    std::string id = children->currentUserId, processed;
    network->userMigration({id}, {}, [&](bool, Json::Value& data) { processed = data["processedUserId"].asString(); });
    AppServer::settle();
    EXPECT_TRUE(sent["user/migration"]["deleteUserIdV"].isNull());
    EXPECT_EQ(processed, id);
    children->removeUser(id);
    download();
    EXPECT_TRUE(children->isSync());
    expectPlayed(1);
}

TEST_F(SyncTest, ASpoiltReplyChangesNothing)
{
    signIn("kim");
    addChild("Ada");
    play(1);
    start("phone");
    signIn("kim");
    play(2);
    start("tablet");

    auto whole = [](std::string body) { return [body](const std::string&) { return LocalServer::answer(body); }; };
    std::pair<std::string, decltype(spoil)> cases[] = {
        {kOffline, [](auto& reply) { return LocalServer::answer(reply).substr(0, 200); }},
        {"IC00", [](auto& reply) { return LocalServer::answer(reply.substr(0, reply.size() / 2)); }},
        {"IC00", [](auto& reply) { return LocalServer::answer(std::string(32, '0') + reply.substr(32)); }},
        {"R200", whole("[{}]")},
        {"", whole(R"({"result":false,"errorCode":{"a":1}})")},
        {"ok", whole(R"({"result":true,"data":"none"})")},
        {"ok",
         whole(R"({"result":true,"data":{"account":[1],"user":{"a":1},"setting":{"updateFlag":1,"updateInfo":[1]}}})")},
    };
    for (auto& [outcome, spoiler] : cases) {
        spoil = spoiler;
        EXPECT_EQ(download(), outcome);
        start("tablet");
        EXPECT_EQ(children->getUserInfoList().size(), 1u);
        EXPECT_EQ(accounts->getMaxUserCnt(), 3);
        expectPlayed(1);
    }
    spoil = nullptr;
    download();
    expectPlayed(2);
}

TEST_F(SyncTest, ALateReplyGivesNoChildToTheNextAccount)
{
    signIn("kim");
    addChild("Ada");
    sync->userDownload({});
    accounts->signOff(false, true);
    signIn("lee");
    EXPECT_TRUE(children->users.empty());
}

TEST_F(SyncTest, ACreationThatIsTriedAgainMakesNoTwins)
{
    children->chooseNewUser();
    EXPECT_EQ(create(), "account not signed in");
    signIn("kim");
    children->chooseNewUser();
    spoil = [](auto&) { return ""; };
    EXPECT_EQ(create(), LocalizationManager::getInstance()->getErrorMessageForKey(kOffline));
    spoil = nullptr;
    EXPECT_EQ(create(), "ok");
    children->removeNewUser();
    download();
    EXPECT_EQ(children->users.size(), 1u);

    pack("localization/limits.json",
         R"-({"[err]CU03": "up to (1) children", "[msg]wrong_with_code": "Error {code}"})-");
    LocalizationManager::getInstance()->setLanguageCode("limits");
    addChild("Ben");
    std::string last = addChild("Cy");
    children->chooseNewUser();
    EXPECT_EQ(create(), "up to 3 children");
    spoil = [](auto&) { return LocalServer::answer(R"({"result":false,"errorCode":"CU77"})"); };
    EXPECT_EQ(create(), "Error {(CU77)}");
    spoil = nullptr;
    for (int time = 0; time < 2; ++time) EXPECT_EQ(await([&](auto done) { sync->userDelete(last, done); }), "ok");
    EXPECT_EQ(create(), "ok");
}

TEST_F(SyncTest, AChildIsBoundAndAsksForItsGames)
{
    children->createDefaultUser();
    UserInfoCC* local = children->getCurrentUserInfo();
    signIn("kim");
    EXPECT_EQ(await([&](auto done) { sync->userSync(local, done); }), "ok");
    EXPECT_TRUE(local->isBound());

    spoil = [](auto&) { return LocalServer::answer(R"({"result":true,"data":{"lastUpdateDate":"today"}})"); };
    for (int time = 0; time < 2; ++time)
        EXPECT_EQ(await([&](auto done) { sync->userGetGameStats(local, done); }), "ok");
    EXPECT_EQ(sent["user/getGameStats"]["lastUpdateDate"], "today");
    EXPECT_EQ(await([&](auto done) { sync->userCheckSyncStatus(done); }), "ok");
}

TEST_F(SyncTest, SettingsComeAlsoWithoutAnAccount)
{
    spoil = [](auto&) {
        return LocalServer::answer(R"({"result":true,"data":{"account":{"ABT202305":"X"},"user":[{"userId":"c"}],
            "setting":{"updateFlag":2,"updateInfo":{"title":"New","url":"there"}}}})");
    };
    EXPECT_EQ(download(), "ok");
    EXPECT_EQ(store->getInt("updateFlag"), 2);
    EXPECT_EQ(store->getString("updateURL"), "there");
    EXPECT_NE(AppKVSManager::getABT202305(), "X");
    EXPECT_TRUE(children->users.empty());
}

TEST_F(SyncTest, AStudentAtHomeIsNamedAndComesAlone)
{
    Json::Value ids;
    network->accountSignInRemoteAccess("FAY12345", [&](bool, Json::Value& data) { ids = data; });
    AppServer::settle();
    accounts->signIn("", ids["accountId"].asString(), ids["groupId"].asString(), "school", false);
    accounts->setRemoteAccessInfo(ids["userId"].asString(), "", "");
    EXPECT_EQ(download(), "ok");
    EXPECT_EQ(sent["user/download"]["selectedUserId"], ids["userId"]);
    ASSERT_EQ(children->users.size(), 1u);
    EXPECT_EQ(child().name, "Fay");
    EXPECT_EQ(child().dailyInfo.dailyLevel, 2);
}

TEST_F(SyncTest, TheServerUnderstandsEveryWayIntoAnAccount)
{
    Json::Value reply;
    auto done = [&](bool succeeded, Json::Value& data) {
        EXPECT_TRUE(succeeded) << data["errorCode"].asString();
        reply = data;
    };
    std::string mail = "kim@home.example", phone = "13800138000", code = "123456";
    network->accountSignup("\t" + mail + " ", "secret", true, done);
    AppServer::settle();
    std::string id = reply["accountId"].asString();
    accounts->signIn(mail, id, "", "personal", true);
    network->accountChangePassword("secret", "second", done);
    network->accountRequestPin(mail, done);
    network->accountSigninWithPin(mail, code, done);
    network->accountChangePasswordWithPin(mail, code, "thirdly", done);
    network->accountChangeEmail(id, " new@home.example", "thirdly", done);
    network->accountSignIn("new@home.example ", "thirdly", "personal", done);
    network->accountRequestSMS(phone, done);
    network->accountConnectPhoneNumber(phone, code, done);
    network->accountSigninPhoneNumber(phone, "thirdly", done);
    network->accountConnectKakao("7", "token", done);
    network->accountSignInKakao("kakao_7", "none", "none", "token", done);
    AppServer::settle();
    EXPECT_EQ(reply["accountId"], id);

    network->accountDeregisterAccountWithPin("", localserver::kFixedDeletionPin, done);
    network->classroomSiteInfo("maple", done);
    network->classroomClassSignin("maple", "bees", "honey123", done);
    network->classroomClassPincodeDavadade("maple", "2", "owls", "2222", done);
    network->classroomClassSigninWithRemoteAccessCode("BEESADA123", done);
    network->cartClassCode(" okafor@maple.test", "4444", done);
    EXPECT_EQ(download(), "CA99");
}

TEST_F(SyncTest, AGameOpensAtTheLevelPlayedLastThoughTheClockWasAheadOnce)
{
    signIn("kim");
    addChild("Ada");
    for (auto [day, level] : {std::pair(0, 4), {3650, 1}, {1, 3}}) {
        setTime(kMorning + day * 86400);
        play(level);
        EXPECT_EQ(download(), "ok");
        EXPECT_EQ(children->getFreechoiceLastLevel("Counting"), level) << day;
    }

    // Nor does that day count for a game that wasn't played on it.
    start("phone");
    signIn("kim");
    offline = true;
    play(2, "Domino");
    start("tablet");
    play(3, "Domino");
    offline = false;
    for (const char* device : {"tablet", "phone"}) {
        start(device);
        EXPECT_EQ(download(), "ok");
        EXPECT_EQ(children->getFreechoiceLastLevel("Domino"), 3) << device;
    }
}

TEST_F(SyncTest, ACodeBySMSIsAskedForOnceIn65Seconds)
{
    std::string outcomes;
    for (int seconds : {0, 64, 1}) {
        wait(seconds);
        offline = outcomes.empty(); // the wait begins with the request, whatever comes of it
        network->accountRequestSMS("13800138000", [&](bool succeeded, Json::Value& data) {
            outcomes += succeeded ? "sent " : data["errorCode"].asString() + " ";
        });
        AppServer::settle();
    }
    EXPECT_EQ(outcomes, "Internet Connection Failed CA36 sent ");
}

TEST_F(SyncTest, TodaysPracticeBeginsAtMidnightWhereTheDeviceIs)
{
    signIn("kim");
    addChild("Ann");
    history->addGameHistory("Counting", 1, true, true);
    AppServer::settle();
    wait(6 * 3600); // until 1 in the morning in Seoul
    for (auto [zone, steps] : {std::pair{"UTC", 1}, {"Asia/Seoul", 0}}) {
        setTimeZone(zone);
        history->fetchHistory(children->currentUserId, [](bool, Json::Value&) {});
        AppServer::settle();
        EXPECT_EQ(history->serverHistory["dailyStepToday"], steps) << zone;
    }
}
