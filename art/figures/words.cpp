#include "art/figures/words.h"

#include <algorithm>
#include <cstdlib>
#include <sstream>
#include <stdexcept>

namespace art
{

Words::Words(const std::string& text)
{
    std::istringstream words(text);
    for (std::string word; words >> word;) words_.push_back(word);
}

std::string Words::next(const char* wanted)
{
    if (words_.empty()) throw std::runtime_error(std::string("there is no ") + wanted);
    std::string word = words_.front();
    words_.erase(words_.begin());
    return word;
}

bool Words::take(const std::string& word)
{
    auto found = std::find(words_.begin(), words_.end(), word);
    if (found == words_.end()) return false;
    words_.erase(found);
    return true;
}

std::string Words::after(const std::string& word)
{
    auto found = std::find(words_.begin(), words_.end(), word);
    if (found == words_.end() || found + 1 == words_.end()) return "";
    std::string text = found[1];
    words_.erase(found, found + 2);
    return text;
}

std::string Words::value(const std::string& key, const std::string& otherwise)
{
    for (auto word = words_.begin(); word != words_.end(); ++word) {
        if (word->compare(0, key.size() + 1, key + "=") != 0) continue;
        std::string text = word->substr(key.size() + 1);
        words_.erase(word);
        return text;
    }
    return otherwise;
}

float Words::number(const std::string& key, float otherwise)
{
    std::string text = value(key, "");
    return text.empty() ? otherwise : toNumber(text);
}

float Words::toNumber(const std::string& text)
{
    char* end = nullptr;
    float number = std::strtof(text.c_str(), &end);
    if (text.empty() || *end) throw std::runtime_error("\"" + text + "\" is no number");
    return number;
}

static bool isNumber(const std::string& text)
{
    char* end = nullptr;
    std::strtof(text.c_str(), &end);
    return !text.empty() && !*end;
}

bool Words::takePair(char mark, float& first, float& second)
{
    for (auto word = words_.begin(); word != words_.end(); ++word) {
        size_t start = mark == '@', cut = word->find(mark == '@' ? ',' : mark);
        if (cut == std::string::npos || (start && word->front() != '@')) continue;
        std::string one = word->substr(start, cut - start), two = word->substr(cut + 1);
        if (!isNumber(one) || !isNumber(two)) continue;
        first = toNumber(one);
        second = toNumber(two);
        words_.erase(word);
        return true;
    }
    return false;
}

bool Words::takeNumber(float& number)
{
    auto found = std::find_if(words_.begin(), words_.end(), isNumber);
    if (found == words_.end()) return false;
    number = toNumber(*found);
    words_.erase(found);
    return true;
}

void Words::checkEmpty() const
{
    if (!words_.empty()) throw std::runtime_error("\"" + words_.front() + "\" isn't understood here");
}

std::string trimmed(const std::string& text)
{
    size_t start = text.find_first_not_of(" \t\r");
    return start == std::string::npos ? "" : text.substr(start, text.find_last_not_of(" \t\r") + 1 - start);
}

std::vector<std::string> splitAt(char separator, const std::string& text)
{
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);) parts.push_back(trimmed(part));
    return parts;
}

} // namespace art
