#include "engine/drawing/label.h"

#include "engine/base/utf8.h"
#include "engine/drawing/font_library.h"
#include "engine/drawing/glyph_atlas.h"
#include "engine/drawing/text_shaper.h"
#include "engine/services/files.h"
#include "tests/engine/drawing/canvas.h"

namespace engine
{

static const std::string kFont = "fonts/OpenSans-Bold.ttf";

TEST(Label, TellsFontFilesFromSystemFonts)
{
    // An extension alone does not make a font file: fonts/Helvetica.ttf still counts as the system
    // font, while other names with .ttf, .otf or .ttc do not, in capitals or small letters.
    for (auto name : {"", "Helvetica", "Helvetica Bold", "Arial", "fonts/Helvetica", "fonts/Helvetica.ttf"})
        EXPECT_TRUE(Label::isSystemFontName(name)) << name;
    for (auto name : {"a.ttf", "fonts/b.OTF", "c.ttc"}) EXPECT_FALSE(Label::isSystemFontName(name)) << name;
}

TEST(Label, UnusableFontFileIsRefused)
{
    // On Linux this is the running program: a file that exists and can be read, but is no font.
    std::string noFont = "/proc/self/exe";
    EXPECT_EQ(Label::createWithFile("a", "fonts/missing.ttf", 20), nullptr);
    EXPECT_EQ(Label::createWithFile("a", noFont, 20), nullptr);

    Label* label = Label::createWithFile("a", kFont, 20);
    Size size = label->getContentSize();
    // A refused font must leave the label as it was, so configuration and size are compared with
    // those from before.
    EXPECT_FALSE(label->setFontConfig({noFont, 40}));
    EXPECT_EQ(label->getFontConfig(), (FontConfig{kFont, 20}));
    EXPECT_EQ(label->getContentSize(), size);
}

TEST(Label, EveryScriptHasLetters)
{
    const char* texts[] = {"Añb 1×2÷3", "한글 ₩", "汉字漢字，。", "ひらがなカタカナ", "สวัสดีที่นี่", "≤≥≠−→½□●★·…",
                           // what children are called
                           "Зоя Σοφία Nguyễn", "محمد ٢", "שרה", "आरव", "অনিক", "தமிழ்", "తెలుగు", "ಕನ್ನಡ", "മലയാളം",
                           "ગુજરાતી", "ਪੰਜਾਬੀ", "ଓଡ଼ିଆ", "සිංහල", "မြန်မာ", "ខ្មែរ", "ລາວ", "გიორგი", "Արամ", "ሰላም",
                           "🦄❤️"};
    // Glyph 0 is what a font shows for a character it lacks. The empty name and a named system
    // font both have to find a substitute for each script.
    for (std::string name : {"", "Helvetica Bold"})
        for (auto text : texts)
            for (auto& glyph : shapeText(text, *FontLibrary::getInstance()->findSystem(name)))
                EXPECT_NE(glyph.glyph, 0) << text << " in " << name;
    // A font file must fall back to other fonts as well, since one Latin font does not hold all of
    // these scripts.
    for (auto text : texts)
        for (auto& glyph : shapeText(text, *FontLibrary::getInstance()->findFile(kFont)))
            EXPECT_NE(glyph.glyph, 0) << text << " in " << kFont;
}

TEST(Label, OtherScriptsAreSearchedForAgainInNewPaths)
{
    Files* files = Files::getInstance();
    std::vector<std::string> paths = files->getOriginalSearchPaths();
    // No Arabic font is found under this path. That failure must not be remembered once the old
    // paths are back.
    files->setSearchPaths({"speech"});
    EXPECT_EQ(FontLibrary::getInstance()->findByScript(U'م'), nullptr);
    files->setSearchPaths(paths);
    EXPECT_NE(FontLibrary::getInstance()->findByScript(U'م'), nullptr);
}

TEST(Label, ChineseCharactersTakeTheFormsOfTheLanguage)
{
    auto glyphIn = [](const std::string& language) {
        // The language is a static setting and has to be set before shaping. Both calls shape the
        // same code point, so only the language can change the glyph.
        Label::setLanguage(language);
        return shapeText("直", *FontLibrary::getInstance()->findSystem(""))[0].glyph;
    };
    auto japanese = glyphIn("ja");
    EXPECT_NE(japanese, glyphIn("zh-Hans"));
}

// The letters of a text as they stand, line by line from left to right.
static std::string readFromLeft(const std::string& text, float maxLineWidth = 0)
{
    Label* label = Label::createWithFile({kFont, 20}, text, Align::left, maxLineWidth);
    std::u16string letters = toUtf16(text);
    std::map<std::pair<float, float>, char16_t> places;
    for (int i = 0; i < int(letters.size()); ++i)
        if (Node* letter = label->getLetter(i)) {
            // Letters on one line may differ in height, so y is rounded down to a line number. It
            // is negated in the key because y grows upwards and the map has to begin with the top
            // line; within a line x decides. Blanks have no letter node and drop out.
            float line = std::floor(letter->getPositionY() / label->getLineHeight());
            places[{-line, letter->getPositionX()}] = letters[size_t(i)];
        }
    std::u16string read;
    for (auto& [place, letter] : places) read += letter;
    return toUtf8(read);
}

TEST(Label, NamesAreWrittenFromTheRight)
{
    EXPECT_EQ(readFromLeft("אבג"), "גבא");
    // A text that begins with Hebrew runs from the right, yet its number keeps its digits in order
    // and ends up at the far left.
    EXPECT_EQ(readFromLeft("אב גד 12"), "12דגבא");
    // Beginning with Latin, the line runs from the left and only the Hebrew words within it are
    // reversed.
    EXPECT_EQ(readFromLeft("Zoé אב von גד"), "Zoéבאvonדג");
    // A width of 60 breaks the text in two. Each line is reversed by itself, so the first word
    // stays on top.
    EXPECT_EQ(readFromLeft("אבג דהו", 60), "גבאוהד");

    // The same letter three times takes its initial, middle and final form, so neighbours must
    // differ.
    auto arabic = shapeText("ممم", *FontLibrary::getInstance()->findSystem(""));
    ASSERT_EQ(arabic.size(), 3u);
    EXPECT_NE(arabic[0].glyph, arabic[1].glyph) << "letters are joined";
    EXPECT_NE(arabic[1].glyph, arabic[2].glyph);
}

TEST(Label, SizeFollowsEveryChangeAtOnce)
{
    Label* label = Label::createWithFile("one two", kFont, 20);
    Size one = label->getContentSize();
    // The font's own metrics: 2189 above and 600 below the baseline of 2048.
    EXPECT_NEAR(one.height, 20 * 2789 / 2048.f, 0.01f);
    label->setFontSize(40);
    EXPECT_NEAR(label->getContentSize().width, 2 * one.width, 0.01f);
    EXPECT_NEAR(label->getContentSize().height, 2 * one.height, 0.01f);
    label->setString("one\ntwo");
    // Twice the font size and two lines make four times the first height.
    EXPECT_NEAR(label->getContentSize().height, 4 * one.height, 0.01f);
    label->setLineHeight(50);
    label->setLineSpacing(-8);
    // Two lines of 50 and one gap of -8 between them: 100 - 8 = 92.
    EXPECT_FLOAT_EQ(label->getContentSize().height, 92);
    label->setDimensions({300, 200});
    EXPECT_EQ(label->getContentSize(), Size(300, 200));
    // An empty text has no size, even though the box of 300 x 200 is still set.
    label->setString("");
    EXPECT_EQ(label->getContentSize(), Size());
}

TEST(Label, SystemTextHasNeitherLineHeightNorLetters)
{
    Label* label = Label::createWithSystemFont("ab", "Helvetica", 20);
    Size size = label->getContentSize();
    label->setLineHeight(100);
    EXPECT_EQ(label->getContentSize(), size);
    EXPECT_EQ(label->getLetter(0), nullptr);
}

TEST(Label, AlignsInItsBox)
{
    Label* label = Label::createWithFile("II", kFont, 20, {100, 100});
    Size text = label->getTextSize();
    // Taken at the default alignment, left and top, which the moves below are measured from.
    Vec2 corner = label->getLetter(0)->getPosition();
    struct {
        Align align;
        VerticalAlign vertical;
        // Free width moves the letter right. Free height moves it down, which is negative as y
        // grows upwards. The last case returns to the start, so moves must not add up.
        Vec2 moved;
    } cases[] = {
        {Align::center, VerticalAlign::center, {(100 - text.width) / 2, (text.height - 100) / 2}},
        {Align::right, VerticalAlign::bottom, {100 - text.width, text.height - 100}},
        {Align::left, VerticalAlign::top, {0, 0}},
    };
    for (auto& c : cases) {
        label->setAlignment(c.align, c.vertical);
        Vec2 now = label->getLetter(0)->getPosition();
        EXPECT_NEAR(now.x - corner.x, c.moved.x, 0.01f);
        EXPECT_NEAR(now.y - corner.y, c.moved.y, 0.01f);
    }
}

TEST(Label, LettersAreCountedInUtf16)
{
    Label* label = Label::createWithFile("𝄞 I가", kFont, 20);
    EXPECT_EQ(label->getLetter(1), nullptr); // the second half
    EXPECT_EQ(label->getLetter(2), nullptr); // a blank
    ASSERT_TRUE(label->getLetter(3));
    ASSERT_TRUE(label->getLetter(4));
    EXPECT_EQ(label->getLetter(5), nullptr);
    Node* letter = label->getLetter(3);
    EXPECT_GT(letter->getContentSize().height, 3 * letter->getContentSize().width);
    EXPECT_LT(letter->getPositionX(), label->getLetter(4)->getPositionX());
}

// Lowers its font size until the text fits its box.
class FittingLabel : public Label
{
protected:
    // Goes down one size at a time from the one that was set, and stops at 1 or below even if the
    // text is still too tall.
    void fit() override
    {
        while (getTextSize().height > getDimensions().height && getFontSize() > 1) setFontSize(getFontSize() - 1);
    }
};

TEST(Label, SubclassesFitText)
{
    auto* label = make<FittingLabel>();
    label->setFontConfig({kFont, 60});
    label->setDimensions({200, 80});
    label->setString("three little words");
    EXPECT_EQ(label->getContentSize(), Size(200, 80));
    float size = label->getFontSize();
    EXPECT_LE(label->getTextSize().height, 80);
    label->setFontSize(size + 1);
    // The comma throws the content size away, but asks for it first, so that the text is laid out
    // and fit() has brought size + 1 down again before the font size is read.
    EXPECT_EQ((label->getContentSize(), label->getFontSize()), size);
}

class DrawnLabel : public Canvas
{
protected:
    // A capital I is a plain upright bar.
    static Label* bar()
    {
        Label* label = Label::createWithFile("I", kFont, 40);
        label->setPosition(32, 24);
        return label;
    }
};

TEST_F(DrawnLabel, MixesTextColorTintAndOpacity)
{
    Label* label = bar();
    label->setTextColor({200, 100, 50});
    label->setColor({255, 0, 255});
    label->setOpacity(128);
    show(label);
    Color color = at(32, 24);
    // Text colour, tint and opacity multiply: red is 200 * 255 / 255 * 128 / 255 = 100, green is
    // wiped out by the tint, and blue is 50 * 128 / 255 = 25.
    EXPECT_NEAR(color.r, 100, 1);
    EXPECT_EQ(color.g, 0);
    EXPECT_NEAR(color.b, 25, 1);
}

TEST_F(DrawnLabel, EmojiKeepTheirColors)
{
    Label* label = bar();
    label->setString("❤️");
    label->setTextColor(Color::blue);
    label->setOpacity(128);
    show(label);
    Color heart = at(32, 24);
    // Half opacity dims the heart's own red, while the blue text colour must not reach it.
    EXPECT_NEAR(heart.r, 120, 10);
    EXPECT_LT(heart.b, 40);
}

TEST_F(DrawnLabel, LetterColorOutlivesLayout)
{
    Ref<Label> label = bar();
    label->setString("{I}");
    // The colour belongs to index 0, not to the brace: once the text is "I", that letter is red
    // and stays so through the new alignment and size.
    label->getLetter(0)->setColor(Color::red);
    label->setString("I");
    label->setAlignment(Align::center);
    label->setFontSize(30);
    show(label);
    EXPECT_EQ(at(32, 24), Color::red);
    label->getLetter(0)->setOpacity(0);
    show(label);
    EXPECT_EQ(at(32, 24), Color::black);
}

TEST_F(DrawnLabel, StaysSharpWhenEnlarged)
{
    Label* label = bar();
    label->setFontSize(4);
    label->setScale(10);
    show(label);
    // Size 4 at scale 10 covers as much as size 40. Drawn at its final size the bar has at most
    // one soft pixel on either side, whereas a stretched small glyph would blur over more.
    int soft = 0, white = 0;
    for (int x = 0; x < 64; ++x) {
        int value = at(x, 24).r;
        soft += value > 0 && value < 255;
        white += value == 255;
    }
    EXPECT_GE(white, 4);
    EXPECT_LE(soft, 2);
}

TEST_F(DrawnLabel, OutlineFattensEvenlyWhenTransparent)
{
    Label* label = bar();
    label->setOutline(Color::white, 4);
    label->setOpacity(100);
    show(label);
    // Column 32 lies in the letter and 26 only in its outline. Both must be equally bright; two
    // layers blended one over the other would give about 161 in the middle.
    EXPECT_NEAR(at(32, 24).r, 100, 1);
    EXPECT_NEAR(at(26, 24).r, 100, 1);
}

TEST_F(DrawnLabel, SlidesEvenly)
{
    constexpr float kStep = 0.3f;
    auto* scene = Scene::create();
    Label* label = bar();
    scene->addChild(label);
    Director::getInstance()->runScene(scene);
    // Finds the bar's middle to a fraction of a pixel, as the mean column weighted by brightness:
    // equal light in columns 31 and 32 gives 31.5.
    auto findMiddle = [&] {
        Ref<Image> image = renderer().capture();
        float sum = 0, weighed = 0;
        for (int x = 0; x < 64; ++x) {
            float light = image->getPixels()[4 * (24 * 64 + x)];
            sum += light;
            weighed += light * float(x);
        }
        return weighed / sum;
    };
    float last = 0;
    for (int frame = 0; frame < 20; ++frame) {
        Director::getInstance()->runFrame(1 / 60.f);
        float middle = findMiddle();
        if (frame > 1) { // it stood still before
            // A bar that snapped to whole pixels would move by 0 or 1, never by 0.3.
            EXPECT_NEAR(middle - last, kStep, 0.05f) << frame;
        }
        last = middle;
        label->setPositionX(label->getPositionX() + kStep);
    }
}

TEST_F(DrawnLabel, ManyLabelsAreOneDrawCall)
{
    GlyphAtlas::getInstance()->tidy(0); // those of other tests may fill a page
    Node* page = Node::create();
    // Three scripts in two sizes make six labels. A single draw call is possible only if all their
    // glyphs share one texture.
    for (auto text : {"one", "두", "三"})
        for (float size : {10.f, 20.f}) page->addChild(Label::createWithSystemFont(text, "", size));
    show(page);
    EXPECT_EQ(renderer().getStatistics().drawCalls, 1);
}

TEST_F(DrawnLabel, PageWithMoreGlyphsThanFitTheTexturesIsWhole)
{
    Ref<Node> page = Node::create();
    Label* small = bar();
    page->addChild(small);
    // Each label has a size of its own, so no glyph can be reused: 30 sizes of 5 characters are
    // 150 glyphs, each some 500 pixels high.
    for (int i = 0; i < 30; ++i) {
        Label* large = Label::createWithSystemFont("값을세어봐", "", float(500 + i));
        large->setPosition(0, 1000); // just off the screen
        page->addChild(large);
    }
    // Repeated, because glyphs making room for others in one frame may be needed again in the
    // next.
    for (int frame = 0; frame < 3; ++frame) {
        show(page);
        EXPECT_EQ(at(32, 24), Color::white) << frame;
    }
}

} // namespace engine
