#pragma once

#include <string>

// The font of each kind of text, by language and by the child's dyslexic option: a font
// file, or "Helvetica" for the system's own. The flags choose a Latin font where there is one.
class VeskFontManager
{
public:
    static VeskFontManager* getInstance();

    void init();
    void setDyslexic(bool on) { dyslexic_ = on; }
    void setUsingAlphabet(bool on) { alphabet_ = on; }
    void setKorean(bool on) { korean_ = on; }
    void setForceSystem(bool on) { system_ = on; }
    bool isDyslexicFontApplied() const { return !system_ && dyslexic_ && alphabet_; }
    bool haveToUseSystemFontTemporary() const; // also while the fonts aren't downloaded

    std::string getVeskFontName() const; // main, bold
    std::string getVeskRegularFontName() const;
    std::string getVeskSemiBoldFontName(bool latin = false) const;
    std::string getVeskExtraBoldFontName(bool latin = false) const;
    std::string getVeskLightFontName(bool latin = false) const;
    std::string getVeskItalicFontName(bool latin = false) const;
    std::string getVeskSemiBoldItalicFontName(bool latin = false) const;
    std::string getVeskExtraBoldItalicFontName(bool latin = false) const;
    std::string getVeskRoundFontName(bool numerals = false) const;
    std::string getVeskDyslexicFontName(bool latin = false) const;
    std::string getVeskNonDyslexicFontName(bool latin = false) const;
    std::string getVeskSchoolFontV2Name() const;

    std::string getSlantedFontName() const { return "fonts/SlantedFont.ttf"; }
    std::string getOpenSansExtraBoldFontName() const { return "fonts/OpenSans-ExtraBold.ttf"; }
    std::string getVeskSchoolV3() const { return "fonts/VeskSchoolV3.ttf"; }

private:
    struct Fonts {
        std::string dyslexic, latin, korean;
    };
    std::string choose(bool latin, const Fonts& fonts) const;

    bool dyslexic_ = false, alphabet_ = false, korean_ = false, system_ = false;
};
