#include "engine/html/html_page.h"

#include <gtest/gtest.h>

#include "tests/engine/drawing/canvas.h"

namespace engine
{

static float heightOf(const std::string& html, float width = 400)
{
    HtmlPage page("<body style='margin: 0'>" + html, "");
    page.layOut({width, 300});
    return page.getSize().height;
}

TEST(HtmlPage, BreaksTextIntoLines)
{
    float line = heightOf("word");
    struct Case {
        const char* html;
        int lines;
    };
    const Case cases[] = {
        {"one<br>two", 2},
        {"one</br></br>three", 3},
        {"words that are much too long for one single line of this narrow page", 2},
        {"当您使用本应用时我们会收集孩子的昵称出生年份和学习记录用于生成学习计划", 2}, // 35 characters of 16
        {"学習の記録は、学習計画を作るためにだけ使います。学習の記録は、学習計画", 2},
        {"ひらがなだけのながいぶんもとちゅうでつぎのぎょうにつづきます", 2},
        {"one<script>document.write('<br>two')</script><style>p {}</style>", 1},
    };
    for (const Case& each : cases) EXPECT_EQ(heightOf(each.html), line * float(each.lines)) << each.html;
    EXPECT_GT(heightOf("<h1>word</h1>"), 2 * line);
    EXPECT_EQ(heightOf("<table><tr><td>a<td>b</table>"), heightOf("<table><tr><td>a</table>"));
}

static std::string repeat(const std::string& text, int times)
{
    std::string all;
    for (; times > 0; --times) all += text;
    return all;
}

TEST(HtmlPage, NoPageTakesMoreThanAMoment)
{
    float line = heightOf("word");
    std::string rules = repeat("p { color: red }", 20000), blocks = repeat("@media screen {", 20000);
    for (const std::string& html : {
             repeat("<div>", 100000) + "word",
             repeat("<B title='a>b'>", 100000) + "word",
             repeat("<table cellspacing=0 cellpadding=0><tr><td>", 30) + "word",
             std::string("<table cellspacing=0 cellpadding=0><tr><td colspan=2147483647>word</table>"),
             std::string("<li style='display: table-cell' colspan=2147483647>word"),
             "<style>" + rules + "</style>" + repeat("<span></span>", 1000) + "word",
             "word<style>" + blocks,
             "word<svg>" + repeat("<g>", 100000) + "</svg>",
             "word<svg>" + repeat("<a>", 100000) + "</svg>",
             "word<math>" + repeat("<tr>", 100000),
             repeat("<!-- </div> --><div>", 5000) + "word",
             "<table><tr>" + repeat("<td>", 19000) + repeat("<tr>", 19000) + "<td>word", // each row has them all
             "<style>i { display: table-cell } b { display: table-row }</style><b>" + repeat("<i></i>", 9000) + "</b>" +
                 repeat("<b></b>", 9000) + "word",
             "<p>" + repeat("word ", 1000000),
             "word" + repeat(" ", 2000000),
             repeat("<div style='display: table-row'>", 30) + "word", // others are put around each
             "<style>b { display: inline-table }</style>" + repeat("<b><i>", 30) + "word",
             "<style>x * * * * * * * * * * * p { color: red }</style>" + repeat("<div>", 90) + "<p>word",
             repeat("<div style='display: flex'>", 90) + "word",
             "word" + repeat("<div style='display: table; position: absolute'>", 90),
             "word<pre>" + repeat("<span style='float: left; max-width: 50%'>", 90),
             "<p>word</p>" + repeat("<i style='float: left; width: 9px; height: 9px'></i>", 14000),
             "<pre>" + repeat("<img style='float: left'>x ", 9000) + "word",
             repeat("<div style='display: table-cell'></div>x", 50000) + "word",
             "<b>" + repeat("x<div></div>", 30000) + "word",
             "<ol>" + repeat("<li>word", 60000),
             "<b>" + repeat("word<br><i style='float: left'>word</i>", 40),
             std::string("<style>html { display: none }</style>word"),
             std::string("<style>html { display: table-row }</style>word"),
         })
        EXPECT_GE(heightOf(html), line) << html.substr(0, 50);
}

TEST(HtmlPage, LongPagesKeepTheirShape)
{
    std::string page = "<ul>" + repeat("<li>word<a name=x>", 500) + "</ul><dl>" + repeat("<dt>word<dd>word", 500) +
                       "</dl>" + repeat("<br>", 11000) + repeat("<div><b>word</b></div>", 500) +
                       repeat("<script>'<div>'</script><svg/><svg><path d='M0'/></svg>", 500);
    EXPECT_EQ(heightOf(page + "<div style='height: 500px'></div>") - heightOf(page), 500);
}

TEST(HtmlPage, TablesWithinTablesKeepTheirCells)
{
    std::string table = "<table><tr><td>", next = "<td>";
    EXPECT_EQ(heightOf(repeat(table, 5) + "a" + next + "b"), heightOf(repeat(table, 5) + "a"));
    table = "<div style='display: table'><div style='display: table-cell'>";
    next = "</div><div style='display: table-cell'>";
    EXPECT_EQ(heightOf(repeat(table, 5) + "a" + next + "b"), heightOf(repeat(table, 5) + "a"));
}

TEST(HtmlPage, FindsLinksAndAnchors)
{
    HtmlPage page("<body style='margin: 0'><p style='margin: 0; height: 100px'>text</p>"
                  "<style>a:hover { color: red }</style>"
                  "<div><a name='x' href='there.html'><font size=7>link</font></a></div>",
                  "");
    page.layOut({400, 300});
    float height = page.getSize().height;
    EXPECT_EQ(page.findLink({10, 110}), "there.html");
    EXPECT_EQ(page.findLink({10, 10}), "");
    EXPECT_EQ(page.findLink({300, 110}), "");
    EXPECT_EQ(page.findLink({10, 5000}), "");
    EXPECT_EQ(page.findAnchor("x"), 100);
    EXPECT_FALSE(page.findAnchor("y"));
    EXPECT_FALSE(page.findAnchor("y\"], [name=\"x"));
    page.layOut({400, 300});
    EXPECT_EQ(page.getSize().height, height); // no finger hovers
}

class HtmlPageLook : public Canvas
{
};

TEST_F(HtmlPageLook, DrawsColoursPicturesAndTextInPlace)
{
    Image* picture = Image::create(8, 8);
    for (int i = 0; i < 64; ++i) picture->getPixels()[4 * i + 1] = picture->getPixels()[4 * i + 3] = 255;
    TextureCache::getInstance()->add(picture, "green.png");

    struct Sheet : Node {
        Sheet()
            : page("<body style='margin: 0; font-size: 12px'><div style='background: red; height: 10px'></div>"
                   "<img src='green.png' style='display: block'><div style='color: blue'>████</div>",
                   "")
        {
            page.layOut({64, 48});
        }
        void draw(Renderer& renderer, const Affine& toWorld) override
        {
            page.draw(renderer, toWorld * Affine::translation(0, 48), 0, 48);
        }
        HtmlPage page;
    };
    auto* sheet = new Sheet;
    sheet->autorelease();
    show(sheet);
    EXPECT_EQ(at(60, 47 - 5), Color::red);
    EXPECT_EQ(at(4, 47 - 14), Color::green);
    EXPECT_EQ(at(12, 47 - 14), Color::black);
    EXPECT_EQ(at(10, 47 - 27), Color::blue);
}

} // namespace engine
