#include "ui/text/vesk_label_v2.h"

#include <algorithm>

#include "engine/base/utf8.h"
#include "engine/drawing/reading_order.h"
#include "engine/drawing/text_layout.h"
#include "engine/drawing/text_shaper.h"
#include "engine/widgets/label_font.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"

VeskLabelV2* VeskLabelV2::create()
{
    return make<VeskLabelV2>();
}

void VeskLabelV2::drawWithProperty(const std::string& text, const Property& property)
{
    property_ = property;
    changeText(text);
}

void VeskLabelV2::drawSimple(const std::string& text, const std::string& fontName, Color color, Size boxSize,
                             float fontSize)
{
    Property property;
    property.fontName = fontName;
    property.textColor = color;
    property.size = boxSize;
    property.fontSize = fontSize;
    drawWithProperty(text, property);
}

void VeskLabelV2::changeText(const std::string& text)
{
    text_ = text;
    trace();
}

void VeskLabelV2::setTextColor(Color color)
{
    for (Label* label : labels_) label->setTextColor(color);
}

Rect VeskLabelV2::getHLArea(int index) const
{
    return index >= 0 && index < int(highlightAreas_.size()) ? highlightAreas_[size_t(index)] : Rect();
}

float VeskLabelV2::getOffsetY(const std::string& fontName, float size)
{
    static constexpr std::pair<const char*, float> kOffsets[] = {
        {"OpenSans", 0.031666666f},  {"halvoroundednumber", -0.03f}, {"NanumBarunGothic", -0.036666665f},
        {"vesksans", -0.017857144f}, {"NotoSans", 0.045f},
    };
    for (auto& [font, offset] : kOffsets)
        if (fontName.find(font) != std::string::npos) return size * offset;
    return 0;
}

// --- Splitting

std::vector<std::string> VeskLabelV2::splitCharsUTF8(const std::string& text)
{
    std::vector<std::string> characters;
    for (char32_t character : toUtf32(text)) characters.push_back(toUtf8(character));
    return characters;
}

struct VeskLabelV2::Word {
    std::string text;
    bool marked = false, endsLine = false, spaceAfter = false;
    Label* label = nullptr;
    float width = 0;
    size_t line = 0;
};

// A Japanese phrase ends in hiragana, but for "o" and "go", which begin a polite word, and "once more".
static bool endsPhrase(char32_t before, char32_t after)
{
    auto isHiragana = [](char32_t c) { return c >= 0x3041 && c <= 0x309F; };
    if (before == U'お' || before == U'ご' || (before == U'う' && after == U'一')) return false;
    if (isHiragana(before)) return !isHiragana(after);
    return std::u32string_view(U"、。，！？：）」』】…・.,!?:)").find(before) != std::u32string_view::npos;
}

// Words, numbers, and what ends a sentence or clause with the character before it.
static bool belongTogether(char32_t before, char32_t after)
{
    constexpr char32_t kFirstChinese = 0x2E80;
    if (isBlank(before) || isBlank(after)) return false;
    if (after < kFirstChinese)
        return before < kFirstChinese || std::u32string_view(U".,!?:;)").find(after) != std::u32string_view::npos;
    return !canLineBreakBetween(U'一', after) || (LanguageManager::getInstance()->isJa() && !endsPhrase(before, after));
}

// Chinese and Japanese.
static std::vector<std::string> splitBetweenCharacters(const std::string& text)
{
    std::vector<std::string> pieces;
    char32_t before = U' ';
    for (char32_t character : toUtf32(text)) {
        if (!belongTogether(before, character)) pieces.emplace_back();
        pieces.back() += toUtf8(character);
        before = character;
    }
    return pieces;
}

// A name that is written from the right stays whole: one label puts its words in their order.
static std::string keepWordsFromRight(const std::string& text)
{
    std::u32string characters = toUtf32(text);
    std::vector<int8_t> levels = findReadingLevels(characters);
    if (levels.empty()) return text;
    constexpr char32_t kNoBreakSpace = 0xA0;
    for (size_t i = 0; i < characters.size(); ++i)
        if (characters[i] == U' ' && levels[i] > 0) characters[i] = kNoBreakSpace;
    return toUtf8(characters);
}

std::vector<VeskLabelV2::Word> VeskLabelV2::split() const
{
    const LanguageManager* language = LanguageManager::getInstance();
    bool byCharacter =
        !property_.noCharacterSplit && (language->isZh() || language->isJa()) && VeskUtil::hasUnicode(text_);

    std::vector<Word> words;
    auto add = [&](const std::string& part, bool marked) {
        // After a marked run the text tells whether there is a space.
        if (!marked && !byCharacter && part.starts_with(' ') && !words.empty()) words.back().spaceAfter = true;
        if (marked)
            words.push_back({part, true});
        else if (byCharacter && !wraps())
            words.push_back({part});
        else if (byCharacter)
            for (auto& piece : splitBetweenCharacters(part)) words.push_back({piece});
        else
            for (auto& word : VeskUtil::split(part, ' '))
                if (!word.empty()) words.push_back({word, false, false, true});
    };
    auto addLines = [&](const std::string& part, bool marked) {
        for (size_t from = 0; from < part.size();) {
            size_t end = std::min(part.find('\n', from), part.size());
            if (end > from) add(keepWordsFromRight(part.substr(from, end - from)), marked);
            if (end < part.size()) words.push_back({"", false, true});
            from = end + 1;
        }
    };

    size_t from = 0;
    for (;;) {
        size_t open = text_.find('{', from), close = text_.find('}', open);
        if (close == std::string::npos) break;
        addLines(text_.substr(from, open - from), false);
        addLines(text_.substr(open + 1, close - open - 1), true);
        from = close + 1;
    }
    addLines(text_.substr(from), false);
    return words;
}

