/*
 * Reads the words of a JSON file into a map from id to an array of forms, which lookups then index
 * by Form number; a file that can't be parsed adds nothing.
 */
#include "audio/sentences/localized_word_database.h"

#include <json/value.h>

#include "foundation/json_text.h"

// Each key stands at the place of its Form number, so the two lists must change together.
static constexpr const char* kForms[] = {"word",     "article",  "plural",   "comparative", "superative",  "unit",
                                         "conj_and", "conj_sub", "conj_obj", "past",        "polite_style"};

void LocalizedWordDatabase::initWithLanguage(const std::string&, const std::string& file)
{
    Json::Value root;
    if (!parseJson(Files::getInstance()->getString(file), root) || !root.isObject()) return;
    for (const Json::Value& entry : root["words"]) {
        std::array<std::string, formCount> forms;
        for (int form = 0; form < formCount; ++form) forms[size_t(form)] = entry[kForms[form]].asString();
        // An id that comes twice keeps its first entry.
        words_.emplace(entry["wordID"].asString(), std::move(forms));
    }
}

std::string LocalizedWordDatabase::getWordWithForm(const std::string& id, int form) const
{
    // An unknown id gives "", a form out of range the base word.
    auto word = words_.find(id);
    if (word == words_.end()) return "";
    return word->second[form >= 0 && form < formCount ? size_t(form) : size_t(base)];
}
