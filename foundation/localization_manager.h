#pragma once

#include <memory>
#include <rapidjson/fwd.h>
#include <string>

// The texts of the current app language by key. A key without a text is its own text.
class LocalizationManager
{
public:
    static LocalizationManager* getInstance();

    void clear();
    void setLanguageCode(const std::string& code); // loads "localization/<code>.json"
    const std::string& getLanguageCode() const { return code_; }
    static bool loadDocument(const std::string& file, rapidjson::Document& document);

    // As the file has it, with "%@", "%1@" and "%2@".
    std::string getLocalizedStringForKey(const std::string& key) const;
    // With "%s" in their place, for fillText().
    std::string getStringForKey(const std::string& key) const;
    std::string getStringForKey(const std::string& key, const std::string& argument) const;
    std::string getStringForKey(const std::string& key, const std::string& first, const std::string& second) const;

    // "을(를)" and its like become the form that follows the word; the first of each.
    static std::string getKoreanString(std::string text, const std::string& word);
    std::string getErrorMessageForKey(std::string serverErrorCode) const;
    bool isPlural(int count) const;

private:
    LocalizationManager();
    ~LocalizationManager();

    std::string code_;
    std::unique_ptr<rapidjson::Document> table_;
};

// What screens show for a key.
inline std::string getAppText(const std::string& key)
{
    return LocalizationManager::getInstance()->getStringForKey(key);
}
