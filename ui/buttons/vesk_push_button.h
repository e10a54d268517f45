#pragma once

#include <functional>
#include <string>

#include "ui/buttons/tap_area.h"

// The standard button: a picture a state with a title on it, or an invisible area. While
// pressed, the title and all children named "extension" sink with the picture's face.
class VeskPushButton : public TapArea
{
public:
    struct Property {
        std::string fontName = "Helvetica";
        float fontSize = 60;
        Color fontColor = Color::black;
        Color activeFontColor = Color::transparent; // transparent: fontColor
        Color disabledFontColor = Color::transparent;
        std::string normalImage, activeImage, disabledImage; // the last two: normalImage if empty
        Size buttonSize;                                     // of a button without images
        float pressDepth = 6; // also the height of the image's bottom edge, above which the title is centred
        float titleWidthRatio = 0.8f;
        int preferredWidth = 0, preferredHeight = 0; // 0: the image's own
        bool swallowTouches = true;
    };
    using Callback = std::function<void(std::string title)>;

    static VeskPushButton* create();
    void drawWithProperty(const std::string& title, const Property& property, Callback callback);
    // `tallArea`: reaches one height further down and up.
    void drawWithBlank(Size areaSize, Callback callback, bool swallowTouches = true, bool tallArea = false);

    void setActive(bool active); // the pressed look
    void setEnable(bool enabled);
    bool isEnabled() const { return enabled_; }
    void setPreferedSize(Size size);
    void setTitle(const std::string& title); // another one, in the same style

    std::function<void()> pressBeganBlock, pressEndedBlock;

    VeskPushButton();

protected:
    virtual Node* createTitle(const std::string& title);
    virtual void setTitleColor(Color color);
    virtual std::string getTitle() const;
    virtual Rect getStretchingPart(Size image) const;
    void setTitleNode(Node* title);

    bool canPress() const override { return enabled_; }
    void onPress() override;
    void onRelease() override;
    void onTap() override;

    Property property_;
    Node* title_ = nullptr;

private:
    void showState();
    void placeTitle();

    Callback callback_;
    NineSlice* image_ = nullptr;
    bool enabled_ = true, active_ = false;
};
