#include <gtest/gtest.h>

#include <regex>

#include "art/sounds/voices/language.h"
#include "art/sounds/voices/speaker.h"

using namespace art::sound;

// Chinese, Japanese and Korean numbers are digits with their units. What changes where two meet follows, a rule each.
TEST(Phonemes, AllNumbersAreSaidRight)
{
    const struct {
        const char* language;
        std::vector<std::string> digits;
        const char *ten, *hundred;
        std::vector<std::pair<const char*, const char*>> meetings;
    } cases[] = {
        {"zh",
         {"liɜŋ", "ji5", "ər5", "sa5n", "si̪5", "wu2", "liou5", "tɕhi5", "pɑ5", "tɕiou2"},
         "s.i.ɜ",
         "pai2",
         {{"^pai2", "ji5pai2"}, {"pai2\\+s\\.", "pai2+ji5s."}, {"pai2\\+(?!$|.*s\\.)", "pai2liɜŋ"}}},
        {"ja",
         {"ze̞ɽo̞", "itɕi", "ni", "säɴ", "jo̞ɴ", "ɡo̞", "ɽo̞kɯᵝ", "nänä", "hätɕi", "kʲɯᵝɯᵝ"},
         "dʑɯᵝɯᵝ",
         "çäkɯᵝ",
         {{"ɴdʑ", "ndʑ"}, {"säɴç", "säɴbʲ"}, {"jo̞ɴç", "jo̞ũç"}, {"ɽo̞kɯᵝç", "ɽo̞hpʲ"}, {"hätɕiç", "hähpʲ"}}},
        {"ko",
         {"jʌŋ", "iɫ", "i", "sɐm", "sɐ", "o", "juq", "tʃhiɫ", "phɐɫ", "ɡu"},
         "sip",
         "pɛq",
         {{"([^q])pɛq", "$1bɛq"},
          {"sip\\+juq", "simnjuq"},
          {"ɛq\\+juq", "ɛŋnjuq"},
          {"sip\\+(?=[io])", "sib"},
          {"([pq])\\+?s", "$1s-"},
          {"qpɛ", "qp-ɛ"},
          {"([pq])\\+ɡ", "$1k-"}}},
    };
    for (const auto& [language, digits, ten, hundred, meetings] : cases) {
        for (int number = 0; number < 1000; ++number) {
            auto many = [&](int count, const char* unit) {
                return count == 0 ? "" : (count == 1 ? "" : digits[count]) + unit + "+";
            };
            std::string expected = many(number / 100, hundred) + many(number / 10 % 10, ten);
            if (number % 10 > 0 || number == 0) expected += digits[number % 10];
            for (auto [before, after] : meetings) expected = std::regex_replace(expected, std::regex(before), after);
            std::erase(expected, '+');
            EXPECT_EQ(pronounce(std::to_string(number), language), expected) << number;
        }
    }
}
