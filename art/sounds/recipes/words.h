#pragma once

#include <string>
#include <vector>

namespace art::sound
{

std::vector<std::string> splitAt(const std::string& text, const std::string& mark); // parts without blanks around
std::vector<std::string> words(const std::string& text);
std::string trimmed(const std::string& text);
double number(const std::string& text); // throws when it isn't one

// "a{1,2}{03..05}.mp3" stands for six names, the last braces changing fastest.
std::vector<std::string> spellOut(const std::string& pattern);

} // namespace art::sound
