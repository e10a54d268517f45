#pragma once

#include <filesystem>
#include <json/value.h>
#include <string>
#include <vector>

namespace art::sound
{

// Finds what a line of a recipe stands for in one language:
//
//   [shapes]circle            a text of the app; [shapes]* are all whose keys begin so
//   =1/2                      what every language writes alike
//   <texts.txt                a file of sentences, a key and its text in each language a line
//   <words_{language}.json {word}s     the rows of a table, with their columns filled in. Languages may lack it
//   Find %@. <- [shapes]*     the first one's text, with each of the others in its last gap
//   Find %@. (words)          its gaps take words, never numbers
//   fr: [shapes]*             that, in this language alone
class TextFinder
{
public:
    // Of the language whose texts these are.
    TextFinder(std::filesystem::path project, const std::filesystem::path& appTexts);

    struct Text {
        std::string name, words; // the name tells people of what they belong to
    };
    std::vector<Text> find(const std::string& line) const; // throws when there is none
    const std::string& getLanguage() const { return language_; }

private:
    std::vector<Text> findAppTexts(const std::string& key) const;
    std::vector<Text> readSentences(const std::filesystem::path& file) const;
    std::vector<Text> readTable(const std::filesystem::path& file, const std::string& pattern) const;

    std::filesystem::path project_;
    std::string language_;
    Json::Value appTexts_;
};

} // namespace art::sound
