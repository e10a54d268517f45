#include "art/sounds/recipes/words.h"

#include <sstream>
#include <stdexcept>

namespace art::sound
{

std::string trimmed(const std::string& text)
{
    size_t first = text.find_first_not_of(" \t\r"), last = text.find_last_not_of(" \t\r");
    return first == std::string::npos ? "" : text.substr(first, last - first + 1);
}

std::vector<std::string> splitAt(const std::string& text, const std::string& mark)
{
    std::vector<std::string> parts;
    size_t start = 0;
    for (size_t end; (end = text.find(mark, start)) != std::string::npos; start = end + mark.size())
        parts.push_back(trimmed(text.substr(start, end - start)));
    parts.push_back(trimmed(text.substr(start)));
    return parts;
}

std::vector<std::string> words(const std::string& text)
{
    std::istringstream stream(text);
    std::vector<std::string> words;
    for (std::string word; stream >> word;) words.push_back(word);
    return words;
}

double number(const std::string& text)
{
    size_t read = 0;
    double value = 0;
    try {
        value = std::stod(text, &read);
    } catch (const std::exception&) {
    }
    if (read == 0 || read != text.size()) throw std::invalid_argument("\"" + text + "\" is not a number");
    return value;
}

static std::vector<std::string> choices(const std::string& inside)
{
    size_t dots = inside.find("..");
    if (dots == std::string::npos) return splitAt(inside, ",");
    std::string first = inside.substr(0, dots);
    int last = static_cast<int>(number(inside.substr(dots + 2)));
    std::vector<std::string> numbers;
    for (int i = static_cast<int>(number(first)); i <= last; ++i) {
        std::string digits = std::to_string(i);
        if (first[0] == '0' && digits.size() < first.size()) digits.insert(0, first.size() - digits.size(), '0');
        numbers.push_back(digits);
    }
    return numbers;
}

std::vector<std::string> spellOut(const std::string& pattern)
{
    size_t open = pattern.find('{'), close = pattern.find('}', open);
    if (open == std::string::npos) return {pattern};
    if (close == std::string::npos) throw std::invalid_argument("a { without its }");
    std::vector<std::string> names, rests = spellOut(pattern.substr(close + 1));
    for (const std::string& choice : choices(pattern.substr(open + 1, close - open - 1)))
        for (const std::string& rest : rests) names.push_back(pattern.substr(0, open) + choice + rest);
    return names;
}

} // namespace art::sound
