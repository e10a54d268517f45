#include <gmock/gmock.h>

#include "art/sounds/spoken/phrasebook.h"
#include "art/sounds/spoken/text_finder.h"
#include "art/workshop/files.h"
#include "tests/art/temporary_folder.h"

using namespace art::sound;

TEST(Phrasebook, AClipForAllWordsBetweenTheGapsAndForNumbersWithAWordThatChangesThem)
{
    const struct {
        const char *language, *text;
        std::vector<std::string> known, unknown;
    } cases[] = {
        {"en", "There are %@ cookies. We eat {0}.", {"There are", "#cookies. We eat"}, {"6 cookies", "There are$"}},
        {"fr", "Il y a %@ biscuits.", {"Il y a", "2 biscuits$", "26 biscuits$", "#biscuits$"}, {"43 biscuits$"}},
        {"fr", "Il y a %@ !", {"Il y a"}, {"#", ""}},
        {"fr", "%@ de plus que %@", {"6 de plus", "que", "#de plus que"}, {"6 de"}},
        {"fr", "%@ ou %@", {"ou", "#ou"}, {"6 ou"}},
        {"fr", "Léo a %@ ballons. %@ ?", {"6 ballons$", "#ballons$"}, {"6 ballons"}},
        {"pt", "São %@ e meia.", {"São", "2 e meia$", "#e meia$"}, {"2 e"}},
        {"fr", "Trouve {#word} rouge.", {"Trouve", "rouge$"}, {"6 rouge$", "#rouge$"}},
        {"pt", "São %@ maçãs e %@ patos.", {"São", "2 maçãs", "32 maçãs", "e", "#patos$"}, {"2 patos$"}},
        {"zh-Hans", "有%@个苹果，又有%@。", {"有", "2个苹果", "又有", "#个苹果，又有"}, {"22个苹果"}},
        {"ja", "%@こ あります", {"1こ", "98こ", "あります$", "#こ あります$"}, {"99こ"}},
        {"ko", "%@을(를) 찾아요", {"을 찾아요$", "를 찾아요$"}, {"을(를) 찾아요$"}},
    };
    for (const auto& [language, text, known, unknown] : cases) {
        Phrasebook book(language);
        auto clips = book.add("[a]b", text);
        ASSERT_FALSE(clips.empty());
        EXPECT_EQ(clips[0].file, std::string("speech/") + language + "/a_b_1.mp3");
        for (auto& words : known) EXPECT_TRUE(book.getIndex().contains(words)) << words;
        for (auto& words : unknown) EXPECT_FALSE(book.getIndex().contains(words)) << words;
        EXPECT_TRUE(book.add("again", text).empty());
    }
}

class TextFinderTest : public testing::Test
{
protected:
    std::vector<std::string> find(const std::string& line)
    {
        std::vector<std::string> words;
        for (auto& text : TextFinder(folder.path, folder.path / "fr.json").find(line)) words.push_back(text.words);
        return words;
    }
    TemporaryFolder folder;
};

TEST_F(TextFinderTest, ALineStandsForTextsOfOneLanguage)
{
    art::writeFile(folder.path / "fr.json", R"({"find": "Trouve %@.", "[a]cat": "chat", "[a]dog": "chien"})");
    art::writeFile(folder.path / "words_fr.json", R"({"words": [{"word": "ours", "article": "un"}]})");
    art::writeFile(folder.path / "asked.tsv", "#level\tsentence\n1\tBonjour !\n2\tSalut !\n");
    art::writeFile(folder.path / "both.txt", "# key|en|fr\nhello|Hello|Bonjour\nanswer|[Value]|[Value]\n");
    const std::pair<const char*, std::vector<std::string>> cases[] = {
        {"find", {"Trouve %@."}},
        {"[a]*", {"chat", "chien"}},
        {"=1/2", {"1/2"}},
        {"find <- [a]*", {"Trouve chat.", "Trouve chien."}},
        {"find (words)", {"Trouve {#word}."}},
        {"fr: =oui", {"oui"}},
        {"de: =ja", {}},
        {"<both.txt", {"Bonjour"}},
        {"<words_{language}.json {article} {word}", {"un ours"}},
        {"<asked.tsv {sentence}", {"Bonjour !", "Salut !"}},
        {"<stories_{language}.json {story}", {}},
    };
    for (auto& [line, texts] : cases) EXPECT_EQ(find(line), texts) << line;
    EXPECT_THROW(find("fund"), std::invalid_argument);
}
