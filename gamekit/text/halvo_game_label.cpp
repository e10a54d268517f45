/*
 * Turns a key or text into the shown string and looks for the largest font size at which it fits.
 * setString keeps both forms; fit starts from the base size, goes down one point at a time and,
 * for a one-line label that may be truncated, cuts the tail at the smallest size. A line break
 * inside a word counts as not fitting while the size is above the minimum.
 */
#include "gamekit/text/halvo_game_label.h"

#include <algorithm>

#include "app/halvo_game_controller.h"
#include "engine/base/utf8.h"
#include "engine/drawing/text_layout.h"
#include "engine/engine.h"
#include "engine/widgets/label_font.h"

namespace HalvoGameCommon
{

HalvoGameLabel* HalvoGameLabel::create(const std::string& text, float fontSize, const std::string& fontFile,
                                       Color color, Size box, LabelConfig config)
{
    auto* label = make<HalvoGameLabel>();
    setFont(*label, fontFile, fontSize);
    label->setDimensions(box);
    label->setAlignment(config.horizontal, config.vertical);
    label->setWrapping(config.wraps);
    if (config.wraps) label->setLineHeight(fontSize * 1.3f);
    label->setTextColor(color);
    // Comes after setWrapping, because a wrapping label refuses to truncate.
    label->setTrucateTail(config.truncateTail);
    label->setMinFontSize(config.minimumSizeRatio * fontSize);
    label->setString(text);
    return label;
}

// --- Text

void HalvoGameLabel::setString(const std::string& keyOrText)
{
    text_ = keyOrText;
    auto* texts = HalvoGameController::getInstance();
    shown_ = arguments_.empty() ? texts->getStringForKey(text_) : texts->getStringWithFormat(text_, arguments_);
    Label::setString(shown_);
}

void HalvoGameLabel::setFormattedStringArgument(const std::vector<std::string>& arguments)
{
    arguments_ = arguments;
    // The copy keeps the argument apart from text_, which setString assigns.
    setString(std::string(text_));
}

void HalvoGameLabel::drawUnderline(float y)
{
    auto* line = DrawNode::create();
    line->drawLine({0, y}, {getContentSize().width, y}, getTextColor());
    addChild(line);
}

// --- Fitting

void HalvoGameLabel::setTrucateTail(bool on)
{
    truncateTail_ = on && !isWrapping();
    setAlignment(getAlignment()); // lays out again
}

void HalvoGameLabel::setMinFontSize(float size)
{
    Size window = Director::getInstance()->getWinSize();
    float smallest = std::floor(18 * std::min(window.width / 2733, window.height / 1536));
    // In a 2733 x 1536 window the floor is 18, so a size of 80 gives max(18, 56) = 56.
    minimumSize_ = std::max(smallest, 0.7f * size);
}

void HalvoGameLabel::setLineHeight(float points)
{
    lineHeight_ = points;
    Label::setLineHeight(points);
}

bool HalvoGameLabel::fits() const
{
    constexpr float kRounding = 0.01f;
    Size box = getDimensions(), text = getTextSize();
    if (box.width <= 0) box.width = getMaxLineWidth();
    return (box.width <= 0 || text.width <= box.width + kRounding) &&
           (box.height <= 0 || text.height <= box.height + kRounding);
}

void HalvoGameLabel::shrinkTo(float size)
{
    setFontSize(size);
    // lineHeight_ stays the value for the base size: 130 at size 100 becomes 104 at size 80.
    if (lineHeight_ > 0) Label::setLineHeight(lineHeight_ * size / baseSize_);
}

bool HalvoGameLabel::cutsWord() const
{
    auto glyphs = getGlyphs();
    auto cut = [this](const Glyph& before, const Glyph& after) {
        // A gap in the index means that a character between the two has no glyph, so the pair
        // proves no cut.
        bool neighbours = after.index == before.index + 1;
        return after.line != before.line && neighbours && !canBreakBetween(before.code, after.code);
    };
    return std::adjacent_find(glyphs.begin(), glyphs.end(), cut) != glyphs.end();
}

void HalvoGameLabel::fit()
{
    // Another size than the one fitted last was set from outside.
    if (getFontSize() != fittedSize_) baseSize_ = getFontSize();
    // Brings back the full text, which an earlier cutTail may have shortened.
    Label::setString(shown_);
    // With base 40 and minimum 28, a truncating label stops at 28; another goes on to 1 if it
    // must, but accepts cut words from 28 down.
    float size = baseSize_, smallest = truncateTail_ ? std::min(minimumSize_, baseSize_) : 1;
    shrinkTo(size);
    while (size > smallest && (!fits() || (size > minimumSize_ && cutsWord())))
        shrinkTo(size = std::max(size - 1, smallest));
    if (truncateTail_ && !fits()) cutTail();
    fittedSize_ = size;
}

void HalvoGameLabel::cutTail()
{
    // In UTF-32 each step drops a whole code point, not a part of one. Text that never fits ends
    // as "...".
    std::u32string text = toUtf32(shown_);
    while (!text.empty() && !fits()) {
        text.pop_back();
        Label::setString(toUtf8(text) + "...");
    }
}

// --- Line breaking

bool isCJUnicode(char32_t c)
{
    static constexpr std::pair<char32_t, char32_t> kRanges[] = {
        {0x2E80, 0x2FDF}, {0x2FF0, 0x30FF}, {0x31C0, 0x4DFF},   {0x4E00, 0x9FBF},
        {0xF900, 0xFAFF}, {0xFE30, 0xFE4F}, {0x1F004, 0x1F682},
    };
    return std::ranges::any_of(kRanges, [c](auto& range) { return c >= range.first && c <= range.second; });
}

bool HalvoGameLabel::canBreakBetween(char32_t before, char32_t after) const
{
    // Narrower than the engine's rule: a hyphen between Latin letters gives no break, nor do two
    // Korean letters side by side.
    return canLineBreakBetween(before, after) && (isBlank(before) || isCJUnicode(before) || isCJUnicode(after));
}

} // namespace HalvoGameCommon
