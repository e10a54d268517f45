#include "ui/text/fitted_text.h"

#include "ui/text/line_label.h"

#include <algorithm>

static bool hasShrunkWords(const VeskLabelV2* label)
{
    const auto& words = label->getChildren();
    return std::any_of(words.begin(), words.end(), [](const auto& word) { return word->getScale() < 1; });
}

// All of it a little smaller, where a single long word would have been.
static void evenOutWords(VeskLabelV2* label, const std::string& text, VeskLabelV2::Property& style)
{
    constexpr float kLeast = 0.7f;
    const VeskLabelV2::Property full = style;
    while (hasShrunkWords(label) && style.fontSize > kLeast * full.fontSize) {
        style.fontSize -= 2;
        label->drawWithProperty(text, style);
    }
    if (!hasShrunkWords(label)) return;
    style = full;
    label->drawWithProperty(text, style);
}

// The narrowest width that takes no further line, so that no line is left with a single word.
static void evenOutLines(VeskLabelV2* label, const std::string& text, VeskLabelV2::Property style)
{
    if (hasShrunkWords(label)) return;
    float height = label->getContentSize().height, most = style.size.width, least = most / 2;
    while (most - least > 10) {
        style.size.width = (most + least) / 2;
        label->drawWithProperty(text, style);
        bool tooNarrow = label->getContentSize().height > height || hasShrunkWords(label);
        (tooNarrow ? least : most) = style.size.width;
    }
    style.size.width = most;
    label->drawWithProperty(text, style);
}

VeskLabelV2* createFittedText(const std::string& text, VeskLabelV2::Property style, Size room)
{
    constexpr float kSmallest = 16, kClose = 1.3f;
    auto* label = createLabel(text, style);
    auto isTooHigh = [&] {
        return room.height > 0 && label->getContentSize().height > room.height && style.fontSize > kSmallest;
    };
    if (isTooHigh()) {
        style.lineSpacing = std::min(style.lineSpacing, kClose);
        style.size.width = std::max(style.size.width, room.width);
        label->drawWithProperty(text, style);
    }
    while (isTooHigh()) {
        style.fontSize -= 2;
        label->drawWithProperty(text, style);
    }
    if (!style.shrinkToFit && style.size.width > 0) evenOutWords(label, text, style);
    if (style.alignment == 1 && !style.shrinkToFit && style.size.width > 0) evenOutLines(label, text, style);
    return label;
}
