/*
 * Gathers the ids and properties that describe this device and hands them out as JSON. The
 * constructor settles the installation id first, then loadDeviceInfo fills in the rest. The update
 * methods and migrate change a member and write it through to the key-value store at once, while
 * getJson reads the members as they are at the call.
 */
#include "foundation/vesk_device_data_cc.h"

#include <json/value.h>

#include "engine/services/files.h"
#include "engine/services/key_value_store.h"
#include "engine/services/unreadable_files.h"
#include "engine/services/value_file.h"
#include "foundation/device_info.h"
#include "foundation/language_manager.h"
#include "foundation/uuid_generator.h"
#include "foundation/vesk_util.h"
#include "host/host.h"

static void store(const char* key, const std::string& value)
{
    KeyValueStore::getInstance()->setString(key, value);
    KeyValueStore::getInstance()->flush();
}

VeskDeviceDataCC* VeskDeviceDataCC::getInstance()
{
    static VeskDeviceDataCC data;
    return &data;
}

// In a file of its own, too: to the server a device without it is a new one, whose stars come to those of the former.
static std::string getInstallationPath()
{
    return Files::getInstance()->getWritablePath() + "installation";
}

// Written to both places, so that either can restore the other when one is lost.
static void storeInstallId(const std::string& id)
{
    store("installID", id);
    writeValueMap({{"installID", Value(id)}}, getInstallationPath());
}

// The file wins over the store, and only if both are empty is a new id made. With A in the file
// and nothing in the store, A is used and written back; with A in both, nothing is written. An id
// found while the file is unread serves this run without overwriting the file.
VeskDeviceDataCC::VeskDeviceDataCC()
{
    std::string kept = readValueMap(getInstallationPath())["installID"].asString();
    std::string stored = KeyValueStore::getInstance()->getString("installID");
    installId = kept.empty() ? stored : kept;
    if (installId.empty()) installId = UUIDGenerator::randomUUID();
    // What couldn't be read may be whole at the next start.
    bool isUnread = UnreadableFiles::getInstance()->isUnread(getInstallationPath());
    if (!isUnread && (installId != kept || installId != stored)) storeInstallId(installId);
    loadDeviceInfo();
}

void VeskDeviceDataCC::loadDeviceInfo()
{
    // Not read back from the store, so the first token given to updateDeviceToken counts as new.
    deviceToken = "";
    bundleIdentifier = DeviceInfo::getBundleIdentifier();
    localeCountry = DeviceInfo::getCountry();
    deviceName = DeviceInfo::getDeviceName();
    // Unlike installId this isn't kept here: a random one differs at each load.
    deviceId = UUIDGenerator::getDeviceID();
    localeLanguage = Host::getInstance()->getLanguage();
    appVersion = DeviceInfo::getAppVersion();
    platform = DeviceInfo::getPlatformName();
    platformVersion = DeviceInfo::getOSVersion();
    supportKey = KeyValueStore::getInstance()->getString("supportKey");
    if (supportKey.empty()) generateSupportKey();
}

Json::Value VeskDeviceDataCC::getJson() const
{
    Json::Value json;
    json["installId"] = installId;
    json["deviceId"] = deviceId;
    json["devToken"] = deviceToken;
    json["bundleIdentifier"] = bundleIdentifier;
    json["localeCountry"] = localeCountry;
    json["deviceName"] = deviceName;
    json["timezoneOffset"] = DeviceInfo::getTimeOffset(); // the device may have travelled
    json["localeLanguage"] = localeLanguage;
    json["appVersion"] = appVersion;
    json["supportKey"] = supportKey;
    json["platform"] = platform;
    json["platformVersion"] = platformVersion;
    // Asked at each call, so a language chosen in the app meanwhile is the one sent.
    json["selectedLanguage"] = LanguageManager::getInstance()->getAppLanguageCode();
    return json;
}

std::string VeskDeviceDataCC::getDeviceDetailName() const
{
    return DeviceInfo::getDeviceDetailName();
}

std::string VeskDeviceDataCC::getBundleName() const
{
    static constexpr const char* kBuilds[][2] = {
        {"com.davadade.android", "Android"},
        {"com.davadade.mac", "Mac"},
        {"com.davadade.ios", "IOS Release"},
        {"com.davadade.game", "SingleGame"},
        {"com.davadade.ios.dev", "IOS Dev"},
        {"com.davadade.ios.alpha", "IOS Alpha"},
        {"com.davadade.ios.school", "IOS School Edition"},
    };
    // Whole identifiers are compared, so the .dev and .alpha builds aren't taken for the plain ios
    // one. An unlisted identifier serves as its own name.
    for (const auto& [identifier, name] : kBuilds)
        if (bundleIdentifier == identifier) return name;
    return bundleIdentifier;
}

bool VeskDeviceDataCC::isChinaLocale() const
{
    std::string country = VeskUtil::stringToLower(localeCountry);
    return country == "china" || country == "cn";
}

void VeskDeviceDataCC::generateSupportKey()
{
    // Without what is easily misread.
    static const std::string kAlphabet = "ACDEFGHJKLMNPQRSTUVWXYZ2345679";
    // Eight characters out of 30; the largest index is 29, the last character.
    std::string key;
    while (key.size() < 8) key += kAlphabet[size_t(randomInt(0, int(kAlphabet.size()) - 1))];
    updateSupportKey(key);
}

void VeskDeviceDataCC::updateSupportKey(const std::string& key)
{
    // supportKey must still hold the old key here, or the new one would never be stored.
    if (key == supportKey) return;
    supportKey = key;
    store("supportKey", key);
}

void VeskDeviceDataCC::updateDeviceToken(const std::string& token)
{
    if (token == deviceToken) return;
    deviceToken = token;
    store("deviceToken", token);
}

// The id has to reach the file too: at the next start the file's old id would win over the store's
// new one.
void VeskDeviceDataCC::migrate(const std::string& token, const std::string& newInstallId, const std::string& key)
{
    installId = newInstallId;
    storeInstallId(installId);
    updateSupportKey(key);
    updateDeviceToken(token);
}
