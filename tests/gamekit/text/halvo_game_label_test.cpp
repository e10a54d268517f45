#include "gamekit/text/halvo_game_label.h"

#include "engine/base/utf8.h"
#include "tests/ui/screen.h"

using HalvoGameCommon::HalvoGameLabel;

static constexpr char kBold[] = "fonts/OpenSans-Bold.ttf";
static const std::string kLong = "Please ask a grown-up to enter your date of birth";

class HalvoGameLabelTest : public Screen
{
protected:
    // Gives access to the lines.
    struct Lines : HalvoGameLabel {
        std::vector<std::string> get() const
        {
            std::vector<std::string> lines;
            for (auto& glyph : getGlyphs()) {
                lines.resize(size_t(glyph.line) + 1);
                lines.back() += toUtf8(glyph.code);
            }
            for (auto& line : lines) line.erase(line.find_last_not_of(' ') + 1);
            return lines;
        }
    };
};

TEST_F(HalvoGameLabelTest, FitsItsBoxWhateverTheText)
{
    for (std::string font : {kBold, "Helvetica", "fonts/missing.ttf"})
        for (bool wraps : {false, true})
            for (Size box : {Size(400, 100), Size(150, 400), Size(900, 50)}) {
                auto* label = HalvoGameLabel::create("OK", 60, font, Color::black, box,
                                                     {Align::center, VerticalAlign::center, wraps, false, 0.8f});
                float size = 0;
                for (const std::string& text : {std::string("OK"), kLong, std::string("OK")}) {
                    label->setString(text);
                    EXPECT_LE(label->getTextSize().width, box.width + 0.1f);
                    EXPECT_LE(label->getTextSize().height, box.height + 0.1f);
                    EXPECT_EQ(label->getContentSize(), box);
                    EXPECT_EQ(label->getString(), text);
                    EXPECT_EQ(label->getTextColor(), Color::black);
                    if (text == "OK" && size > 0) {
                        EXPECT_EQ(label->getFontSize(), size);
                    }
                    if (text == "OK") size = label->getFontSize();
                }
            }
    EXPECT_EQ(HalvoGameLabel::create(kLong, 60, kBold, Color::black)->getFontSize(), 60);
}

TEST_F(HalvoGameLabelTest, CutsTheTailAtTheSmallestSize)
{
    auto* label = HalvoGameLabel::create(kLong, 60, kBold, Color::black, {400, 100},
                                         {Align::left, VerticalAlign::center, false, true, 0.6f});
    EXPECT_LE(label->getTextSize().width, 400);
    EXPECT_GT(label->getTextSize().width, 360);
    EXPECT_FLOAT_EQ(label->getFontSize(), 25.2f);
    EXPECT_TRUE(label->getString().ends_with("..."));
    label->setDimensions({2000, 100});
    EXPECT_EQ(label->getTextSize().width > 0 ? label->getString() : "", kLong);
}

TEST_F(HalvoGameLabelTest, BreaksKoreanOnlyAtSpaces)
{
    struct {
        const char* text;
        std::vector<std::string> lines;
    } cases[] = {
        {"사과를 주었어요", {"사과를", "주었어요"}},
        {"小熊有苹果，送给", {"小熊有苹", "果，送给"}},
        {"two words", {"two", "words"}},
    };
    for (auto& c : cases) {
        auto* label = make<Lines>();
        label->setFontConfig({"fonts2112/NotoSansKR-Bold.otf", 50});
        label->setDimensions({220, 0});
        label->setString(c.text);
        EXPECT_EQ(label->get(), c.lines);
    }
}

TEST_F(HalvoGameLabelTest, LooksUpKeys)
{
    auto* label = HalvoGameLabel::create("no such key", 60, kBold, Color::black);
    EXPECT_EQ(label->getString(), "no such key");
    label->setString("alert_internet_connection_title");
    EXPECT_NE(label->getString(), "alert_internet_connection_title");
}
