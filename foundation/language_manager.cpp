#include "foundation/language_manager.h"

#include <algorithm>

#include "engine/services/key_value_store.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/app_link.h"
#include "foundation/app_settings.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"

namespace
{

struct Language {
    int type;
    const char *code, *name, *locale, *mailCode, *webPath;
    bool alphabet, groupB;
};

constexpr Language kLanguages[] = {
    {0, "en", "English", "en_US", "en", "", true, false},    {1, "zh-Hans", "中文", "zh_CN", "zh", "/cn", false, false},
    {2, "fr", "Français", "fr_FR", "en", "", true, true},    {4, "de", "Deutsch", "de_DE", "en", "", true, true},
    {5, "es", "Español", "es_ES", "en", "", true, true},     {8, "ko", "한국어", "ko_KR", "ko", "/kr", false, false},
    {9, "ja", "日本語", "ja_JP", "ja", "/jp", false, false}, {11, "pt", "Português", "pt_BR", "en", "", true, true},
    {12, "en", "English", "", "en", "", false, false}, // Arabic
};
constexpr Language kOther = {-1, "en", "English", "", "en", "", true, false};

const Language& findLanguage(int type)
{
    auto found = std::ranges::find(kLanguages, type, &Language::type);
    return found == std::end(kLanguages) ? kOther : *found;
}

const Language& getStored()
{
    return findLanguage(LanguageManager::getInstance()->getSavedLanguage());
}

constexpr char kKey[] = "Language";

} // namespace

LanguageManager* LanguageManager::getInstance()
{
    static LanguageManager manager;
    static bool ready = false;
    if (!ready) {
        ready = true;
        manager.init();
    }
    return &manager;
}

void LanguageManager::init()
{
    constexpr int kChinese = 1;
    applyLanguage(getSavedLanguage() < 0 ? kChinese : getSavedLanguage());
}

int LanguageManager::getSavedLanguage() const
{
    return KeyValueStore::getInstance()->getInt(kKey, -1);
}

void LanguageManager::applyLanguage(int type)
{
    KeyValueStore::getInstance()->setInt(kKey, type);
    KeyValueStore::getInstance()->flush();

    LocalizationManager::getInstance()->setLanguageCode(getAppLanguageCode());
    VeskFontManager::getInstance()->setUsingAlphabet(isUsingAlphabet());
    VeskFontManager::getInstance()->setKorean(isKo());
    AppLink::languageApplied();
}

void LanguageManager::changeLanguage(int type)
{
    if (type == getSavedLanguage()) return;
    AppKVSManager::setLanguageType(type);
    applyLanguage(type);
}

std::string LanguageManager::getAppLanguageCode() const
{
    return getStored().code;
}

std::string LanguageManager::getLanguageString(int type)
{
    return findLanguage(type).name;
}

std::string LanguageManager::getCurrentLocale() const
{
    return getStored().locale;
}

std::string LanguageManager::getLanguageCodeForMail() const
{
    return getStored().mailCode;
}

std::string LanguageManager::getBundleFolderName() const
{
    std::string folder = getAppLanguageCode() + ".lproj";
    VeskUtil::replace(folder, "zh-Hans", "zh_Hans");
    return folder;
}

int LanguageManager::getLanguageType(const std::string& code)
{
    constexpr int kPortuguese = 11;
    auto found = std::ranges::find(kLanguages, code, &Language::code);
    return found == std::end(kLanguages) ? kPortuguese : found->type;
}

std::string LanguageManager::defaultUserLocalName() const
{
    return LocalizationManager::getInstance()->getStringForKey("default name");
}

std::string LanguageManager::getWegsiteURLString() const
{
    return getAppSetting("web_site") + getStored().webPath;
}

bool LanguageManager::isUsingAlphabet() const
{
    return getStored().alphabet;
}

bool LanguageManager::isGroupB() const
{
    return getStored().groupB;
}
