#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

namespace art::sound
{

// The clips that one language's texts are put together from: one for all words between the places where something is
// filled in. Where a number and the word behind it change each other they are said in one: "deux enfants", "いっぴき".
class Phrasebook
{
public:
    explicit Phrasebook(std::string language) : language_(std::move(language)) {} // as in the app: "zh-Hans"

    struct Clip {
        std::string file, text;
    };
    // What a text needs besides the clips of those before it, whose files are named so.
    std::vector<Clip> add(const std::string& name, const std::string& text);

    // For each file the words that it says, without the marks around them; behind "#", as they follow any number that
    // has a clip of its own, and before "$", as they end a sentence.
    const std::map<std::string, std::string>& getIndex() const { return index_; }
    const std::string& getLanguage() const { return language_; }

private:
    struct Part {
        std::string words;
        bool mayFollowNumber, isLast;
    };
    static std::vector<Part> cut(const std::string& text);
    void addBehindNumbers(const Part& part);
    const std::set<int>& findChangedNumbers(const std::string& word);
    std::string hear(const std::string& text) const;
    static std::string getKey(const std::string& words, bool isLast);
    void record(const std::string& words, bool isLast);

    std::string language_, name_;
    std::map<std::string, std::string> index_;
    std::vector<Clip> clips_;                             // of the text at hand
    std::map<std::string, std::set<int>> changedNumbers_; // by the word behind them
    std::map<int, std::string> numbers_;                  // as they sound alone
    std::map<std::string, int> counts_;                   // of files with that name
};

} // namespace art::sound
