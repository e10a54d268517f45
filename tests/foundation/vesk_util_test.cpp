#include "foundation/vesk_util.h"

#include <climits>
#include <json/value.h>

#include "foundation/json_text.h"
#include "tests/foundation/device.h"

using Texts = std::vector<std::string>;

TEST(VeskUtilTest, Splits)
{
    EXPECT_EQ(VeskUtil::split("a,,b,", ','), (Texts{"a", "", "b"}));
    EXPECT_EQ(VeskUtil::split(",a", ','), (Texts{"", "a"}));
    EXPECT_EQ(VeskUtil::split("", ','), Texts());
    EXPECT_EQ(VeskUtil::splitWithTrim(" a ,\tb b", ','), (Texts{"a", "b b"}));

    EXPECT_EQ(VeskUtil::split("a;b,", ",;"), (ValueVector{Value("a"), Value("b"), Value("")}));
    EXPECT_EQ(VeskUtil::split("", ","), ValueVector{Value("")});
    EXPECT_EQ(VeskUtil::split("a,b", ""), ValueVector{Value("a,b")});

    EXPECT_EQ(VeskUtil::splitWithMultipleDelim("a,,b;", ",;"), (Texts{"a", "b"}));
    EXPECT_EQ(VeskUtil::splitWithMultipleDelim(",,", ","), Texts());
    EXPECT_EQ(VeskUtil::splitWithMultipleDelim("a,b", ""), Texts{"a,b"});

    EXPECT_EQ(VeskUtil::trim(" \tx \r"), "x \r");
    EXPECT_EQ(VeskUtil::trim("\t "), "");
}

TEST(VeskUtilTest, ReadsAndWritesNumbers)
{
    struct {
        const char* text;
        int whole;
        double real;
    } cases[] = {
        {"", INT_MIN, 0},
        {"abc", 0, 0},
        {"   ", 0, 0},
        {" 12x", 12, 12},
        {"-3.75", -3, -3.75},
        {"0x10", 0, 0},
        {"99999999999", INT_MAX, 99999999999.},
        {"2.5e1", 2, 25},
        {"-99999999999999999999", INT_MIN, -1e20},
    };
    for (auto& [text, whole, real] : cases) {
        EXPECT_EQ(VeskUtil::stoi(text), whole) << text;
        EXPECT_EQ(VeskUtil::stod(text), real) << text;
    }
    EXPECT_EQ(VeskUtil::dtos(3.0), "3");
    EXPECT_EQ(VeskUtil::dtos(1234567.0), "1.23457e+06");
    EXPECT_TRUE(VeskUtil::isNumber("007"));
    EXPECT_FALSE(VeskUtil::isNumber("-7"));
    EXPECT_FALSE(VeskUtil::isNumber(""));
}

TEST(VeskUtilTest, JoinsAndShuffles)
{
    EXPECT_EQ(VeskUtil::getJoinString(std::vector{1, -2}, "/"), "1/-2");
    EXPECT_EQ(VeskUtil::getJoinString(Texts{"", "a", "", "b"}, ","), "a,,b");

    std::vector<int> items{1, 2, 3, 4, 5, 6, 7, 8}, sorted = items;
    engine::seedRandom(1); // else they may stay as they are once in a while
    VeskUtil::shuffle(items);
    EXPECT_NE(items, sorted);
    EXPECT_TRUE(std::is_permutation(items.begin(), items.end(), sorted.begin()));
}

TEST(VeskUtilTest, Replaces)
{
    std::string text = "aaa";
    VeskUtil::replaceAll(text, "a", "aa");
    VeskUtil::replaceAll(text, "", "x");
    EXPECT_EQ(text, "aaaaaa");
    EXPECT_FALSE(VeskUtil::replace(text, "b", "x"));
    EXPECT_TRUE(VeskUtil::replace(text, "aaaaa", "b"));
    EXPECT_TRUE(VeskUtil::replace(text, "", "<"));
    EXPECT_EQ(text, "<ba");

    EXPECT_EQ(VeskUtil::convertFirstLetterToUppercase("abc"), "Abc");
    EXPECT_EQ(VeskUtil::convertFirstLetterToUppercase("abc 수"), "abc 수");
    EXPECT_EQ(VeskUtil::convertFirstLetterToUppercase("é"), "é");
    EXPECT_EQ(VeskUtil::fancyOpString("-5"), "−");
    EXPECT_EQ(VeskUtil::fancyOpString("+5"), "+5");
    EXPECT_EQ(VeskUtil::formatYYYYMMDD("20240305T1"), "2024/03/05");
    EXPECT_EQ(VeskUtil::formatYYYYMMDD("2024030"), "");
}

