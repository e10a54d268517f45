/*
 * Helpers for text, lists, times and JSON that keep no state of their own. Texts are handled as
 * UTF-8 bytes; where whole characters matter, as in multiBytesSubstr, the lead bytes tell their
 * sizes. The letter tests know ASCII only and so don't depend on the locale.
 */
#include "foundation/vesk_util.h"

#include <algorithm>
#include <climits>
#include <cstdlib>
#include <json/value.h>
#include <sstream>

#include "engine/base/utf8.h"
#include "engine/services/random.h"
#include "foundation/vesk_time_converter.h"

// Empty pieces stay, except one after a final delimiter: "a,,b," gives "a", "" and "b". An empty
// text gives no pieces.
std::vector<std::string> VeskUtil::split(const std::string& text, char delimiter)
{
    std::vector<std::string> pieces;
    std::istringstream stream(text);
    for (std::string piece; std::getline(stream, piece, delimiter);) pieces.push_back(piece);
    return pieces;
}

std::vector<std::string> VeskUtil::splitWithTrim(const std::string& text, char delimiter)
{
    std::vector<std::string> pieces = split(text, delimiter);
    for (std::string& piece : pieces) piece = trim(piece);
    return pieces;
}

// Each character of delimiters separates. Unlike the other split this keeps a last empty piece, so
// "a," gives two pieces and "" gives one.
ValueVector VeskUtil::split(const std::string& text, const std::string& delimiters)
{
    ValueVector pieces;
    size_t start = 0;
    for (size_t end; (end = text.find_first_of(delimiters, start)) != std::string::npos; start = end + 1)
        pieces.emplace_back(text.substr(start, end - start));
    pieces.emplace_back(text.substr(start));
    return pieces;
}

// A run of delimiters counts as one, so no piece is empty: ",a,,b" gives "a" and "b".
std::vector<std::string> VeskUtil::splitWithMultipleDelim(const std::string& text, const std::string& delimiters)
{
    std::vector<std::string> pieces;
    for (size_t start = 0, end; (start = text.find_first_not_of(delimiters, start)) != std::string::npos; start = end) {
        end = std::min(text.find_first_of(delimiters, start), text.size());
        pieces.push_back(text.substr(start, end - start));
    }
    return pieces;
}

std::string VeskUtil::trim(const std::string& text)
{
    // Spaces and tabs only; line breaks stay.
    size_t start = text.find_first_not_of(" \t");
    return start == std::string::npos ? "" : text.substr(start, text.find_last_not_of(" \t") + 1 - start);
}

std::string VeskUtil::removeSpaces(std::string text)
{
    std::erase(text, ' ');
    return text;
}

int VeskUtil::stoi(const std::string& text)
{
    // Tells an empty text from "0"; a text without a leading number gives 0. Clamping in long long
    // keeps large numbers from wrapping: "3000000000" gives 2147483647.
    if (text.empty()) return INT_MIN;
    return int(std::clamp<long long>(std::strtoll(text.c_str(), nullptr, 10), INT_MIN, INT_MAX));
}

double VeskUtil::stod(const std::string& text)
{
    double number = 0;
    std::istringstream(text) >> number;
    return number;
}

std::string VeskUtil::itos(int number)
{
    return std::to_string(number);
}

std::string VeskUtil::dtos(double number)
{
    std::ostringstream text;
    // A stream writes six significant digits by default: 3.50 becomes "3.5", 1234567 becomes
    // "1.23457e+06".
    text << number;
    return text.str();
}

bool VeskUtil::isNumber(const std::string& text)
{
    // A sign or a point makes it false, as in "-5".
    return !text.empty() && text.find_first_not_of("0123456789") == std::string::npos;
}

std::string VeskUtil::getJoinString(const std::vector<int>& items, const std::string& separator)
{
    std::vector<std::string> texts;
    for (int item : items) texts.push_back(itos(item));
    return getJoinString(texts, separator);
}

std::string VeskUtil::getJoinString(const std::vector<std::string>& items, const std::string& separator)
{
    std::string joined;
    for (const std::string& item : items) joined += (joined.empty() ? "" : separator) + item;
    return joined;
}

bool VeskUtil::vectorIn(const std::vector<int>& items, int item)
{
    return std::ranges::find(items, item) != items.end();
}

bool VeskUtil::vectorIn(const std::vector<std::string>& items, const std::string& item)
{
    return std::ranges::find(items, item) != items.end();
}

void VeskUtil::shuffle(std::vector<int>& items)
{
    engine::shuffle(items);
}

