#include "ui/text/vesk_label_v2.h"

#include "engine/base/utf8.h"
#include "tests/ui/screen.h"
#include "ui/text/fitted_text.h"

class VeskLabelV2Test : public Screen
{
protected:
    struct Word {
        std::string text;
        Rect place; // from the middle of its line up
    };

    VeskLabelV2Test()
    {
        property.fontName = "fonts/OpenSans-Bold.ttf";
        property.fontSize = 40;
        property.textColor = Color::black;
    }

    std::vector<Word> draw(const std::string& text)
    {
        label = VeskLabelV2::create();
        label->drawWithProperty(text, property);
        return getWords();
    }
    std::vector<Word> getWords()
    {
        std::vector<Word> words;
        for (Node* child : label->getChildren())
            if (auto* word = dynamic_cast<Label*>(child))
                words.push_back({word->getString(), {word->getPosition(), word->getContentSize() * word->getScale()}});
        return words;
    }

    VeskLabelV2::Property property;
    VeskLabelV2* label = nullptr;
};

TEST_F(VeskLabelV2Test, SpacesFollowTheText)
{
    auto gaps = [this](const std::string& text) {
        std::string gaps;
        auto words = draw(text);
        for (size_t i = 0; i + 1 < words.size(); ++i)
            gaps += words[i].text + (words[i + 1].place.minX() - words[i].place.maxX() > 5 ? "_" : "|");
        return gaps + words.back().text;
    };
    EXPECT_EQ(gaps("Tap {here now} and  go"), "Tap_here now_and_go");
    EXPECT_EQ(gaps("Tap {here}."), "Tap_here|.");
    EXPECT_EQ(gaps("one { two"), "one_{_two");
    EXPECT_EQ(gaps("to אב גד 2 go"), "to_אב\u00A0גד\u00A02_go"); // the label puts them in their order
}

TEST_F(VeskLabelV2Test, LinesStayInTheirBoxAndBreakWhereTheyMay)
{
    struct {
        const char *language, *text, *neverFirst;
    } cases[] = {
        {"en", "By going on you agree to the {Terms of Service}, and to the {Privacy Policy}.", ",."},
        {"zh-Hans", "小熊有120个苹果，送给{朋友}50个。点击继续，同意{服务条款}。DavaDade!", "，。0!"},
        {"ja", "くまさんはりんごを12個もっています。{利用規約}、", "。、2"},
        {"ko", "곰이 사과 12개를 가지고 있어요. {친구}에게 5개를 주었어요.", "."},
    };
    property.fontName = "fonts2112/NotoSansKR-Bold.otf";
    for (auto& c : cases) {
        setLanguage(c.language);
        for (property.size.width = 100; property.size.width < 1500; property.size.width += 37) {
            std::string inOrder;
            float lastY = 0;
            for (auto& [text, place] : draw(c.text)) {
                EXPECT_LE(place.maxX(), property.size.width + 0.1f) << text;
                bool startsLine = inOrder.empty() || place.minY() < lastY - 10;
                if (startsLine && property.size.width > 400) {
                    EXPECT_EQ(std::u32string(toUtf32(c.neverFirst)).find(toUtf32(text)[0]), std::u32string::npos)
                        << text << " at " << property.size.width;
                }
                lastY = place.minY();
                inOrder += text;
            }
            std::string all = c.text;
            std::erase_if(all, [](char letter) { return letter == '{' || letter == '}' || letter == ' '; });
            std::erase(inOrder, ' ');
            EXPECT_EQ(inOrder, all);
        }
    }
}

TEST_F(VeskLabelV2Test, JapanesePhrasesStayWhole)
{
    setLanguage("ja");
    property.size.width = 1000;
    std::string phrases;
    for (auto& word : draw("お子さまの学習記録をサーバーに保存し、12個まで残します。もう一度"))
        phrases += word.text + "|";
    EXPECT_EQ(phrases, "お子さまの|学習記録を|サーバーに|保存し、|12個まで|残します。|もう一度|");
}

TEST_F(VeskLabelV2Test, ALineOfInvisibleCharactersIsALine)
{
    draw("\u200B");
    EXPECT_FLOAT_EQ(label->getContentSize().height, property.lineSpacing * property.fontSize);
}

TEST_F(VeskLabelV2Test, AlignsEachLine)
{
    property.size = {500, 0};
    for (int alignment : {0, 1, 2}) {
        property.alignment = alignment;
        auto words = draw("wwwwwwww\ni");
        Rect wide = words[0].place, slim = words[1].place;
        float room = wide.size.width - slim.size.width;
        EXPECT_FLOAT_EQ(slim.minX(), room * float(alignment) / 2);
        EXPECT_EQ(wide.minX(), 0);
    }
}

TEST_F(VeskLabelV2Test, LineHeights)
{
    property.lineSpacing = 1.5f;
    property.highlightFontSize = 60;
    auto words = draw("a\nb\n\nc");
    // A break counts with the marked text's size.
    EXPECT_FLOAT_EQ(words[0].place.minY() - words[1].place.minY(), 90);
    EXPECT_FLOAT_EQ(words[1].place.minY() - words[2].place.minY(), 180);
    EXPECT_FLOAT_EQ(label->getContentSize().height, 3 * 90 + 60);
}

TEST_F(VeskLabelV2Test, ShrinksAndGoesOnFittingNewText)
{
    draw("apples apples");
    float width = label->getContentSize().width;
    property.shrinkToFit = true;
    property.size = {width / 2, 0};
    draw("apples apples");
    EXPECT_FLOAT_EQ(label->getScale(), 0.5f);
    label->changeText("apples");
    EXPECT_NEAR(label->getContentSize().width * label->getScale(), width / 2, 10);
    label->changeText("a");
    EXPECT_EQ(label->getScale(), 1);
    label->changeText("");
    EXPECT_EQ(label->getContentSize(), Size());
}

TEST_F(VeskLabelV2Test, MarkedRunsCanBeTouched)
{
    property.alignment = 2;
    property.size = {600, 0};
    auto words = draw("Please read {the terms}\nand {the rest}");
    for (int run : {0, 1}) {
        Rect area = label->getHLArea(run), word = words[run == 0 ? 2 : 4].place;
        EXPECT_EQ(area.minX(), word.minX());
        EXPECT_EQ(area.size.width, word.size.width);
        EXPECT_FLOAT_EQ(area.midY(), word.minY());
    }
    for (int none : {-1, 2}) EXPECT_EQ(label->getHLArea(none), Rect());
}

TEST_F(VeskLabelV2Test, AFittedTextHasLettersOfOneSizeUnlessAWordIsFarTooLong)
{
    property.size.width = 400;
    property.alignment = 1;
    for (auto [text, isEven] : {std::pair{"Hier steht Geschwindigkeitsmessung.", true},
                                {"Hier steht Donaudampfschifffahrtsgesellschaftskapitaen.", false}}) {
        label = createFittedText(text, property);
        std::vector<Word> words = getWords();
        EXPECT_EQ(words.front().place.size.height == words.back().place.size.height, isEven) << text;
        EXPECT_EQ(label->getChildren().front()->getScale(), 1) << text;
    }
}
