#pragma once

#include "ui/buttons/vesk_push_button.h"

namespace HalvoGameCommon
{

// The push button with a kit label as its title. The finger may wander as far as it likes.
class VeskPushButtonV2 : public VeskPushButton
{
public:
    static VeskPushButtonV2* create();
    void setText(const std::string& text, float fontSize, const std::string& fontName, Color color, Size size);

    VeskPushButtonV2() { reach_ = 0; }

protected:
    Node* createTitle(const std::string& title) override;
    void setTitleColor(Color color) override;
    std::string getTitle() const override;
    Rect getStretchingPart(Size image) const override;
};

} // namespace HalvoGameCommon
