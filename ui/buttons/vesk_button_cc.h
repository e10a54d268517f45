#pragma once

#include <functional>
#include <string>

#include "engine/widgets/button.h"

// A widget button: pictures, a rounded rectangle or nothing but its title, which shrinks
// to the width.
class VeskButtonCC : public Button
{
public:
    static VeskButtonCC* createButton();
    static VeskButtonCC* createImageButton(const std::string& image);
    // A radius of -1: half the height.
    static VeskButtonCC* createRoundedButton(Size size, Color color, float cornerRadius, bool clip = false);
    using Button::init;
    bool initImageButton(const std::string& image);
    bool initRoundedButton(Size size, Color color, float cornerRadius, bool clip);

    virtual void setTitle(const std::string& title, const std::string& fontName, float fontSize, Color color,
                          float margin = 0);
    virtual void setTitleMultiline(const std::string& title, float fontSize, Size box, const std::string& fontName,
                                   Color color);
    void setTitleRenderer(Label* label) { setTitleLabel(label); }

    // From the middle.
    void setTitleOffset(Vec2 offset);
    void setTitleModeOffset(Vec2 normal, Vec2 pressed, Vec2 disabled);
    void updateTitleLocation() { updateTitlePlace(); }

    void setTitleHighlightColor(Color color); // of the title while pressed
    void setHighlightColor(Color color);      // no darkening any more
    void addInner(float margin, Color color);
    void drawUnderline();

    void addPressedBlock(std::function<void()> block); // after each tap
    void addSelectedBlock(std::function<void(bool)> block) { selectedBlock_ = std::move(block); }
    void setSelected(bool selected); // the pressed look without a touch
    bool isSelected() const { return selected_; }

protected:
    template <class T>
    static T* finish(T* button, bool ready)
    {
        button->autorelease();
        return ready ? button : nullptr;
    }

    void onPressStateChangedToNormal() override;
    void onPressStateChangedToPressed() override;
    void onPressStateChangedToDisabled() override;
    void updateTitlePlace() override;

    // Returns the factor by which the title had to shrink.
    float fitTitleToWidth(const std::string& title, const std::string& fontName, float fontSize, Color color,
                          float margin);

private:
    void setDarkened(bool darkened);
    void applyOffset(Vec2 offset);

    Vec2 titleOffset_, normalTitleOffset_, pressedTitleOffset_, disabledTitleOffset_;
    Color titleColor_, titleHighlightColor_;
    bool useTitleModeOffset_ = false, useTitleHighlightColor_ = false, selected_ = false, darkens_ = false;
    float cornerRadius_ = 0, digitOffset_ = 0;
    Ref<Node> pressOverlay_; // made by the first press
    DrawNode* underline_ = nullptr;
    std::function<void()> pressedBlock_;
    std::function<void(bool)> selectedBlock_;
};
