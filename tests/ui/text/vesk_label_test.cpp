#include "ui/text/vesk_label.h"

#include "engine/base/utf8.h"
#include "tests/ui/screen.h"

static constexpr char kBold[] = "fonts/OpenSans-Bold.ttf";
static constexpr char kRound[] = "fonts/halvoroundednumber.ttf";

TEST(VeskLabel, WhichTextsTheDevicesFontDraws)
{
    struct {
        const char *font, *text;
        bool plain, fitted;
    } cases[] = {
        {kBold, "5", false, false},
        {kBold, "₩5", true, false},
        {"Helvetica Bold", "5", true, true},
        {"fonts/missing.ttf", "5", true, true},
    };
    for (auto& c : cases) {
        EXPECT_EQ(VeskLabel::createLabel(c.text, 40, {}, c.font, Color::red)->hasSystemFont(), c.plain) << c.text;
        EXPECT_EQ(VeskLabel::createLabelMultiline(c.text, 40, {}, c.font, Color::red)->hasSystemFont(), c.plain);
        EXPECT_EQ(VeskLabel::createLabelToFitWidth(c.text, 40, {900, 0}, c.font, Color::red)->hasSystemFont(),
                  c.fitted);
    }
    EXPECT_EQ(VeskLabel::createWithTTF("5", "fonts/missing.ttf", 40), nullptr);
}

TEST(VeskLabel, ShrinksIntoItsBoxAndNeverGrows)
{
    for (const char* font : {kBold, "Helvetica"})
        for (Size box : {Size(90, 0), Size(90, 300), Size(2000, 40), Size(2000, 2000)}) {
            Label* label = VeskLabel::createLabelToFitWidth("How many apples?", 60, box, font, Color::red);
            Size drawn = label->getContentSize() * label->getScale();
            EXPECT_LE(drawn.width, box.width);
            if (box.height > 0) {
                EXPECT_LE(drawn.height, box.height + 1);
            }
            EXPECT_LE(drawn.height, Label::createWithSystemFont("H", "", 60)->getContentSize().height + 3);
            EXPECT_GT(drawn.width, 60);
        }
}

TEST(VeskLabel, CutsTheTailBetweenCharacters)
{
    for (std::string text : {"Please ask a grown-up", "请家长帮忙输入出生年份", "𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷"})
        for (float width : {10.f, 130.f, 170.f, 260.f, 333.f}) {
            Label* label = VeskLabel::createLabelTrucateTail(text, 50, {width, 0}, kBold, Color::red);
            std::string shown = label->getString();
            ASSERT_TRUE(shown.ends_with("···")) << shown;
            EXPECT_TRUE(text.starts_with(shown.substr(0, shown.size() - std::string("···").size()))) << shown;
            EXPECT_EQ(toUtf8(toUtf32(shown)), shown);
            EXPECT_LE(label->getContentSize().width, std::max(width, 150.f)) << shown;
        }
    EXPECT_EQ(VeskLabel::createLabelTrucateTail("OK", 50, {200, 0}, kBold, Color::red)->getString(), "OK");
}

TEST(VeskLabel, FontsWithManners)
{
    const std::string dyslexic = "fonts/OpenDyslexic-Bold.otf";
    EXPECT_FLOAT_EQ(VeskLabel::createWithTTF("7", dyslexic, 50)->getFontSize(), 45);
    // Its no-break space has the width of any other.
    EXPECT_EQ(VeskLabel::createWithTTF("Quoi\u00A0?", dyslexic, 50)->getContentSize(),
              VeskLabel::createWithTTF("Quoi ?", dyslexic, 50)->getContentSize());

    // Round numerals are drawn lower, whoever moves them.
    VeskLabel* label = VeskLabel::createWithTTF("7", kRound, 50);
    label->setPosition(100, 100);
    label->setPositionX(120);
    label->setString("8");
    EXPECT_EQ(label->getPosition(), Vec2(120, 100));
    EXPECT_FLOAT_EQ(label->getNodeToParentTransform().ty + label->getContentSize().height / 2, 96);
}

TEST(VeskLabel, ColoursWhatStandsInBraces)
{
    VeskLabel* label = VeskLabel::createLabel("a{bc}d {e} {f", 50, {}, kBold, Color::black);
    label->set2Color(Color::black, Color::red, true);
    EXPECT_EQ(label->getString(), "abcd e {f");
    std::string colors;
    for (int i = 0; i < 9; ++i) {
        Node* letter = label->getLetter(i);
        colors += !letter ? ' ' : letter->getColor() == Color::red ? 'r' : 'b';
    }
    EXPECT_EQ(colors, "brrb r bb");
    EXPECT_EQ(label->getTouchArea(0),
              label->getLetter(1)->getBoundingBox().unite(label->getLetter(2)->getBoundingBox()));
    EXPECT_GT(label->getTouchArea(1).minX(), label->getTouchArea(0).maxX());
    for (int none : {-1, 2}) EXPECT_EQ(label->getTouchArea(none), Rect());
}
