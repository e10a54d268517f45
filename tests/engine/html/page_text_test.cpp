#include "engine/html/page_text.h"

#include <gtest/gtest.h>

namespace engine
{

TEST(PageText, HasALineForEachParagraphItemAndCell)
{
    struct Case {
        std::string html, text;
    };
    const Case cases[] = {
        {"no tags", "no tags"},
        {"<html><BODY>\n<p>A <b>bold</b>\nword<br/>and &lt;another&gt;</p>\n</body>",
         " \nA bold word\nand &lt;another&gt;\n \n"},
        {"<ul><li>one<li>two</ul><table><tr><td>a</td><td>b</td></tr></table>", "one\ntwo\na\nb\n"},
        {"<title>No</title><style>p > b {}</style>yes<script>'<p>'</SCRIPT><!-- <p>no</p> -->", "yes\n"},
        {"cut <a href='x", "cut "},
        {"a<script>b", "a\n"},
    };
    for (const Case& each : cases) EXPECT_EQ(readPageText(each.html), each.text) << each.html;
}

TEST(PageText, IsCutBetweenLetters)
{
    std::string page;
    while (page.size() < 200'000) page += "字";
    std::string text = readPageText(page);
    EXPECT_LT(text.size(), 110'000);
    EXPECT_TRUE(text.ends_with("字"));
}

} // namespace engine
