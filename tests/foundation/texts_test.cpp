#include <gmock/gmock.h>
#include <rapidjson/document.h>
#include <rapidjson/error/en.h>

#include "tests/foundation/asked_texts.h"

using Table = std::map<std::string, std::string>;

static Table readTable(const std::string& language)
{
    std::string file = "bundle/localization/" + language + ".json";
    std::stringstream text;
    text << std::ifstream(file).rdbuf();
    rapidjson::Document document;
    document.Parse<rapidjson::kParseValidateEncodingFlag>(text.str().c_str());
    if (document.HasParseError() || !document.IsObject()) {
        ADD_FAILURE() << file << ", byte " << document.GetErrorOffset() << ": "
                      << rapidjson::GetParseError_En(document.GetParseError());
        return {};
    }
    Table table;
    for (const auto& member : document.GetObject()) {
        std::string key = member.name.GetString();
        bool isText = member.value.IsString() && member.value.GetStringLength() > 0;
        EXPECT_TRUE(isText) << file << " has no text for " << key;
        EXPECT_TRUE(table.emplace(key, isText ? member.value.GetString() : "").second) << file << " twice: " << key;
    }
    return table;
}

static const std::map<std::string, Table>& getTables()
{
    static const std::map<std::string, Table> tables = [] {
        std::map<std::string, Table> all;
        for (const char* language : {"en", "zh-Hans", "fr", "de", "es", "ko", "ja", "pt"})
            all[language] = readTable(language);
        return all;
    }();
    return tables;
}

// What code fills in or replaces. Conversions of printf keep their order, as a number may follow a text.
static std::vector<std::string> findPlaceholders(const std::string& text)
{
    std::vector<std::string> conversions, words;
    for (size_t i = text.find('%'); i != std::string::npos; i = text.find('%', i + 1)) {
        size_t end = text.find_first_not_of("0123456789", i + 1);
        conversions.push_back(text.substr(i, end - i + 1));
    }
    for (std::string word : {"(1)", "(2)", "{code}", "mm:ss", "****@*****", "{"})
        for (size_t i = text.find(word); i != std::string::npos; i = text.find(word, i + 1)) words.push_back(word);
    conversions.insert(conversions.end(), words.begin(), words.end());
    return conversions;
}

TEST(Texts, AreThereInEveryLanguage)
{
    std::set<std::string> keys;
    for (const auto& [language, table] : getTables())
        for (const auto& [key, text] : table) keys.insert(key);
    EXPECT_GT(keys.size(), 0u);
    for (const auto& [language, table] : getTables())
        for (const auto& key : keys) EXPECT_TRUE(table.count(key)) << language << " lacks " << key;
}

TEST(Texts, TakeTheSameArgumentsInEveryLanguage)
{
    const Table& english = getTables().at("en");
    for (const auto& [language, table] : getTables())
        for (const auto& [key, text] : table) {
            auto original = english.find(key);
            if (original == english.end()) continue;
            EXPECT_EQ(findPlaceholders(text), findPlaceholders(original->second)) << language << ": " << key;
        }
}

TEST(Texts, HaveEveryKeyThatTheCodeAsksFor)
{
    AskedTexts asked;
    asked.readFolder(".");
    const Table& table = getTables().at("en");
    EXPECT_GT(asked.keys.size(), 0u);
    for (const auto& [key, file] : asked.keys) EXPECT_TRUE(table.count(key)) << file << " asks for " << key;
    for (const auto& [prefix, file] : asked.prefixes) {
        auto next = table.lower_bound(prefix);
        EXPECT_TRUE(next != table.end() && next->first.compare(0, prefix.size(), prefix) == 0)
            << file << " asks for keys that begin with " << prefix;
    }
}

TEST(Texts, TakeTheArgumentsThatTheCodeFillsIn)
{
    AskedTexts asked;
    asked.readFolder(".");
    for (const auto& [language, table] : getTables())
        for (const auto& [key, count] : asked.arguments) {
            if (!table.count(key)) continue;
            auto placeholders = findPlaceholders(table.at(key));
            EXPECT_EQ(std::ranges::count(placeholders, '%', [](const auto& text) { return text[0]; }), count)
                << language << ": " << key;
        }
}

TEST(Texts, FindsKeysInSources)
{
    AskedTexts asked;
    asked.read(R"code(
        static std::string text(const std::string& key) { return texts->getStringForKey(key); }
        auto say = [&](const char* key) { return getStringForKey(key, name); };
        // getStringForKey("comment")
        button->setTitle(text(size == "big" ? "GO" : "Go on\n"), "[button]OK", "plain", '"');
        say("Make", "10"); wait(1'000); alert(getStringForKey("[err]" + code), format("[user]level_%c_desc", letter));
        replace(name, "[num]", "[a-z]x"); getStringWithFormat("Pair", {a, find(b, c)});
        getStringForKey("One", "1");
    )code",
               "sample.cpp");
    auto names = [](const auto& found) {
        std::vector<std::string> list;
        for (const auto& [name, file] : found) list.push_back(name);
        return list;
    };
    EXPECT_THAT(names(asked.keys), testing::ElementsAre("GO", "Go on\n", "Make", "One", "Pair", "[button]OK"));
    EXPECT_THAT(asked.arguments, testing::ElementsAre(testing::Pair("One", 1), testing::Pair("Pair", 2)));
    EXPECT_THAT(names(asked.prefixes), testing::ElementsAre("[err]", "[user]level_"));
}
