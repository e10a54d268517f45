#pragma once

#include <string>
#include <vector>

// The app's language, kept as the engine's number for it: 0 English, 1 Chinese, 2 French,
// 4 German, 5 Spanish, 8 Korean, 9 Japanese, 11 Portuguese. The others count as English.
class LanguageManager
{
public:
    static LanguageManager* getInstance();

    const std::vector<std::string> languageCodes{"en", "ja", "ko", "zh-Hans", "es", "de", "fr", "pt"};

    void init(); // applies the stored language; Chinese on the first run
    int getSavedLanguage() const;
    int getCurrentLanguageType() const { return getSavedLanguage(); } // -1: none stored
    void applyLanguage(int type);
    void changeLanguage(int type);

    std::string getAppLanguageCode() const;
    static std::string getLanguageString(int type); // its own name for itself
    std::string getCurrentLanguageString() const { return getLanguageString(getSavedLanguage()); }
    std::string getCurrentLocale() const;       // "ko_KR"
    std::string getLanguageCodeForMail() const; // the language that support answers in
    std::string getBundleFolderName() const;    // "ko.lproj"
    static int getLanguageType(const std::string& code);
    std::string defaultUserLocalName() const;
    std::string getWegsiteURLString() const;

    bool isUsingAlphabet() const;
    bool isGroupB() const; // French, German, Spanish, Portuguese
    bool isEnglish() const { return getSavedLanguage() == 0; }
    bool isEn() const { return isEnglish(); }
    bool isZh() const { return getSavedLanguage() == 1; }
    bool isFr() const { return getSavedLanguage() == 2; }
    bool isDe() const { return getSavedLanguage() == 4; }
    bool isEs() const { return getSavedLanguage() == 5; }
    bool isKo() const { return getSavedLanguage() == 8; }
    bool isJa() const { return getSavedLanguage() == 9; }
    bool isPt() const { return getSavedLanguage() == 11; }
};
