#pragma once

#include "ui/vesk_push_button.h"

namespace HalvoGameCommon
{

// The push button with a kit label as its title. The finger may wander as far as it likes.
class VeskPushButtonV2 : public VeskPushButton
{
public:
    struct Property {
        std::string fontName = "Helvetica";
        float fontSize = 60;
        Color fontColor = Color::black;
        Color activeFontColor = Color::transparent; // transparent: fontColor
        Color disabledFontColor = Color::transparent;
        std::string normalImage, activeImage, disabledImage; // the last two: normalImage if empty
        Size size;                                           // of a button without images
        float titleOffset = 6; // what the title sinks while pressed, and the height below its place
        float titleWidthRatio = 0.8f;
        int preferredWidth = 0; // 0: the image's own
    };

    static VeskPushButtonV2* create();
    void drawWithProperty(const std::string& title, const Property& property, Callback callback);
    void setText(const std::string& text, float fontSize, const std::string& fontName, Color color, Size size);

    VeskPushButtonV2() { reach_ = 0; }

protected:
    Node* createTitle(const std::string& title) override;
    void setTitleColor(Color color) override;
    std::string getTitle() const override;
    Rect getStretchingPart(Size image) const override;
};

} // namespace HalvoGameCommon
