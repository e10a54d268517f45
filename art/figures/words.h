#pragma once

#include <string>
#include <vector>

namespace art
{

// The words of a recipe line. Each question for one takes it away; what remains at the end was not understood.
class Words
{
public:
    explicit Words(const std::string& text);

    bool isEmpty() const { return words_.empty(); }
    std::vector<std::string> all() const { return words_; }
    std::string next(const char* wanted); // throws when there is none
    bool take(const std::string& word);
    std::string after(const std::string& word);                              // "on body"; "" when missing
    std::string value(const std::string& key, const std::string& otherwise); // "turn=20"
    float number(const std::string& key, float otherwise);
    bool takePair(char mark, float& first, float& second); // 'x': "120x90", '@': "@60,-45"
    bool takeNumber(float& number);
    void checkEmpty() const;

    static float toNumber(const std::string& text); // throws when it is none

private:
    std::vector<std::string> words_;
};

std::string trimmed(const std::string& text);
std::vector<std::string> splitAt(char separator, const std::string& text); // trimmed pieces

} // namespace art