void VeskUtil::shuffle(std::vector<std::string>& items)
{
    engine::shuffle(items);
}

void VeskUtil::replaceAll(std::string& text, const std::string& pattern, const std::string& replacement)
{
    if (pattern.empty()) return;
    // Goes on behind the replacement, so one that contains the pattern isn't replaced again;
    // checkCSVFormat doubles quotes this way. An empty pattern would be found without end.
    for (size_t at = 0; (at = text.find(pattern, at)) != std::string::npos; at += replacement.size())
        text.replace(at, pattern.size(), replacement);
}

bool VeskUtil::replace(std::string& text, const std::string& pattern, const std::string& replacement)
{
    size_t at = text.find(pattern);
    if (at == std::string::npos) return false;
    text.replace(at, pattern.size(), replacement);
    return true;
}

// Changes the caller's text as well as returning it, and only at the first match.
std::string VeskUtil::replaceString(std::string& text, const std::string& pattern, const std::string& replacement)
{
    replace(text, pattern, replacement);
    return text;
}

static bool isBetween(char c, char low, char high)
{
    return c >= low && c <= high;
}

std::string VeskUtil::stringToLower(std::string text)
{
    for (char& c : text)
        if (isBetween(c, 'A', 'Z')) c += 'a' - 'A';
    return text;
}

std::string VeskUtil::convertFirstLetterToUppercase(std::string text)
{
    // A text with East Asian characters stays as it is, even if it begins with a Latin letter.
    if (!text.empty() && isBetween(text[0], 'a', 'z') && !hasUnicode(text)) text[0] -= 'a' - 'A';
    return text;
}

// Only the first character is looked at, so the text should be a lone operator: a word beginning
// with x would come back as the multiplication sign.
std::string VeskUtil::fancyOpString(const std::string& text)
{
    switch (text.empty() ? '\0' : text[0]) {
    case '*':
    case 'x':
        return "×";
    case '-':
        return "−";
    case '/':
        return "÷";
    default:
        return text;
    }
}

std::string VeskUtil::returnStringOrNullString(const std::string& text)
{
    return text.empty() ? "NULL" : text;
}

// True for characters in the East Asian ranges below, not for every one beyond ASCII: an accented
// Latin letter gives false, though containsMultiBytesChar gives true.
bool VeskUtil::hasUnicode(const std::string& text)
{
    static constexpr struct {
        char16_t first, last;
    } kRanges[] = {{0x2E80, 0x2FDF}, {0x2FF0, 0x4DFF}, {0x4E00, 0x9FBF},
                   {0xAC00, 0xD7AF}, {0xF900, 0xFAFF}, {0xFE30, 0xFE4F}};
    std::u16string units = toUtf16(text);
    // Text that doesn't survive the way to UTF-16 and back, such as broken UTF-8, counts as having
    // none.
    return toUtf8(units) == text && std::ranges::any_of(units, [](char16_t unit) {
               return std::ranges::any_of(kRanges,
                                          [unit](auto range) { return unit >= range.first && unit <= range.last; });
           });
}

bool VeskUtil::containsMultiBytesChar(const std::string& text)
{
    return std::ranges::any_of(text, [](char c) { return (c & 0x80) != 0; });
}

// 0 for a byte that begins no character.
static size_t getCharacterSize(unsigned char lead)
{
    return lead < 0x80 ? 1 : lead < 0xC0 ? 0 : lead < 0xE0 ? 2 : lead < 0xF0 ? 3 : lead < 0xF8 ? 4 : 0;
}

// start and length count characters, not bytes. In a text of three Hangul syllables of 3 bytes
// each, start 1 and length 1 give bytes 3 to 6, and "..." if ellipsis is set. A start beyond the
// end selects nothing, and a byte that can't begin a character makes the whole result empty.
std::string VeskUtil::multiBytesSubstr(const std::string& text, unsigned start, unsigned length, bool ellipsis)
{
    size_t from = text.size(), to = from, index = 0;
    for (size_t at = 0, size; at < text.size(); at += size, ++index) {
        size = getCharacterSize(uint8_t(text[at]));
        if (size == 0) return "";
        if (index == start) from = to = at;
        // Written as a difference because start + length could wrap for a very large length.
        if (index >= start && index - start < length) to = at + size;
    }
    // No half of a letter stays, unless there is nothing else.
    if (size_t letter = findLetterStart(text, to); letter > from) to = letter;
    std::string part = text.substr(from, to - from);
    if (length > 0 && ellipsis && part.size() != text.size()) part += "...";
    return part;
}

