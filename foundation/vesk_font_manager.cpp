/*
 * Names the font for each kind of text from four flags and the app's language. The main fonts go
 * by LanguageManager and fall back to the system's font until the download is done; the others go
 * through choose, which looks at the flags alone. Names are worked out at each call, so a changed
 * flag affects only names asked for afterwards.
 */
#include "foundation/vesk_font_manager.h"

#include "foundation/app_link.h"
#include "foundation/language_manager.h"

static const std::string kSystem = "Helvetica", kSystemBold = "Helvetica Bold", kFolder = "fonts/";

VeskFontManager* VeskFontManager::getInstance()
{
    static VeskFontManager manager;
    return &manager;
}

// The language flags alphabet_ and korean_ stay as they were set.
void VeskFontManager::init()
{
    dyslexic_ = system_ = false;
}

bool VeskFontManager::haveToUseSystemFontTemporary() const
{
    return system_ || AppLink::isDownloadRequired();
}

// Goes by the app's language, not by korean_. Any language but Japanese and Chinese gets the KR
// file, English too. Bold in Japanese gives fonts2112_ja/NotoSansJP-Bold.otf.
static std::string getLanguageFont(const std::string& weight)
{
    const LanguageManager* language = LanguageManager::getInstance();
    if (language->isJa()) return "fonts2112_ja/NotoSansJP-" + weight + ".otf";
    if (language->isZh()) return "fonts2112_zh-Hans/NotoSansSC-" + weight + ".otf";
    return "fonts2112/NotoSansKR-" + weight + ".otf";
}

std::string VeskFontManager::getVeskFontName() const
{
    if (haveToUseSystemFontTemporary()) return kSystemBold;
    return isDyslexicFontApplied() ? kFolder + "OpenDyslexic-Bold.otf" : getLanguageFont("Bold");
}

std::string VeskFontManager::getVeskRegularFontName() const
{
    if (haveToUseSystemFontTemporary()) return kSystemBold;
    return isDyslexicFontApplied() ? kFolder + "OpenDyslexic-Regular.otf" : getLanguageFont("Regular");
}

std::string VeskFontManager::getVeskSemiBoldFontName(bool latin) const
{
    // In the other cases getVeskFontName decides, as it knows the system and dyslexic fonts.
    if (latin && alphabet_ && !dyslexic_ && !haveToUseSystemFontTemporary()) return kFolder + "OpenSans-Bold.ttf";
    return getVeskFontName();
}

std::string VeskFontManager::getVeskExtraBoldFontName(bool latin) const
{
    return getVeskSemiBoldFontName(latin);
}

std::string VeskFontManager::choose(bool latin, const Fonts& fonts) const
{
    if (system_) return kSystem;
    if (isDyslexicFontApplied()) return kFolder + fonts.dyslexic;
    if (alphabet_ || latin) return kFolder + fonts.latin;
    return korean_ ? kFolder + fonts.korean : kSystem;
}

std::string VeskFontManager::getVeskLightFontName(bool latin) const
{
    return choose(latin, {"OpenDyslexic-Regular.otf", "OpenSans-Light.ttf", "NanumBarunGothic.otf"});
}

std::string VeskFontManager::getVeskItalicFontName(bool latin) const
{
    // Catches just the case in which choose would take the Korean font, which is empty below and
    // would leave only the folder's name.
    if (korean_ && !system_ && !alphabet_ && !latin) return getVeskSemiBoldFontName();
    return choose(latin, {"OpenDyslexic-BoldItalic.otf", "OpenSans-BoldItalic.ttf", ""});
}

std::string VeskFontManager::getVeskSemiBoldItalicFontName(bool latin) const
{
    return choose(latin, {"OpenDyslexic-Italic.otf", "OpenSans-SemiboldItalic.ttf", "NanumBarunGothicBold.otf"});
}

std::string VeskFontManager::getVeskExtraBoldItalicFontName(bool latin) const
{
    return choose(latin, {"OpenDyslexic-BoldItalic.otf", "OpenSans-ExtraBoldItalic.ttf", "NanumBarunGothicBold.otf"});
}

std::string VeskFontManager::getVeskRoundFontName(bool numerals) const
{
    // The flag also serves as latin in choose, so numerals get the number font within Korean text
    // as well.
    std::string latin = numerals ? "halvoroundednumber.ttf" : "OpenSans-Bold.ttf";
    return choose(numerals, {"OpenDyslexic-Bold.otf", latin, "NanumBarunGothicBold.otf"});
}

std::string VeskFontManager::getVeskDyslexicFontName(bool latin) const
{
    if (system_) return kSystem;
    if (alphabet_ || latin) return kFolder + "OpenDyslexic-Bold.otf";
    return kFolder + (korean_ ? "NanumBarunGothicBold.otf" : kSystem);
}

// Doesn't ask dyslexic_, so the name is the same whether the child's option is on or off.
std::string VeskFontManager::getVeskNonDyslexicFontName(bool latin) const
{
    if (system_) return kSystem;
    if (alphabet_ || latin) return kFolder + "OpenSans-Bold.ttf";
    return korean_ ? kFolder + "NanumBarunGothicBold.otf" : kSystem;
}

std::string VeskFontManager::getVeskSchoolFontV2Name() const
{
    // Tested first because getVeskSchoolV3 doesn't look at the flags. Korean, Japanese and Chinese
    // take their regular font instead of the school one.
    if (system_) return kSystem;
    if (isDyslexicFontApplied()) return kFolder + "OpenDyslexic-Bold.otf";
    const LanguageManager* language = LanguageManager::getInstance();
    return language->isKo() || language->isJa() || language->isZh() ? getVeskRegularFontName() : getVeskSchoolV3();
}
