#pragma once

#include <string>
#include <vector>

namespace art::sound
{

// The app's languages: en, zh, ko, ja, fr, de, es, pt.
const std::vector<std::string>& languages();

// A number from 0 to 9999 (999 in English) as the language's speaker reads it out right.
std::string numberInWords(int number, const std::string& language);

} // namespace art::sound
