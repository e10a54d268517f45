#pragma once

#include <string>
#include <vector>

#include "engine/drawing/label.h"

namespace HalvoGameCommon
{

struct LabelConfig {
    Align horizontal = Align::center;
    VerticalAlign vertical = VerticalAlign::center;
    bool wraps = false;
    bool truncateTail = false; // for one line only
    float minimumSizeRatio = 0.8f;
};

// The kit's text: a key of the string table or plain text, made smaller until it fits its box.
class HalvoGameLabel : public Label
{
public:
    // A box of 0 x 0 is free. The device's own font stands in for a font that can't be used.
    static HalvoGameLabel* create(const std::string& text, float fontSize, const std::string& fontFile, Color color,
                                  Size box = {}, LabelConfig config = {});

    void setString(const std::string& keyOrText) override;
    void setFormattedStringArgument(const std::vector<std::string>& arguments);
    // Cuts what is too long at the smallest size, and ends it in "...".
    void setTrucateTail(bool on);
    void setMinFontSize(float size);
    void setLineHeight(float points);
    void drawUnderline(float y);

protected:
    void fit() override;
    bool canBreakBetween(char32_t before, char32_t after) const override;

private:
    bool fits() const;
    bool cutsWord() const;
    void shrinkTo(float size);
    void cutTail();

    std::string text_, shown_;
    std::vector<std::string> arguments_;
    float baseSize_ = 0, fittedSize_ = 0, minimumSize_ = 0, lineHeight_ = 0;
    bool truncateTail_ = false;
};

// Chinese and Japanese, without Korean.
bool isCJUnicode(char32_t character);

} // namespace HalvoGameCommon
