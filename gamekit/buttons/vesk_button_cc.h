#pragma once

#include "ui/buttons/vesk_button_cc.h"

namespace HalvoGameCommon
{

// Titles keep the font that they are given; those of several lines are kit labels.
class VeskButtonCC : public ::VeskButtonCC
{
public:
    static VeskButtonCC* createButton();
    static VeskButtonCC* createImageButton(const std::string& image);
    static VeskButtonCC* createRoundedButton(Size size, Color color, float radius, bool clip = false);

    void setTitle(const std::string& title, const std::string& fontName, float fontSize, Color color,
                  float margin = 0) override;
    void setTitleMultiline(const std::string& title, float fontSize, Size box, const std::string& fontName,
                           Color color) override;
};

} // namespace HalvoGameCommon
