#pragma once

#include <string>

namespace art::sound
{

// The text with all that the language's speaker would read wrongly spelt as it sounds.
std::string spell(const std::string& text, const std::string& language);

} // namespace art::sound
