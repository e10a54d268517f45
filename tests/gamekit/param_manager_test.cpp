/*
 * Covers what a kit game reads at its start: key and value files, the voice folder, fonts and the
 * problem sheet. Packed texts stand in for the files, and the managers are shared objects, so a
 * test first sets the values it depends on.
 */
#include "gamekit/param_manager.h"

#include "gamekit/key_value_manager.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/text/halvo_font_manager.h"
#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon;

class KitSettingsTest : public GameFiles
{
};

TEST_F(KitSettingsTest, ValuesByKey)
{
    auto* values = KeyValueManager::getInstance();
    pack("old.tsv", "imagePath\told/\nonlyOld\t1");
    // Lines end with a carriage return here. The first imagePath wins over the later one, the
    // marked line and the third column are skipped, a key with a tab and no value is empty, and
    // one without a tab counts as not found. Case and leading spaces matter.
    pack("new.tsv", "imagePath\tgame/\tmore\r#imagePath\tno/\rempty\t\rnothing\rimagePath\tlater/\r key\tx");
    values->load("old.tsv");
    // Loading replaces what was there, so onlyOld is gone afterwards.
    values->load("new.tsv");
    std::pair<const char*, const char*> cases[] = {{"imagePath", "game/"}, {"empty", ""}, {"nothing", "?"},
                                                   {"onlyOld", "?"},       {" key", "x"}, {"ImagePath", "?"}};
    for (auto [key, value] : cases) EXPECT_EQ(values->find(key, "?"), value) << key;
    // A file that doesn't exist still clears the former values.
    values->load("none.tsv");
    EXPECT_EQ(values->find("empty", "?"), "?");
}

TEST_F(KitSettingsTest, VoicesFollowTheLanguage)
{
    for (auto [language, folder] : {std::pair("ko", "voice/ko/"), {"zh-Hans", "voice/zh_Hans/"}, {"en", "voice/en/"}}) {
        params->setupDavaDadeOptions({.language = language, .leftHanded = true});
        // The hyphen of a language becomes an underscore in the folder, so zh-Hans gives zh_Hans.
        EXPECT_EQ(HalvoGameSoundManager::_voiceFormat, folder + std::string("%s"));
        EXPECT_EQ(HalvoGameSoundManager::getNumberFile(1234), folder + std::string("number/c_1234.mp3"));
        EXPECT_TRUE(params->options.leftHanded);
    }
}

TEST_F(KitSettingsTest, DyslexicFontsWhereThereAreAny)
{
    auto* fonts = HalvoFontManager::getInstance();
    fonts->setHalvoBoldFont("bold");
    fonts->setHalvoDyslexicBoldFont("");
    fonts->setDyslexic(true);
    // With no dyslexic font named, the normal bold one stays in use even in dyslexic mode.
    EXPECT_EQ(fonts->getHalvoBoldFont(), "bold");
    fonts->setHalvoDyslexicBoldFont("dyslexic");
    EXPECT_EQ(fonts->getHalvoBoldFont(), "dyslexic");
    EXPECT_EQ(fonts->getHalvoRoundedNumberFont(), "dyslexic");
    fonts->setDyslexic(false);
    EXPECT_EQ(fonts->getHalvoRoundedNumberFont(), "halvogamecommon/fonts/halvoroundednumber.ttf");
}

TEST_F(KitSettingsTest, ProblemsOfALevel)
{
    packSheet("1\t3\tc\n1\t1\ta\n2\t\tx\n1\t\tb\n1\t3\td\n1\n\tno level\n");
    // Writes each problem as its number and the third cells of its rows, with a dash for an empty
    // cell.
    auto getProblems = [](int level, EmptyNumber empty) {
        std::string told;
        for (auto& problem : readProblems(level, 1, empty)) {
            told += " " + std::to_string(problem.number) + ":";
            for (auto& row : problem.rows) told += row[2].empty() ? "-" : row[2];
            // Cells past the end of a row read as empty instead of failing.
            EXPECT_EQ(problem.rows[0][20], "");
        }
        return told;
    };
    // Row b has no number and takes the 1 of the row before it; with next it becomes 2. Problems
    // come out by number, though the sheet begins with 3.
    EXPECT_EQ(getProblems(1, EmptyNumber::asBefore), " 1:ab 3:cd-");
    EXPECT_EQ(getProblems(1, EmptyNumber::next), " 1:a 2:b 3:cd 4:-");
    EXPECT_EQ(getProblems(3, EmptyNumber::next), "");
    // In the worksheet test each row becomes a problem of its own, so rows with the same number
    // are no longer joined.
    params->debugEnabled = params->worksheetTest = true;
    EXPECT_EQ(getProblems(1, EmptyNumber::asBefore), " 1:a 1:b 3:c 3:d 3:-");
}
