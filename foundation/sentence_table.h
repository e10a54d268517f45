#pragma once

#include <map>
#include <string>

// The sentences of one language, by key. A key without a sentence is its own; a file that is
// missing or can't be read has none.
class SentenceTable
{
public:
    // {"problems": [{"key": "...", "string": "..."}]}, where the first of a key counts; or {"key": "sentence"}.
    void load(const std::string& file);
    // "<stem>_sentences_<the app's language>.json"
    void loadSentences(const std::string& stem);

    std::string getLocalizedSentence(const std::string& key) const;
    bool contains(const std::string& key) const { return sentences_.contains(key); }

private:
    std::map<std::string, std::string> sentences_;
};
