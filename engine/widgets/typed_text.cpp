#include "engine/widgets/typed_text.h"

#include "engine/base/utf8.h"

namespace engine
{

std::string withoutLastCharacter(const std::string& text)
{
    return text.empty() ? text : text.substr(0, findLetterStart(text, text.size() - 1));
}

std::string maskPassword(const std::string& text)
{
    return toUtf8(std::u32string(toUtf32(text).size(), U'\u2022'));
}

std::string toHalfWidth(const std::string& text)
{
    std::u32string signs = toUtf32(text);
    for (char32_t& sign : signs)
        if (sign >= U'！' && sign <= U'～') sign -= U'！' - U'!';
    return toUtf8(signs);
}

std::string keepDigits(const std::string& text)
{
    std::string digits;
    for (char c : text)
        if (c >= '0' && c <= '9') digits += c;
    return digits;
}

std::string withoutGaps(std::string phoneNumber)
{
    constexpr std::string_view kGaps = " -.()";
    std::erase_if(phoneNumber, [=](char sign) { return kGaps.find(sign) != kGaps.npos; });
    return phoneNumber;
}

std::string keepOneLine(const std::string& text)
{
    std::string line;
    for (char c : text)
        if (static_cast<unsigned char>(c) >= ' ' && c != '\x7f') line += c;
    return line;
}

} // namespace engine
