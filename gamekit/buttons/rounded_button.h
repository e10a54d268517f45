#pragma once

#include "ui/buttons/rounded_button.h"

namespace HalvoGameCommon
{

// With a kit label as its title.
class RoundedButton : public ::RoundedButton
{
public:
    static RoundedButton* create(Size size, float radius, Color color, bool clip = false, bool cover = true);

protected:
    Label* createTitle(const std::string& title, const std::string& fontName, float fontSize, Color color,
                       Size box) override;
};

} // namespace HalvoGameCommon
