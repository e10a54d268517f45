#include "foundation/localization_manager.h"

#include <rapidjson/document.h>

#include "engine/base/utf8.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"

LocalizationManager* LocalizationManager::getInstance()
{
    static LocalizationManager manager;
    return &manager;
}

LocalizationManager::LocalizationManager()
{
    clear();
}

LocalizationManager::~LocalizationManager() = default;

void LocalizationManager::clear()
{
    table_ = std::make_unique<rapidjson::Document>(rapidjson::kObjectType);
}

static void addSearchPathOnce(const std::string& path)
{
    Files* files = Files::getInstance();
    if (!VeskUtil::vectorIn(files->getOriginalSearchPaths(), path)) files->addSearchPath(path);
}

void LocalizationManager::setLanguageCode(const std::string& code)
{
    if (code == code_) return;
    code_ = code;
    addSearchPathOnce("Resources/");
    addSearchPathOnce("CommonResources/");
    clear();
    if (!loadDocument("localization/" + code + ".json", *table_) || !table_->IsObject()) clear();
}

bool LocalizationManager::loadDocument(const std::string& file, rapidjson::Document& document)
{
    std::string text = Files::getInstance()->getString(file);
    return !document.Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size()).HasParseError();
}

std::string LocalizationManager::getLocalizedStringForKey(const std::string& key) const
{
    auto found = table_->FindMember(rapidjson::Value(rapidjson::StringRef(key.data(), key.size())));
    if (found == table_->MemberEnd() || !found->value.IsString()) {
        if (key.starts_with("[")) reportMissing("text", key); // others are texts themselves
        return key;
    }
    return {found->value.GetString(), found->value.GetStringLength()};
}

std::string LocalizationManager::getStringForKey(const std::string& key) const
{
    std::string text = getLocalizedStringForKey(key);
    for (const char* placeholder : {"%@", "%1@", "%2@"}) VeskUtil::replaceAll(text, placeholder, "%s");
    return text;
}

std::string LocalizationManager::getStringForKey(const std::string& key, const std::string& argument) const
{
    std::string text = getStringForKey(key);
    if (code_ == "ko") text = getKoreanString(text, argument);
    return fillText(text, {argument});
}

std::string LocalizationManager::getStringForKey(const std::string& key, const std::string& first,
                                                 const std::string& second) const
{
    std::string text = getStringForKey(key);
    if (code_ == "ko") {
        text = getKoreanString(text, first);
        if (!second.empty()) text = getKoreanString(text, second);
    }
    return fillText(text, {first, second});
}

// Whether the word is spoken with a consonant at its end.
static bool endsInConsonant(const std::string& word)
{
    std::u16string characters = toUtf16(word);
    size_t last = characters.find_last_not_of(u" \t\r\n\u00A0\u3000");
    if (last == std::u16string::npos) return false;
    int c = characters[last];
    if (c >= '0' && c <= '9') return std::string("013678").find(char(c)) != std::string::npos;
    return (c - 0xAC00) % 28 > 0;
}

std::string LocalizationManager::getKoreanString(std::string text, const std::string& word)
{
    static constexpr struct {
        const char *pair, *afterConsonant, *afterVowel;
    } kParticles[] = {{"을(를)", "을", "를"}, {"은(는)", "은", "는"}, {"이(가)", "이", "가"}, {"와(과)", "과", "와"}};
    bool consonant = endsInConsonant(word);
    for (auto& particle : kParticles)
        VeskUtil::replace(text, particle.pair, consonant ? particle.afterConsonant : particle.afterVowel);
    return text;
}

std::string LocalizationManager::getErrorMessageForKey(std::string code) const
{
    if (code.empty()) return getStringForKey("[msg]wrong");
    if (code == "CDP19") code = "CA32";
    if (code == "CLS32" || code == "CLS33") code = "CLS31";

    std::string key = "[err]" + code, message = getLocalizedStringForKey(key);
    if (message != key) return message;
    message = getStringForKey("[msg]wrong_with_code");
    VeskUtil::replace(message, "{code}", "{(" + code + ")}");
    return message;
}

bool LocalizationManager::isPlural(int count) const
{
    return count != 1 && !(count == 0 && code_ == "fr");
}
