/*
 * Draws a string into a box, either as one label or, where it has brackets, as runs of text with
 * blank pictures between them. setText() and setTextMultiline() first adapt the font size to the
 * language and measure a plain label for getLabelHeight(), then choose the way to draw. A line
 * with blanks is built from x = 0 at its font size and only then fitted into its rectangle.
 */
#include "practice/subviews/practice_subview_text.h"

#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

// Has the size of the text around it.
struct LineWithBlank : PracticeSubview {
    float getMostScale() const override { return 1; }
};

static Color getColorOf(const std::string& text)
{
    return PracticeSubview::check_it_is_wording(text) ? PracticeSubview::kInk : PracticeSubview::kBlue;
}

PracticeSubviewText* PracticeSubviewText::create(Size box)
{
    auto* text = make<PracticeSubviewText>();
    text->setContentSize(box);
    return text;
}

bool PracticeSubviewText::isSentenceKey(const std::string& text)
{
    return std::ranges::any_of(std::array{"(QUE)", "(DES)", "(OPT)", "(P_OPT)"},
                               [&](const char* tag) { return text.find(tag) != text.npos; });
}

std::string PracticeSubviewText::removeSpaces(const std::string& text)
{
    return isSentenceKey(text) ? VeskUtil::removeSpaces(text) : text;
}

// Wide letters are made smaller, except on a phone: it has the width for them, and is small enough as it is.
float PracticeSubviewText::getLanguageFactor()
{
    const auto* language = LanguageManager::getInstance();
    auto [width, height] = Director::getInstance()->getWinSize();
    // A 2048 x 1536 screen is narrower than 1.9 * 1536 = 2918, so the factor is 0.8; at 2400 x
    // 1080 the bound is 2052 and the letters keep their size.
    return (language->isKo() || language->isZh() || language->isJa()) && width < 1.9f * height ? 0.8f : 1;
}

float PracticeSubviewText::fitToLanguage(const std::string& text, float fontSize)
{
    return check_if_numeric_expression_only(text) ? fontSize : getLanguageFactor() * fontSize;
}

void PracticeSubviewText::setText(const std::string& text, float fontSize)
{
    fontSize = fitToLanguage(text, fontSize);
    Label* label = createText(text, fontSize, getContentSize(), getColorOf(text));
    labelHeight_ = label->getBoundingBox().size.height;
    // Only a text without "(" puts the label on show; otherwise it has served for the height
    // alone.
    auto blanks = std::ranges::count(text, '(');
    if (blanks > 1)
        setMultipleTextWithBlank(text, fontSize);
    else if (blanks == 1)
        setTextWithBlank(text, fontSize, {{}, getContentSize()});
    else
        place(this, label, getMiddle(this));
}

void PracticeSubviewText::setTextMultiline(const std::string& text, float fontSize)
{
    fontSize = fitToLanguage(text, fontSize);
    Label* label = VeskLabel::createLabelMultiline(text, fontSize, {getContentSize().width, 0},
                                                   VeskFontManager::getInstance()->getVeskSchoolFontV2Name(), kInk);
    labelHeight_ = label->getContentSize().height;
    // With a blank the text becomes a single line, its line breaks dropped, while labelHeight_
    // keeps the height of the wrapped label.
    if (text.find('(') != text.npos) return setTextWithBlank(text, fontSize, {{}, getContentSize()});
    finish(place(this, label, getMiddle(this)));
}

void PracticeSubviewText::setTextWithBlank(const std::string& text, float fontSize, const Rect& box)
{
    auto* line = make<LineWithBlank>();
    float x = 0;
    for (size_t from = 0; from < text.size();) {
        // With no "(" left, both are npos and the run goes to the end of the text. A "(" that is
        // never closed ends the line: what follows it is not drawn.
        size_t open = text.find('(', from), close = text.find(')', open);
        std::string run = text.substr(from, open - from);
        std::erase(run, '\n');
        while (run.ends_with(' ')) run.pop_back(); // the gap stands for it
        if (!run.empty()) {
            // The colour comes from the whole text, so all runs of a line match.
            Label* label = place(line, createText(run, fontSize, {}, getColorOf(text)), {x, 0}, anchor::left);
            x += label->getContentSize().width + 0.3f * fontSize;
        }
        if (close == text.npos) break;

        // What stands in the brackets is not drawn, only its spaces count: "( )" is 0.7 + 0.3 = 1
        // font size wide, and three spaces make it 1.6.
        auto spaces = float(std::ranges::count(text.substr(open, close - open), ' '));
        auto* blank = NineSlice::createCentered(getArt("practice_image_blank.png"));
        blank->setContentSize({fontSize * (0.7f + 0.3f * spaces), fontSize});
        blank->setName("blank");
        x += place(line, blank, {x, 0}, anchor::left)->getContentSize().width;
        from = close + 1;
    }
    addChild(line);
    line->fitInto(box);
}

void PracticeSubviewText::setMultipleTextWithBlank(const std::string& text, float fontSize)
{
    auto parts = VeskUtil::splitWithMultipleDelim(text, ",");
    constexpr float kGap = 140;
    Size cell = getContentSize() / 2;
    // One or two parts make a single row in the middle: in a box 400 high the cells are 200 high
    // and start at 100.
    float firstY = parts.size() < 3 ? cell.height / 2 : 0;
    for (size_t i = 0; i < parts.size(); ++i)
        setTextWithBlank(VeskUtil::trim(parts[i]), fitToLanguage(text, fontSize),
                         {{cell.width * float(i % 2) + kGap / 2, firstY + cell.height * float(i / 2)},
                          {cell.width - kGap, cell.height}});
}
