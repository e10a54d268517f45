#include "menus/home/language_switch.h"

#include "foundation/app_kvs_manager.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"
#include "host/host.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"

static constexpr int kEnglish = 0;

// The app's, else the last one before English, else the device's.
static int findOwnLanguage()
{
    const auto* languages = LanguageManager::getInstance();
    for (int type : {languages->getCurrentLanguageType(), AppKVSManager::getLanguageType()})
        if (type > kEnglish) return type;
    std::string code = Host::getInstance()->getLanguage();
    return VeskUtil::vectorIn(languages->languageCodes, code) ? LanguageManager::getLanguageType(code) : kEnglish;
}

LanguageSwitch* LanguageSwitch::create(std::function<void(int)> tapped)
{
    return make<LanguageSwitch>(std::move(tapped));
}

bool LanguageSwitch::init(std::function<void(int)> tapped)
{
    int own = findOwnLanguage();
    if (own == kEnglish || !RoundedButton::init({672, 122}, 61, palette::darkInk, false, true)) return false;
    setName("language");
    bool inOwn = LanguageManager::getInstance()->getCurrentLanguageType() == own;
    addPill(own, {10, 10, 314, 102}, inOwn);
    addPill(kEnglish, {346, 8, 318, 106}, !inOwn);
    touchUpInsideBlock = [tapped = std::move(tapped), wanted = inOwn ? kEnglish : own] { tapped(wanted); };
    return true;
}

void LanguageSwitch::addPill(int language, Rect box, bool lit)
{
    constexpr Color kLit{106, 189, 250};
    auto* pill = RoundedRect::create(box.size, box.size.height / 2, lit ? kLit : palette::darkInk);
    place(this, pill, box.center(), anchor::middle, titleZ);
    place(pill, createLineLabel(LanguageManager::getLanguageString(language), 56, lit ? palette::darkInk : kLit, 280),
          getMiddle(pill));
}
