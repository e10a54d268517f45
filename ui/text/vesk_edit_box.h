#pragma once

#include <functional>
#include <string>

#include "engine/widgets/edit_box.h"
#include "ui/text/vesk_label_v2.h"

class VeskPushButton;

// One line of a form to type into, in the app's own look. Callbacks are set after initWithInfo().
class VeskEditBox : public Node, private EditBox::Delegate
{
public:
    struct Property {
        std::string fontName = "Arial";
        float fontSize = 60;
        Color textColor = Color::black, activeTextColor = Color::black;
        Color wrongTextColor = Color::black, disabledTextColor = Color::black;
        Color placeholderColor{192, 192, 192};
        std::string normalImage, activeImage;  // the latter: normalImage if empty
        std::string disabledImage, wrongImage; // without them the box has no such state
        int textHAlignment = 0;                // 0 left, 1 centre, 2 right
        int width = 0, height = 0;             // 0: the image's own
        int textInset = 0, maxLength = -1;     // in characters; below 1 there is no limit
        float textWidthRatio = 0.8f;           // the part of the box that text may take
        bool manualLabel = false;              // the typed text in the app's own font, while nobody types
    };

    static VeskEditBox* create();
    virtual bool initWithInfo(const std::string& placeholder, const Property& property);

    void setActive(bool active); // also ends the wrong and the disabled state
    void setWrong();
    void setEnable(bool enabled);

    std::string getString() const; // without spaces around it
    void setString(const std::string& text);
    float getStringWidth() const; // of the placeholder while there is no text
    void setManualLabel();

    void setTextEnabled();
    void setPasswordEnabled();
    void setEmailEnabled(); // always lower case
    void setNumericEnabled();
    void setPhoneEnabled();
    void setTextHorizontalAlignment(int alignment);
    void setMaxLength(int length) { property_.maxLength = length; }
    void setReturnTarget(VeskEditBox* next) { returnTarget_ = next; } // gets the keyboard next, if it is empty
    void setFixSize();

    std::function<void(bool)> activeCallback; // true: the keyboard comes; false: it has gone
    std::function<void(std::string)> textChangedCallback;
    std::function<void(bool)> wrongCallback;

    void cleanup() override;

protected:
    ~VeskEditBox() override;

private:
    void createEditBox();
    VeskLabelV2* addLabel(const std::string& text);
    void placeTexts();
    void showState(const std::string& image, Color color);
    void focus(); // at once: who types doesn't wait
    void tellActive(bool active);

    void editBoxEditingDidBegin(EditBox*) override;
    void editBoxTextChanged(EditBox*, const std::string& text) override;
    void editBoxEditingDidEnd(EditBox*) override;
    void editBoxReturn(EditBox*) override;

    Property property_;
    VeskLabelV2::Property labelProperty_;
    std::string placeholderText_, acceptedText_;
    NineSlice* background_ = nullptr;
    Ref<EditBox> editBox_;
    VeskLabelV2 *placeholder_ = nullptr, *manualLabel_ = nullptr;
    Sprite* wrongMark_ = nullptr;
    VeskPushButton* cover_ = nullptr; // while disabled
    Ref<VeskEditBox> returnTarget_;
    bool active_ = false, emailMode_ = false;
};
