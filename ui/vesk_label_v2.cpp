#include "ui/vesk_label_v2.h"

#include <algorithm>

#include "engine/base/utf8.h"
#include "engine/drawing/text_layout.h"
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

// What lines keep together.
struct VeskLabelV2::Token {
    std::string text;
    bool highlighted = false, endsLine = false;
    bool spaceAfter = false;
};

// Chinese and Japanese: wherever a line may end.
static std::vector<std::string> splitBetweenCharacters(const std::string& text)
{
    std::vector<std::string> pieces;
    char32_t before = 0;
    for (char32_t character : toUtf32(text)) {
        if (pieces.empty() || canLineBreakBetween(before, character)) pieces.emplace_back();
        pieces.back() += toUtf8(character);
        before = character;
    }
    return pieces;
}

std::vector<VeskLabelV2::Token> VeskLabelV2::split() const
{
    const LanguageManager* language = LanguageManager::getInstance();
    bool byCharacter =
        !property_.noCharacterSplit && (language->isZh() || language->isJa()) && VeskUtil::hasUnicode(text_);

    std::vector<Token> tokens;
    auto add = [&](const std::string& part, bool highlighted) {
        // After a marked run the text tells whether there is a space.
        if (!highlighted && !byCharacter && part.starts_with(' ') && !tokens.empty()) tokens.back().spaceAfter = true;
        if (highlighted)
            tokens.push_back({part, true});
        else if (byCharacter && !wraps())
            tokens.push_back({part});
        else if (byCharacter)
            for (auto& piece : splitBetweenCharacters(part)) tokens.push_back({piece});
        else
            for (auto& word : VeskUtil::split(part, ' '))
                if (!word.empty()) tokens.push_back({word, false, false, true});
    };
    auto addLines = [&](const std::string& part, bool highlighted) {
        for (size_t from = 0; from < part.size();) {
            size_t end = std::min(part.find('\n', from), part.size());
            if (end > from) add(part.substr(from, end - from), highlighted);
            if (end < part.size()) tokens.push_back({"", false, true});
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
    return tokens;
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

struct VeskLabelV2::Layout {
    struct Word {
        Label* label;
        bool marked;
        size_t line;
    };
    std::vector<Word> words;
    std::vector<float> lineWidths;
    float firstHeight = 0, height = 0, width = 0;
};

// Places the words as if the first line's middle were at 0.
VeskLabelV2::Layout VeskLabelV2::placeWords()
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
    for (const Token& token : split()) {
        float size = token.highlighted || token.endsLine ? p.highlightFontSize : p.fontSize;
        lineHeight = std::max(lineHeight, p.lineSpacing * size);
        if (layout.lineWidths.empty()) layout.firstHeight = lineHeight;
        if (token.endsLine) {
            endLine();
            lineHeight = 0;
            continue;
        }

        const std::string& font = token.highlighted ? p.highlightFontName : p.fontName;
        Label* label = createLabel(token.text, font, size);
        label->setTextColor(token.highlighted ? p.highlightColor : p.textColor);
        float width = label->getContentSize().width;
        if (wraps()) {
            if (pen.x > 0 && pen.x + space + width > p.size.width) endLine();
            if (width > p.size.width) label->setScale(p.size.width / width);
        }
        pen.x += space;
        label->setAnchorPoint({0, 0.5f});
        label->setPosition(pen.x, pen.y + getOffsetY(font, size));
        addChild(label);
        layout.words.push_back({label, token.highlighted, layout.lineWidths.size()});
        pen.x += width * label->getScale();
        space = token.spaceAfter ? 0.2f * label->getContentSize().height : 0;
    }
    if (!layout.words.empty()) endLine();
    return layout;
}

void VeskLabelV2::trace()
{
    applyDefaults();
    removeAllChildren();
    labels_.clear();
    highlightAreas_.clear();

    const Property& p = property_;
    Layout layout = placeWords();
    for (auto& [label, marked, line] : layout.words) {
        float room = layout.width - layout.lineWidths[line];
        float right = p.alignment == 0 ? 0 : p.alignment == 1 ? room / 2 : room;
        label->setPosition(label->getPosition() + Vec2(right, layout.height - layout.firstHeight / 2));
        labels_.push_back(label);

        Vec2 place = label->getPosition();
        Size size = label->getContentSize() * label->getScale();
        if (marked)
            highlightAreas_.emplace_back(place - Vec2(0, size.height * 0.75f), Size(size.width, size.height * 1.5f));
        if (p.underlineAll || (marked && p.underlineHighlight))
            drawUnderline(place - Vec2(0, size.height / 2), size.width, label->getFontSize());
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