// Spaces and digits count one each, two fraction bytes count one, and any other three bytes count
// one, as a Hangul syllable takes three. A syllable, a space and ½ make 3. Latin letters thus
// count one for three, and a remainder is dropped: "ab" gives 0.
int VeskUtil::countCharacters4AsianLanguage(const std::string& text)
{
    int count = 0, others = 0, fractionBytes = 0;
    uint8_t previous = 0;
    for (uint8_t c : text) {
        if (c == ' ' || (c >= '0' && c <= '9'))
            ++count;
        else if (c == 0xC2 || (previous == 0xC2 && (c == 0xBC || c == 0xBD)))
            ++fractionBytes;
        else
            ++others;
        if (others == 3) others = 0, ++count;
        if (fractionBytes == 2) fractionBytes = 0, ++count;
        // 0xBC and 0xBD also occur inside Hangul syllables, so they belong to a fraction only
        // right after 0xC2.
        previous = c;
    }
    return count;
}

static bool consistsOf(std::string_view text, std::string_view others)
{
    // Empty text fails, so emailCheck needs no length test for the name and the domain.
    return !text.empty() && std::ranges::all_of(text, [&](char c) {
        return isBetween(c, 'a', 'z') || isBetween(c, 'A', 'Z') || others.find(c) != std::string_view::npos;
    });
}

bool VeskUtil::emailCheck(const std::string& text)
{
    // Splits at the first @ and the last point. A second @ falls into the domain part, where it
    // isn't allowed, and the ending must be two or more letters.
    size_t at = text.find('@'), point = text.rfind('.');
    if (at == std::string::npos || point == std::string::npos || point < at) return false;
    std::string_view name = std::string_view(text).substr(0, at), ending = std::string_view(text).substr(point + 1);
    return consistsOf(name, "0123456789._%+-") &&
           consistsOf(std::string_view(text).substr(at + 1, point - at - 1), "0123456789.-") &&
           consistsOf(ending, "") && ending.size() >= 2;
}

std::string VeskUtil::urlEncode(const std::string& text)
{
    static constexpr char kDigits[] = "0123456789ABCDEF";
    std::string encoded;
    for (char c : text) {
        // Works byte by byte, so a Hangul syllable becomes three groups. A space becomes %20 and &
        // becomes %26, which keeps a value from ending early in a form body. The casts below
        // matter where char is signed: a negative value would give a wrong index.
        if (consistsOf({&c, 1}, "0123456789-_.~"))
            encoded += c;
        else
            encoded += {'%', kDigits[uint8_t(c) >> 4], kDigits[uint8_t(c) & 15]};
    }
    return encoded;
}

double VeskUtil::getCurrentTimeOfDouble()
{
    return double(Clock::getInstance()->getMicroseconds()) / 1e6;
}

int VeskUtil::getCurrentDateInt()
{
    // The local date as a number, such as 20240305.
    return stoi(VeskTimeConverter::convert_time_to_yyyyMMdd(int64_t(getCurrentTimeOfDouble())));
}

double VeskUtil::getTimeIntervalSinceNow(double time)
{
    // Positive for a time to come, negative for one that has passed.
    return time - getCurrentTimeOfDouble();
}

std::string VeskUtil::formatYYYYMMDD(const std::string& date)
{
    // Characters after the eighth are dropped: "20240305120000" gives "2024/03/05".
    return date.size() < 8 ? "" : date.substr(0, 4) + "/" + date.substr(4, 2) + "/" + date.substr(6, 2);
}

// Fills target in place, calling itself for each item and member. Null and empty arrays or objects
// leave target as it was; within a list or map that is a new Value, so the position or the name
// isn't lost.
void VeskUtil::convertJsonToMap(const Json::Value& json, Value& target)
{
    if (json.isArray() && !json.empty()) {
        ValueVector items;
        for (const Json::Value& item : json) convertJsonToMap(item, items.emplace_back());
        target = Value(std::move(items));
    } else if (json.isObject() && !json.empty()) {
        ValueMap members;
        for (auto member = json.begin(); member != json.end(); ++member)
            convertJsonToMap(*member, members[member.name()]);
        target = Value(std::move(members));
    } else if (json.isBool()) {
        target = Value(json.asBool());
    } else if (json.isInt()) {
        // Tested before isNumeric, or whole numbers would become doubles. One too large for int,
        // such as 3000000000, does become a double.
        target = Value(json.asInt());
    } else if (json.isNumeric()) {
        target = Value(json.asDouble());
    } else if (json.isString()) {
        target = Value(json.asString());
    }
}
