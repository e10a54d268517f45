#include "foundation/app_kvs_manager.h"
#include "onboarding/bridges/social_login.h"
#include "tests/net/scripted_server.h"

using AccountManagerTest = ScriptedServer;

TEST_F(AccountManagerTest, OutlivesARestartWithWhatTheServerToldSince)
{
    signIn("personal", 5);
    account->updateAccountInfo(json(R"({"reference": {"plan": "a"}})"));
    account->updateAccountInfo(json(R"({"email": "new@example.org", "accountType": [], "reference": {"seats": 7}})"));
    restart();
    EXPECT_EQ(account->currentAccountId, "a1");
    EXPECT_EQ(account->currentGroupId, "g1");
    EXPECT_EQ(account->currentGroupEmail, "ann@example.org");
    EXPECT_EQ(account->getEmail(), "new@example.org");
    EXPECT_EQ(account->getAccountType(), "personal");
    EXPECT_EQ(account->getMaxUserCnt(), 5);
    EXPECT_EQ(account->currentAccountInfo->reference,
              (std::map<std::string, std::string>{{"plan", "a"}, {"seats", "7"}}));
}

TEST_F(AccountManagerTest, IsSignedOffWithoutAnIdOrWithoutItsFile)
{
    account->signIn("ann@example.org", "", "g1", "personal", false);
    EXPECT_FALSE(account->isSignedIn());
    signIn();
    files->removeFile(account->getAccountInfoPath("a1"));
    restart();
    EXPECT_FALSE(account->isSignedIn());
    EXPECT_EQ(account->currentAccountId, "");
    EXPECT_EQ(account->getMaxUserCnt(), 1);
}

TEST_F(AccountManagerTest, AnIdIsNoPath)
{
    account->signIn("", "x/../../out", "", "personal", false);
    restart();
    EXPECT_EQ(account->getAccountId(), "x/../../out");
}

TEST_F(AccountManagerTest, SigningOffTakesAllThatIsTheAccounts)
{
    accept("account/checkId", R"({"phoneNumber": "138", "appleId": "apple"})");
    signIn("phone");
    EXPECT_EQ(AppKVSManager::getCurrentPhoneNumber(), "138");
    UserInfoCC* local = addChild("Local");
    std::string localId = local->id;
    addChild("Bound", true);
    school->add("t@example.org", "Teacher");
    classes->setCurrentSiteCode("site");
    SocialLogin::_kakaoAccessToken = SocialLogin::_appleIdentityToken = "secret";

    account->signOff(false, true);
    account->signOff(false, true);
    restart();
    EXPECT_FALSE(account->isSignedIn());
    EXPECT_THAT(users->userIds, testing::ElementsAre(localId));
    EXPECT_TRUE(school->getCarts().empty());
    EXPECT_EQ(classes->getCurrentSiteCode(), "");
    EXPECT_EQ(AppKVSManager::getCurrentPhoneNumber() + AppKVSManager::getCurrentAppleID(), "");
    EXPECT_EQ(SocialLogin::_kakaoAccessToken + SocialLogin::_appleIdentityToken, "");
    EXPECT_EQ(KeyValueStore::getInstance()->getString("lastAccountType"), "phone");
}

TEST_F(AccountManagerTest, TheFamilysChildIsBackAfterRemoteAccess)
{
    addChild("Local");
    signIn("school");
    EXPECT_TRUE(account->isUsedInSchool());
    account->setRemoteAccessInfo("student", "", "");
    users->setHiddenLocalUser(true);
    restart();
    EXPECT_FALSE(account->isUsedInSchool());
    EXPECT_TRUE(users->getUserInfoList().empty());
    account->signOff(false, false);
    restart();
    EXPECT_FALSE(account->isRemoteAccess());
    EXPECT_EQ(users->getUserInfoList().size(), 1u);

    for (std::string lost : {"accountmanager", "preferences"}) {
        SCOPED_TRACE(lost);
        signIn("school");
        account->setRemoteAccessInfo("student", "", "");
        users->setHiddenLocalUser(true);
        files->removeFile(files->getWritablePath() + lost);
        restart();
        EXPECT_FALSE(account->isUsedInSchool()) << "the student's whole class would come";
        signIn("personal");
        EXPECT_FALSE(account->isRemoteAccess()) << "the parent's children would stay away";
        EXPECT_EQ(users->getUserInfoList().size(), 1u);
    }
}

TEST_F(AccountManagerTest, AKillBetweenASchoolsAccountAndItsStudentShowsNoClass)
{
    account->signIn("", "a1", "", "school", false);
    restart();
    EXPECT_FALSE(account->isSignedIn());
}

TEST_F(AccountManagerTest, ATeacherStaysSignedInWhenTheServerTellsNoAddress)
{
    signIn("school");
    account->updateAccountInfo(json(R"({"email": ""})"));
    restart();
    EXPECT_TRUE(account->isUsedInSchool());
}

TEST_F(AccountManagerTest, ALateCheckTellsNothingOfAnAccountThatHasLeft)
{
    accept("account/checkId", R"({"phoneNumber": "138"})");
    held = true;
    account->signIn("", "a1", "", "phone", false);
    account->signOff(false, true);
    settle();
    EXPECT_EQ(AppKVSManager::getCurrentPhoneNumber(), "");
}

TEST_F(AccountManagerTest, TheCheckEndsAlsoOffline)
{
    int told = 0;
    account->checkId([&] { ++told; });
    EXPECT_EQ(told, 1);
    signIn();
    goOffline();
    account->checkId([&] { ++told; });
    settle();
    EXPECT_EQ(told, 2);
}

TEST_F(AccountManagerTest, RecommendsKakaoToKoreanFamiliesWithoutIt)
{
    struct Case {
        const char *language, *type, *reply;
        bool recommended, hasProviders = true;
    };
    for (Case c : {Case{"ko", "personal", "{}", true}, Case{"ko", "personal", R"({"kakaoConnected": true})", false},
                   Case{"ko", "school", "{}", false}, Case{"ko", "classroom", "{}", false},
                   Case{"en", "personal", "{}", false}, Case{"ko", "personal", "{}", false, false}}) {
        dynamic_cast<TestHost*>(Host::getInstance())->hasProviders = c.hasProviders;
        setLanguage(c.language);
        accept("account/checkId", c.reply);
        signIn(c.type);
        EXPECT_EQ(account->haveToConnectKakao(), c.recommended) << c.language << c.type << c.reply;
    }
}
