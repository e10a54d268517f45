#include "foundation/sentence_table.h"

#include <json/value.h>

#include "foundation/json_text.h"
#include "foundation/language_manager.h"

void SentenceTable::load(const std::string& file)
{
    sentences_.clear();
    Json::Value root;
    if (!parseJson(Files::getInstance()->getString(file), root) || !root.isObject()) return;

    auto add = [this](const Json::Value& key, const Json::Value& sentence) {
        if (key.isString()) sentences_.emplace(key.asString(), sentence.isString() ? sentence.asString() : "");
    };
    if (root["problems"].isArray()) {
        for (const Json::Value& entry : root["problems"])
            if (entry.isObject()) add(entry["key"], entry["string"]);
    } else {
        for (const std::string& key : root.getMemberNames())
            if (root[key].isString()) add(key, root[key]);
    }
}

void SentenceTable::loadSentences(const std::string& stem)
{
    load(stem + "_sentences_" + LanguageManager::getInstance()->getAppLanguageCode() + ".json");
}

std::string SentenceTable::getLocalizedSentence(const std::string& key) const
{
    auto found = sentences_.find(key);
    return found == sentences_.end() ? key : found->second;
}
