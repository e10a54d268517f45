#pragma once

#include <functional>
#include <string>

#include "ui/buttons/tap_area.h"

// A picture and a title for off and for on; a tap flips it.
class VeskToggle : public TapArea
{
public:
    struct Property {
        std::string offImage, onImage; // onImage: offImage if empty
        std::string fontName = "Helvetica";
        float fontSize = 60;
        std::string offTitle, onTitle;
        Color offFontColor = Color::black;
        Color onFontColor = Color::transparent;          // transparent: offFontColor
        int offTitleAlignment = 1, onTitleAlignment = 1; // 0 left, 1 centre, 2 right
        double maxTitleWidth = 0;                        // 0: any
        Size toggleSize;                                 // without images
        float titleWidthRatio = 0.8f;                    // what the margins left and right leave
    };

    static VeskToggle* create();
    void drawWithProperty(const Property& property, std::function<void(bool on)> callback);

    void setStatus(bool on); // tells nobody
    bool isEnable() const { return on_; }
    void setPreferedSize(Size size);

protected:
    void onTap() override;
    void tell(bool on);

private:
    void showState();

    Property property_;
    std::function<void(bool)> callback_;
    NineSlice* image_ = nullptr;
    Node* title_ = nullptr;
    Size preferredSize_;
    bool on_ = false;
};

// One of several: a tap only turns it on.
class VeskRadio : public VeskToggle
{
public:
    struct Property {
        std::string offImage, onImage;
    };

    static VeskRadio* create();
    void drawWithProperty(const Property& property, std::function<void(bool on)> callback);

protected:
    void onTap() override;
};
