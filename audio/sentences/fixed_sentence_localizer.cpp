/*
 * Fills a map from the "sentences" list of a JSON file; a key that occurs twice keeps its first
 * sentence.
 */
#include "audio/sentences/fixed_sentence_localizer.h"

#include <json/value.h>

#include "foundation/json_text.h"

void FixedSentenceLocalizer::setVariables(const std::string& file)
{
    // Cleared before reading, so a file that cannot be parsed leaves no sentences from the
    // previous one.
    sentences_.clear();
    Json::Value root;
    if (!parseJson(Files::getInstance()->getString(file), root) || !root.isObject()) return;
    for (const Json::Value& entry : root["sentences"])
        sentences_.emplace(entry["stringKey"].asString(), entry["sentence"].asString());
}

std::string FixedSentenceLocalizer::getLocalizedSentence(const std::string& key) const
{
    auto sentence = sentences_.find(key);
    return sentence == sentences_.end() ? "" : sentence->second;
}
