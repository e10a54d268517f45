/*
 * Checks the stored settings through static getters and setters: their defaults, what outlasts a
 * reload, and which answers also depend on the host or the current child. Device empties the store
 * around each test, so the defaults are those of a first run.
 */
#include "foundation/app_kvs_manager.h"

#include "net/account_manager_cc.h"
#include "tests/foundation/device.h"
#include "users/user_manager_cc.h"

class AppKVSManagerTest : public Device
{
};

TEST_F(AppKVSManagerTest, HasADefaultForEverySetting)
{
    EXPECT_EQ(AppKVSManager::getTimestamp(), -1);
    EXPECT_EQ(AppKVSManager::getLastSignInEnviroment(), AppKVSManager::Env::release);
    EXPECT_EQ(AppKVSManager::getAccountTypeLastSignIn(), "personal");
    EXPECT_EQ(AppKVSManager::getABT202305(), "A");
    EXPECT_EQ(AppKVSManager::getLanguageType(), -1);
    EXPECT_EQ(AppKVSManager::getDailyLevelTemporary(), -1);
}

TEST_F(AppKVSManagerTest, KeepsSettings)
{
    // The host alone makes the environment checked below development instead of release; no setter
    // is called for it.
    host->debug = true;
    AppKVSManager::setAccountTypeLastSignIn("kakao");
    AppKVSManager::setLanguageType(8);
    // Setting 0 does not replace a language noted before: 8 is still there after the reload.
    AppKVSManager::setLanguageType(0);
    AppKVSManager::setParentalGateHardEnabled(true);
    EXPECT_EQ(AppKVSManager::setDailyDoneForToday("20240101"), 1);
    EXPECT_EQ(AppKVSManager::setDailyDoneForToday("20240101"), 2);
    store->reload(); // each has written itself to disk
    EXPECT_EQ(AppKVSManager::getAccountTypeLastSignIn(), "kakao");
    EXPECT_EQ(AppKVSManager::getLastSignInEnviroment(), AppKVSManager::Env::development);
    EXPECT_EQ(AppKVSManager::getLanguageType(), 8);
    EXPECT_TRUE(AppKVSManager::isParentalGateHardEnabled());
    EXPECT_EQ(AppKVSManager::setDailyDoneForToday("20240101"), 3);
}

TEST_F(AppKVSManagerTest, HoldsADailyLevelForEachChild)
{
    // A reference into the singleton, which outlives the test, so the former id is put back at the
    // end.
    std::string& child = UserManagerCC::getInstance()->currentUserId;
    std::string before = std::exchange(child, "ann");
    AppKVSManager::setDailyLevelTemporary(3);
    child = "bo";
    EXPECT_EQ(AppKVSManager::getDailyLevelTemporary(), -1);
    child = "ann";
    EXPECT_EQ(AppKVSManager::getDailyLevelTemporary(), 3);
    child = before;
}

TEST_F(AppKVSManagerTest, DeveloperSwitchesNeedMoreThanTheirKey)
{
    AppKVSManager::setDebugEnabled(true);
    AppKVSManager::setAutomatedTestingEnabled(true);
    EXPECT_FALSE(AppKVSManager::isDebugEnabled()); // nobody is signed in
    EXPECT_FALSE(AppKVSManager::isAutomatedTestingEnabled());
    host->debug = true;
    EXPECT_TRUE(AppKVSManager::isAutomatedTestingEnabled());
}
