/*
 * Checks how the chosen language decides codes, names, locale, folder and fonts, and that it
 * outlasts a restart. The language is a number under "Language" in the store; the getters follow
 * it, and the font manager combines it with two options of its own. Both managers are singletons,
 * so their settings pass from one test to the next unless they are reset.
 */
#include "foundation/language_manager.h"

#include "app/game_controller.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "tests/foundation/device.h"

class LanguageManagerTest : public Device
{
protected:
    // Without init() the dyslexic and system options set here would last into later tests.
    ~LanguageManagerTest() override { VeskFontManager::getInstance()->init(); }
    LanguageManager* language = LanguageManager::getInstance();
    VeskFontManager* fonts = VeskFontManager::getInstance();
};

TEST_F(LanguageManagerTest, StartsInChineseAndKeepsWhatIsChosen)
{
    pack("localization/zh-Hans.json", R"({"default name": "名字"})");
    pack("localization/ko.json", R"({"default name": "이름"})");
    // Clearing the code first lets the files packed above be read even if the same language was
    // loaded before.
    LocalizationManager::getInstance()->setLanguageCode("");
    store->removeAll();
    language->init();
    EXPECT_EQ(store->getInt("Language", -1), 1);
    EXPECT_EQ(language->defaultUserLocalName(), "名字");

    language->changeLanguage(8);
    restart();
    language->init();
    EXPECT_EQ(language->getAppLanguageCode(), "ko");
    EXPECT_EQ(language->defaultUserLocalName(), "이름");
    EXPECT_EQ(GameController::getInstance()->languageCode, "ko");
    EXPECT_EQ(store->getInt("language_type"), 8);

    language->changeLanguage(0);
    EXPECT_EQ(store->getInt("language_type"), 8); // English is never noted there
    EXPECT_TRUE(language->isEnglish());
}

TEST_F(LanguageManagerTest, KnowsTheLanguages)
{
    // The last two rows, 12 and 3, fall back to the English code, name and folder but have no
    // locale, and they differ in whether an alphabet is used.
    struct {
        int type;
        const char *code, *name, *locale, *folder;
        bool alphabet, groupB;
    } cases[] = {
        {0, "en", "English", "en_US", "en.lproj", true, false},
        {1, "zh-Hans", "中文", "zh_CN", "zh_Hans.lproj", false, false},
        {11, "pt", "Português", "pt_BR", "pt.lproj", true, true},
        {12, "en", "English", "", "en.lproj", false, false},
        {3, "en", "English", "", "en.lproj", true, false},
    };
    for (auto& expected : cases) {
        // Written straight into the store, with no call of the manager, so the getters must look
        // there each time.
        store->setInt("Language", expected.type);
        EXPECT_EQ(language->getAppLanguageCode(), expected.code);
        EXPECT_EQ(language->getCurrentLanguageString(), expected.name);
        EXPECT_EQ(language->getCurrentLocale(), expected.locale);
        EXPECT_EQ(language->getBundleFolderName(), expected.folder);
        EXPECT_EQ(language->isUsingAlphabet(), expected.alphabet);
        EXPECT_EQ(language->isGroupB(), expected.groupB);
    }
    EXPECT_EQ(language->getLanguageType("en"), 0);
    EXPECT_EQ(language->getLanguageType("ja"), 9);
    // A code has to match in full: "en-US" is not cut to "en" and gives 11, the number of pt in
    // the table.
    EXPECT_EQ(language->getLanguageType("en-US"), 11);
}

TEST_F(LanguageManagerTest, ChoosesFontsByLanguageAndOptions)
{
    // Sets the language and both options together, so no choice is left over from the step before.
    auto apply = [&](int type, bool dyslexic, bool system) {
        language->applyLanguage(type);
        fonts->setDyslexic(dyslexic);
        fonts->setForceSystem(system);
    };
    apply(8, false, false); // Korean
    EXPECT_EQ(fonts->getVeskFontName(), "fonts2112/NotoSansKR-Bold.otf");
    EXPECT_EQ(fonts->getVeskLightFontName(), "fonts/NanumBarunGothic.otf");
    EXPECT_EQ(fonts->getVeskItalicFontName(), "fonts2112/NotoSansKR-Bold.otf");
    EXPECT_EQ(fonts->getVeskRoundFontName(), "fonts/NanumBarunGothicBold.otf");
    EXPECT_EQ(fonts->getVeskRoundFontName(true), "fonts/halvoroundednumber.ttf");

    apply(0, false, false); // English
    EXPECT_EQ(fonts->getVeskSchoolFontV2Name(), "fonts/VeskSchoolV3.ttf");
    EXPECT_EQ(fonts->getVeskSemiBoldFontName(), "fonts2112/NotoSansKR-Bold.otf");
    EXPECT_EQ(fonts->getVeskSemiBoldFontName(true), "fonts/OpenSans-Bold.ttf");
    apply(0, true, false);
    EXPECT_EQ(fonts->getVeskFontName(), "fonts/OpenDyslexic-Bold.otf");
    EXPECT_EQ(fonts->getVeskSemiBoldFontName(true), "fonts/OpenDyslexic-Bold.otf");
    EXPECT_TRUE(fonts->isDyslexicFontApplied());
    // The system option beats the dyslexic one, which then no longer counts as applied.
    apply(0, true, true);
    EXPECT_EQ(fonts->getVeskFontName(), "Helvetica Bold");
    EXPECT_EQ(fonts->getVeskRoundFontName(), "Helvetica");
    EXPECT_FALSE(fonts->isDyslexicFontApplied());

    apply(1, true, false); // Chinese has no dyslexic font
    EXPECT_EQ(fonts->getVeskFontName(), "fonts2112_zh-Hans/NotoSansSC-Bold.otf");
    EXPECT_EQ(fonts->getVeskSchoolFontV2Name(), "fonts2112_zh-Hans/NotoSansSC-Regular.otf");
    EXPECT_EQ(fonts->getVeskDyslexicFontName(), "fonts/Helvetica");
}
