#pragma once

#include <map>
#include <string>

// Whole sentences of one language by key, from a file of the game that says them.
class FixedSentenceLocalizer
{
public:
    void setVariables(const std::string& file);                     // in place of those before
    std::string getLocalizedSentence(const std::string& key) const; // "" when there is none

private:
    std::map<std::string, std::string> sentences_;
};
