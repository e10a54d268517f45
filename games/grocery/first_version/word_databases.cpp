#include "games/grocery/first_version/word_databases.h"

#include "games/grocery/first_version/data_file.h"

namespace DezoRurozir
{

DezoRurozirWordObjectDatabase::DezoRurozirWordObjectDatabase() : words_(readList("WG_WordList.json", "WordList")) {}

std::string DezoRurozirWordObjectDatabase::getWord(const std::string& key, const std::string& language, Form form) const
{
    static constexpr const char* kFields[][2] = {{"English", "Korean"},
                                                 {"en_comparative", "ko_comparative"},
                                                 {"en_superlative", "ko_superlative"},
                                                 {"en_plural", "ko_plural"},
                                                 {"en_article", "en_article"}};
    for (const Json::Value& word : words_)
        if (word["key_word"] == key) return word[kFields[form][language == "ko"]].asString();
    return "";
}

DezoRurozirSentenceTypeDatabase::DezoRurozirSentenceTypeDatabase()
    : templates_(readList("WG_SentenceType.json", "SentenceTemplateList"))
{
}

std::string DezoRurozirSentenceTypeDatabase::getSentenceTemplate(int kind, int questionType,
                                                                 const std::string& language) const
{
    for (const Json::Value& type : templates_)
        if (type["level_index"] == kind && type["question_type"] == questionType)
            return type[language == "ko" ? "ko_sentence_template" : "en_sentence_template"].asString();
    return "";
}

} // namespace DezoRurozir