TEST(VeskUtilTest, CutsAndCountsCharacters)
{
    std::string name = "가나다라마바사";
    EXPECT_EQ(VeskUtil::multiBytesSubstr(name, 0, 3, true), "가나다...");
    EXPECT_EQ(VeskUtil::multiBytesSubstr(name, 0, 7, true), name);
    EXPECT_EQ(VeskUtil::multiBytesSubstr(name, 5, 100, false), "바사");
    EXPECT_EQ(VeskUtil::multiBytesSubstr(name, 1, UINT_MAX, false), "나다라마바사");
    EXPECT_EQ(VeskUtil::multiBytesSubstr(name, 0, 0, true), "");
    EXPECT_EQ(VeskUtil::multiBytesSubstr("a\x80z", 0, 1, true), "");
    EXPECT_EQ(VeskUtil::multiBytesSubstr("Zoe\u0301 👨‍👩‍👧", 0, 3, true), "Zo...");
    EXPECT_EQ(VeskUtil::multiBytesSubstr("Zoe\u0301 👨‍👩‍👧", 0, 7, false), "Zoe\u0301 ");

    EXPECT_EQ(VeskUtil::countCharacters4AsianLanguage("수 12½abc"), 6);

    EXPECT_TRUE(VeskUtil::hasUnicode("abc수"));
    EXPECT_FALSE(VeskUtil::hasUnicode("é×😀"));
    EXPECT_FALSE(VeskUtil::hasUnicode("수\xff"));
}

TEST(VeskUtilTest, ChecksEmailAddresses)
{
    for (const char* good : {"a.b+c@mail.example.com", "A_1%@x-y.Ab", "a@b.museum", "ann@maple.academy"})
        EXPECT_TRUE(VeskUtil::emailCheck(good)) << good;
    for (const char* bad : {"", " a@b.com", "a@b.c", "a@.com", "@b.com", "a.com", "a.b@com", "a@b@c.com", "a@b.c0m",
                            "a@b.com\n", "é@b.com"})
        EXPECT_FALSE(VeskUtil::emailCheck(bad)) << bad;
}

TEST(VeskUtilTest, EncodesForAddresses)
{
    EXPECT_EQ(VeskUtil::urlEncode("A-z_0.~"), "A-z_0.~");
    EXPECT_EQ(VeskUtil::urlEncode("+/ é\n"), "%2B%2F%20%C3%A9%0A");
}

TEST(VeskUtilTest, TurnsJsonIntoValues)
{
    auto convert = [](const char* text) {
        Json::Value json;
        EXPECT_TRUE(parseJson(text, json));
        Value value("before");
        VeskUtil::convertJsonToMap(json, value);
        return value;
    };
    EXPECT_EQ(convert("{}"), Value("before"));
    EXPECT_EQ(
        convert("[1, null, \"a\", 2.0, 2.5, true, [], 4000000000]"),
        Value(ValueVector{Value(1), Value(), Value("a"), Value(2), Value(2.5), Value(true), Value(), Value(4e9)}));
    EXPECT_EQ(convert("{\"a\": {\"b\": \"c\"}}"), Value(ValueMap{{"a", Value(ValueMap{{"b", Value("c")}})}}));
}

class VeskUtilClockTest : public Device
{
};

TEST_F(VeskUtilClockTest, TellsTimeAndTheLocalDate)
{
    wait(0.25);
    EXPECT_DOUBLE_EQ(VeskUtil::getCurrentTimeOfDouble(), double(kMorning) + 0.25);
    EXPECT_DOUBLE_EQ(VeskUtil::getTimeIntervalSinceNow(double(kMorning)), -0.25);
    EXPECT_EQ(VeskUtil::getCurrentDateInt(), 20240101);
    setTimeZone("Pacific/Honolulu"); // 10 hours behind
    setTime(kMorning - 1);
    EXPECT_EQ(VeskUtil::getCurrentDateInt(), 20231231);
}
