/*
 * Checks how texts are looked up, filled in and fitted to the language. load() packs a file and
 * switches to it by way of the empty code, so that a language already in use is read again. A key
 * without a usable text comes back as itself.
 */
#include "foundation/localization_manager.h"

#include "tests/foundation/device.h"

using namespace std::string_literals;

class LocalizationManagerTest : public Device
{
protected:
    ~LocalizationManagerTest() override { texts->setLanguageCode(""); }
    void load(const std::string& code, const std::string& json)
    {
        pack("localization/" + code + ".json", json);
        texts->setLanguageCode("");
        texts->setLanguageCode(code);
    }
    LocalizationManager* texts = LocalizationManager::getInstance();
};

TEST_F(LocalizationManagerTest, FillsInArguments)
{
    load("en", R"json({"greet": "Hello %@, %1@ and %2@", "level": "Level %d: 100%", "two": "%2@ %d", "two": "later",
                   "pair": "%@을(를)", "number": 3})json");
    EXPECT_EQ(texts->getStringForKey("greet"), "Hello %s, %s and %s");
    // Arguments go in by order of appearance and the number in %2@ is ignored: the third place has
    // no argument left and stays empty.
    EXPECT_EQ(texts->getStringForKey("greet", "Ann", "Bo"), "Hello Ann, Bo and ");
    EXPECT_EQ(texts->getStringForKey("level"), "Level %d: 100%");
    EXPECT_EQ(texts->getStringForKey("level", "%s"), "Level %s: 100%");
    // The key stands in the file twice, and the first text counts.
    EXPECT_EQ(texts->getStringForKey("two", "1", "2"), "1 2");
    EXPECT_EQ(texts->getStringForKey("pair", "3"), "3을(를)");
    EXPECT_EQ(texts->getStringForKey("number"), "number");
    EXPECT_EQ(texts->getStringForKey("[button]OK"), "[button]OK");
}

TEST_F(LocalizationManagerTest, ChoosesKoreanParticlesByTheWord)
{
    load("ko", R"json({"pick": "%@을(를) 골라 보세요", "both": "%1@와(과) %2@은(는) 을(를) 을(를)"})json");
    struct {
        const char *word, *sentence;
    } cases[] = {{"3", "3을 골라 보세요"},         {"2", "2를 골라 보세요"},     {"사과", "사과를 골라 보세요"},
                 {"수박 ", "수박 을 골라 보세요"}, {"cup", "cup를 골라 보세요"}, {"", "를 골라 보세요"}};
    // A trailing blank is passed over in choosing but stays in the text; "cup" and the empty word
    // take the vowel form.
    for (auto& [word, sentence] : cases) EXPECT_EQ(texts->getStringForKey("pick", word), sentence);
    // The first argument settles the first pair of each kind, the second the next.
    EXPECT_EQ(texts->getStringForKey("both", "수박", "사과"), "수박과 사과은 을 를");
}

TEST_F(LocalizationManagerTest, ExplainsServerErrors)
{
    load("en", R"({"[err]CA32": "Taken %@", "[msg]wrong_with_code": "Error {code}"})");
    EXPECT_EQ(texts->getErrorMessageForKey("CDP19"), "Taken %@");
    // CLS33 is explained as CLS31, which has no text of its own here, so the general message gets
    // that code; its braces stay.
    EXPECT_EQ(texts->getErrorMessageForKey("CLS33"), "Error {(CLS31)}");
}

TEST_F(LocalizationManagerTest, ShowsKeysWhenAFileIsMissingOrBroken)
{
    load("en", R"({"a": "A"})");
    EXPECT_EQ(texts->getStringForKey("a"), "A");
    for (const std::string& broken : {R"({"a": "A")"s, R"(["a"])"s, ""s, std::string(100000, '[')}) {
        load("de", broken);
        EXPECT_EQ(texts->getStringForKey("a"), "a") << broken.substr(0, 9);
    }
    texts->setLanguageCode("xx");
    EXPECT_EQ(texts->getStringForKey("a"), "a");
}

TEST_F(LocalizationManagerTest, CountsZeroAsOneInFrench)
{
    texts->setLanguageCode("fr");
    EXPECT_FALSE(texts->isPlural(0));
    EXPECT_FALSE(texts->isPlural(1));
    EXPECT_TRUE(texts->isPlural(2));
    texts->setLanguageCode("en");
    EXPECT_TRUE(texts->isPlural(0));
}
