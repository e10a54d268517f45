#pragma once

#include <array>
#include <map>
#include <string>

// The words of one language and their forms, from a file of the games that use them.
class LocalizedWordDatabase
{
public:
    // In the order of the forms' numbers.
    enum Form {
        base,
        article,
        plural,
        comparative,
        superlative,
        unit, // that it is counted in; in English what stands before a word that another one refers to
        conjAnd,
        conjSub,
        conjObj, // the endings that link it or make it a subject or an object
        past,
        politeStyle,
        formCount
    };

    void initWithLanguage(const std::string& language, const std::string& file);
    std::string getWord(const std::string& id) const { return getWordWithForm(id, base); }
    std::string getWordWithForm(const std::string& id, int form) const; // "" for an unknown id

private:
    std::map<std::string, std::array<std::string, formCount>> words_;
};
