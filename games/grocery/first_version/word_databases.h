#pragma once

#include <json/value.h>
#include <string>
#include <vector>

namespace DezoRurozir
{

// Both know English and Korean, answer in English for any other language, and "" for what they lack.

class DezoRurozirWordObjectDatabase
{
public:
    enum Form { plain, comparative, superlative, plural, article };

    DezoRurozirWordObjectDatabase();
    std::string getWord(const std::string& key, const std::string& language, Form form = plain) const;

private:
    std::vector<Json::Value> words_;
};

class DezoRurozirSentenceTypeDatabase
{
public:
    DezoRurozirSentenceTypeDatabase();
    std::string getSentenceTemplate(int kind, int questionType, const std::string& language) const;

private:
    std::vector<Json::Value> templates_;
};

} // namespace DezoRurozir
