#include "foundation/app_kvs_manager.h"

#include "engine/services/key_value_store.h"
#include "foundation/app_link.h"
#include "host/host.h"

static KeyValueStore* store()
{
    return KeyValueStore::getInstance();
}

static void storeNow(const char* key, const std::string& value)
{
    store()->setString(key, value);
    store()->flush();
}

static void storeNow(const std::string& key, int value)
{
    store()->setInt(key, value);
    store()->flush();
}

static void storeFlagNow(const char* key, bool value)
{
    store()->setBool(key, value);
    store()->flush();
}

AppKVSManager::Env AppKVSManager::getEnviroment()
{
    return Host::getInstance()->isDebug() ? Env::development : Env::release;
}

void AppKVSManager::setLastSignInEnviroment(Env environment)
{
    storeNow("last_sign_in_enviroment", int(environment));
}

AppKVSManager::Env AppKVSManager::getLastSignInEnviroment()
{
    return Env(store()->getInt("last_sign_in_enviroment", int(Env::release)));
}

void AppKVSManager::setAccountTypeLastSignIn(const std::string& type)
{
    setLastSignInEnviroment(getEnviroment());
    storeNow("account_type_last_signin", type);
}

std::string AppKVSManager::getAccountTypeLastSignIn()
{
    return store()->getString("account_type_last_signin", "personal");
}

void AppKVSManager::setCurrentAppleID(const std::string& id)
{
    store()->setString("current_apple_id", id);
}

std::string AppKVSManager::getCurrentAppleID()
{
    return store()->getString("current_apple_id");
}

void AppKVSManager::setCurrentPhoneNumber(const std::string& number)
{
    store()->setString("current_phone_number", number);
}

std::string AppKVSManager::getCurrentPhoneNumber()
{
    return store()->getString("current_phone_number");
}

void AppKVSManager::setEnableAutoSignOff(bool on)
{
    storeFlagNow("auto_sign_off", on);
}

void AppKVSManager::setTimestamp(double seconds)
{
    store()->setDouble("assigned_timestamp", seconds);
}

double AppKVSManager::getTimestamp()
{
    return store()->getDouble("assigned_timestamp", -1);
}

void AppKVSManager::setGoogleDeviceID(const std::string& id)
{
    storeNow("google_device_id", id);
}

std::string AppKVSManager::getGoogleDeviceID()
{
    return store()->getString("google_device_id");
}

void AppKVSManager::setLastExitTimeS(const std::string& seconds)
{
    storeNow("last_exit_time", seconds);
}

std::string AppKVSManager::getLastExitTimeS()
{
    return store()->getString("last_exit_time");
}

void AppKVSManager::setLanguageType(int type)
{
    if (type != 0) storeNow("language_type", type);
}

int AppKVSManager::getLanguageType()
{
    return store()->getInt("language_type", -1);
}

void AppKVSManager::setABT202305(const std::string& group)
{
    storeNow("ABT202305", group);
}

std::string AppKVSManager::getABT202305()
{
    return store()->getString("ABT202305", "A");
}

void AppKVSManager::sawQuickstartGuide()
{
    storeFlagNow("show_quickstart_guide", false);
}

void AppKVSManager::setParentalGateHardEnabled(bool on)
{
    storeFlagNow("parental_gate_hard_enabled", on);
}

bool AppKVSManager::isParentalGateHardEnabled()
{
    return store()->getBool("parental_gate_hard_enabled");
}

int AppKVSManager::setDailyDoneForToday(const std::string& date)
{
    std::string key = "daily_done_for_today_" + date;
    int count = store()->getInt(key) + 1;
    storeNow(key, count);
    return count;
}

static std::string getDailyLevelKey()
{
    return "daily_level_temporary_" + AppLink::getCurrentUserId();
}

void AppKVSManager::setDailyLevelTemporary(int level)
{
    store()->setInt(getDailyLevelKey(), level);
}

int AppKVSManager::getDailyLevelTemporary()
{
    return store()->getInt(getDailyLevelKey(), -1);
}

void AppKVSManager::setDebugEnabled(bool on)
{
    storeFlagNow("debug_enabled", on);
}

bool AppKVSManager::isDebugEnabled()
{
    return AppLink::isSignedIn() && store()->getBool("debug_enabled");
}

void AppKVSManager::setAutomatedTestingEnabled(bool on)
{
    storeFlagNow("automated_testing_enabled", on);
}

bool AppKVSManager::isAutomatedTestingEnabled()
{
    return AppLink::showsDebug() && store()->getBool("automated_testing_enabled");
}

bool AppKVSManager::isInspector()
{
    return store()->getBool("inspector_mode_enabled", false);
}
