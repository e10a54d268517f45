/*
 * Spells whole numbers out for four languages and passes digits on for the others. numberInWords
 * picks the speller by the two-letter code. Numbers must not be negative, as their digits index
 * the tables; Chinese, Japanese and Korean are for numbers up to 9999, English up to 1999.
 */
#include "art/sounds/voices/language.h"

#include <array>

namespace art::sound
{

const std::vector<std::string>& languages()
{
    static const std::vector<std::string> all = {"en", "zh", "ko", "ja", "fr", "de", "es", "pt"};
    return all;
}

// Thousands are split off and the rest goes through the function again: 2005 gives 两千零五, 1015
// gives 一千零一十五.
static std::string inChinese(int number)
{
    const std::array<const char*, 10> digits = {"零", "一", "二", "三", "四", "五", "六", "七", "八", "九"};
    if (int thousands = number / 1000, rest = number % 1000; thousands > 0) {
        // A missing hundred is bridged with 零; for a rest of 10 to 19 it also brings the 一 that
        // the rest leaves out by itself.
        std::string gap = rest >= 100 ? "" : rest / 10 == 1 ? "零一" : "零";
        return std::string(thousands == 2 ? "两" : digits[thousands]) + "千" + (rest > 0 ? gap + inChinese(rest) : "");
    }
    std::string words;
    int hundreds = number / 100, tens = number / 10 % 10, ones = number % 10;
    if (hundreds > 0) words = std::string(digits[hundreds]) + "百";
    // The 一 before 十 is said after hundreds, as in 一百一十 for 110, but not alone: 15 is 十五.
    if (tens > 1 || (tens == 1 && hundreds > 0)) words += digits[tens];
    if (tens > 0) words += "十";
    // An empty place for the tens is heard: 105 is 一百零五.
    if (tens == 0 && hundreds > 0 && ones > 0) words += digits[0];
    if (ones > 0 || number == 0) words += digits[ones];
    return words;
}

static std::string inJapanese(int number)
{
    // Without this, zero would come out empty, since the tables start with empty words.
    if (number == 0) return "ゼロ";
    // Whole words rather than digit and unit, because the sounds merge: 300 is さんびゃく, 600 is
    // ろっぴゃく.
    const std::array<const char*, 10> hundreds = {"",         "ひゃく",     "にひゃく",   "さんびゃく", "よんひゃく",
                                                  "ごひゃく", "ろっぴゃく", "ななひゃく", "はっぴゃく", "きゅうひゃく"};
    const std::array<const char*, 10> ones = {"", "いち", "に", "さん", "よん", "ご", "ろく", "なな", "はち", "きゅう"};
    int tens = number / 10 % 10;
    const std::array<const char*, 10> thousands = {"",       "せん",     "にせん",   "さんぜん", "よんせん",
                                                   "ごせん", "ろくせん", "ななせん", "はっせん", "きゅうせん"};
    std::string words = std::string(thousands[number / 1000]) + hundreds[number / 100 % 10];
    if (tens > 0) words += std::string(tens > 1 ? ones[tens] : "") + "じゅう";
    return words + ones[number % 10];
}

static std::string inKorean(int number)
{
    const std::array<const char*, 10> digits = {"영", "일", "이", "삼", "사", "오", "육", "칠", "팔", "구"};
    std::string words;
    for (auto [unit, name] : {std::pair{1000, "천"}, {100, "백"}, {10, "십"}}) {
        // A one before a unit is dropped, and a zero skips the unit: 1105 gives 천백오.
        if (int count = number / unit % 10; count > 0) words += std::string(count > 1 ? digits[count] : "") + name;
    }
    return words + (number % 10 > 0 || number == 0 ? digits[number % 10] : "");
}

static std::string inEnglish(int number)
{
    const std::array<const char*, 20> small = {
        "zero", "one",    "two",    "three",    "four",     "five",    "six",     "seven",     "eight",    "nine",
        "ten",  "eleven", "twelve", "thirteen", "fourteen", "fifteen", "sixteen", "seventeen", "eighteen", "nineteen"};
    const std::array<const char*, 10> tens = {"",      "",      "twenty",  "thirty", "forty",
                                              "fifty", "sixty", "seventy", "eighty", "ninety"};
    if (number < 20) return small[number];
    if (number < 100) return tens[number / 10] + (number % 10 ? std::string(" ") + small[number % 10] : "");
    // Hundreds are counted up to nineteen, so 1150 is eleven hundred fifty.
    return small[number / 100] + std::string(" hundred") + (number % 100 ? " " + inEnglish(number % 100) : "");
}

std::string numberInWords(int number, const std::string& language)
{
    if (language == "en") return inEnglish(number);
    if (language == "zh") return inChinese(number);
    if (language == "ja") return inJapanese(number);
    if (language == "ko") return inKorean(number);
    return std::to_string(number); // these speakers know how to count
}

} // namespace art::sound
