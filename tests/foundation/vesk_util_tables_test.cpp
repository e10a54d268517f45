#include <gtest/gtest.h>

#include "foundation/vesk_util.h"

using Row = std::vector<std::string>;
using Table = std::vector<Row>;

TEST(VeskUtilTablesTest, SplitsALineOfCSV)
{
    struct {
        const char* line;
        Row cells;
    } cases[] = {
        {"", {""}},
        {",", {"", ""}},
        {"a,\"b,c\",d", {"a", "b,c", "d"}},
        {"\"say \"\"hi\"\"\"", {"say \"hi\""}},
        {"\"\"\"\"", {"\""}},
        {"x\"y\"z", {"xyz"}},
        {"a\\,b", {"a,b"}},
        {"\"a\\\"b\"", {"a\"b"}},
        {"ab\\", {"ab"}},
        {"\"open, end", {"open, end"}},
    };
    for (auto& [line, cells] : cases) EXPECT_EQ(VeskUtil::splitCSV(line), cells) << line;
}

TEST(VeskUtilTablesTest, ReadsTablesWithEveryLineEnd)
{
    EXPECT_EQ(VeskUtil::readCSV("a,b\r\nc\r\rd\n\ne"), (Table{{"a", "b"}, {"c"}, {""}, {"d"}, {""}, {"e"}}));
    EXPECT_EQ(VeskUtil::readCSV("a\n"), Table{{"a"}});
    EXPECT_EQ(VeskUtil::readCSV(""), Table());

    EXPECT_EQ(VeskUtil::readTSV("#x\tcomment\n\n1\t\t\"2\"\r3\t\r\n #4"),
              (Table{{"1", "", "\"2\""}, {"3", ""}, {" #4"}}));
}
