#pragma once

#include <string>

#include "ui/buttons/vesk_control.h"

class RoundedRect;

// A rounded rectangle to press, with a title, an image and background images. When it
// clips, all that is added to it shows only inside its shape.
class RoundedButton : public VeskControl
{
public:
    static RoundedButton* create(Size size, float cornerRadius, Color color, bool clip = false,
                                 bool usePressOverlay = true);
    virtual bool init(Size size, float cornerRadius, Color color, bool clip, bool usePressOverlay);

    Vec2 titleOffset; // from the middle; read by setTitle()
    // No box: the whole button.
    void setTitle(const std::string& title, const std::string& fontName, float fontSize, Color color, Size box = {});
    void setTitleWithSystemFont(const std::string& title, float fontSize, Color color);
    void setLabel(Label* label); // stays where it is placed
    std::string getTitleString() const { return title_ ? title_->getString() : ""; }

    void setImage(const std::string& file) { setImage(Sprite::create(file)); }
    void setImage(Sprite* image);
    void showImage();
    void hideImage();
    void setBackgroundImage(const std::string& file) { setBackgroundImage(Sprite::create(file)); }
    void setBackgroundImage(Sprite* image);
    void removeBackgroundImage();

    void addInner(float margin, Color color);
    void addInner(Color color) { addInner(getContentSize().height / 12, color); }
    void setColor(Color color) override;
    void setInnerColor(Color color);
    void fillCorner(int corner); // RoundedRect::Corner

    using VeskControl::addChild;
    void addChild(Node* child, int z, int tag) override;
    void onEnter() override;

protected:
    enum ContentZ { faceZ, innerZ, backgroundZ, imageZ, titleZ, overlayZ };

    virtual Label* createTitle(const std::string& title, const std::string& fontName, float fontSize, Color color,
                               Size box);
    void needsLayout() override;

private:
    Node* getContent() { return clipNode_ ? static_cast<Node*>(clipNode_) : this; }
    void placeInMiddle(Node* node, int z);

    ClippingNode* clipNode_ = nullptr;
    RoundedRect* face_ = nullptr;
    RoundedRect* innerRect_ = nullptr;
    Ref<Label> title_;
    Ref<Sprite> image_;
    Ref<Node> pressOverlay_; // made by the first press
    float cornerRadius_ = 0;
    bool usesPressOverlay_ = false;
};