bool VeskLabelV2::wraps() const
{
    return property_.size.width >= 2 && !property_.shrinkToFit;
}

// --- Layout

void VeskLabelV2::applyDefaults()
{
    Property& p = property_;
    if (p.fontName.find("OpenDyslexic") != std::string::npos && VeskUtil::hasUnicode(text_)) p.fontName = "Helvetica";
    if (p.fontName.empty()) p.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    if (p.highlightFontName.empty()) p.highlightFontName = p.fontName;
    if (p.highlightFontSize == 0) p.highlightFontSize = p.fontSize;
    if (p.highlightColor == Color::transparent) p.highlightColor = p.textColor;
}

void VeskLabelV2::createLabels(std::vector<Word>& words)
{
    for (Word& word : words) {
        if (word.endsLine) continue;
        const Property& p = property_;
        word.label = createLabel(word.text, word.marked ? p.highlightFontName : p.fontName,
                                 word.marked ? p.highlightFontSize : p.fontSize);
        word.label->setTextColor(word.marked ? p.highlightColor : p.textColor);
        word.label->setAnchorPoint({0, 0.5f});
        word.width = word.label->getContentSize().width;
        if (wraps() && word.width > p.size.width) {
            word.label->setScale(p.size.width / word.width);
            word.width = p.size.width;
        }
        labels_.push_back(word.label);
        addChild(word.label);
    }
}

// Of the word and those that must stand on its line.
float VeskLabelV2::measureRun(const std::vector<Word>& words, size_t first)
{
    float width = words[first].width;
    for (size_t i = first; i + 1 < words.size(); ++i) {
        const Word &word = words[i], &next = words[i + 1];
        if (word.spaceAfter || next.endsLine) break;
        if (!belongTogether(toUtf32(word.text).back(), toUtf32(next.text).front())) break;
        width += next.width;
    }
    return width;
}

struct VeskLabelV2::Layout {
    std::vector<float> lineWidths;
    float firstHeight = 0, height = 0, width = 0;
};

// As if the first line's middle were at 0.
VeskLabelV2::Layout VeskLabelV2::placeLabels(std::vector<Word>& words)
{
    const Property& p = property_;
    Layout layout;
    Vec2 pen;
    float lineHeight = 0, space = 0;
    auto endLine = [&] {
        layout.lineWidths.push_back(pen.x);
        layout.width = std::max(layout.width, pen.x);
        layout.height += lineHeight;
        pen = {0, pen.y - lineHeight};
        space = 0;
    };
    for (size_t i = 0; i < words.size(); ++i) {
        Word& word = words[i];
        float size = word.marked || word.endsLine ? p.highlightFontSize : p.fontSize;
        lineHeight = std::max(lineHeight, p.lineSpacing * size);
        if (layout.lineWidths.empty()) layout.firstHeight = lineHeight;
        if (word.endsLine) {
            endLine();
            lineHeight = 0;
            continue;
        }
        if (wraps() && pen.x > 0) {
            float run = measureRun(words, i), room = p.size.width - pen.x - space;
            if (word.width > room || (run > room && run <= p.size.width)) endLine();
        }
        pen.x += space;
        word.line = layout.lineWidths.size();
        word.label->setPosition(pen.x, pen.y + getOffsetY(word.label->getFontName(), size));
        pen.x += word.width;
        space = word.spaceAfter ? 0.2f * word.label->getContentSize().height : 0;
    }
    if (!words.empty() && !words.back().endsLine) endLine();
    return layout;
}

void VeskLabelV2::trace()
{
    applyDefaults();
    removeAllChildren();
    labels_.clear();
    highlightAreas_.clear();

    const Property& p = property_;
    std::vector<Word> words = split();
    createLabels(words);
    Layout layout = placeLabels(words);
    for (const Word& word : words) {
        if (!word.label) continue;
        float room = layout.width - layout.lineWidths[word.line];
        float right = p.alignment == 0 ? 0 : p.alignment == 1 ? room / 2 : room;
        Vec2 place = word.label->getPosition() + Vec2(right, layout.height - layout.firstHeight / 2);
        word.label->setPosition(place);

        float height = word.label->getContentSize().height * word.label->getScale();
        if (word.marked) highlightAreas_.emplace_back(place - Vec2(0, height * 0.75f), Size(word.width, height * 1.5f));
        if (p.underlineAll || (word.marked && p.underlineHighlight))
            drawUnderline(place - Vec2(0, height / 2), word.width, word.label->getFontSize());
    }
    setContentSize({layout.width, layout.height});
    if (p.shrinkToFit && p.size.width > 0 && layout.width > 0) setScale(std::min(p.size.width / layout.width, 1.f));
    setCascadeOpacity(true);
}

void VeskLabelV2::drawUnderline(Vec2 corner, float width, float fontSize)
{
    float thickness = property_.underlineThickness > 0 ? float(property_.underlineThickness) : fontSize / 20;
    corner += property_.underlineOffset;
    auto* line = DrawNode::create();
    line->drawSolidRect(corner + Vec2(0, thickness), corner + Vec2(width, 2 * thickness), property_.highlightColor);
    addChild(line);
}
