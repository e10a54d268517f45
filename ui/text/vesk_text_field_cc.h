#pragma once

#include <functional>
#include <string>

#include "engine/widgets/text_field.h"
#include "ui/rounded_rect.h"

class VeskLabel;
class VeskTextFieldParent;

// A field whose text is drawn straight into the scene, with a cursor that blinks.
class VeskTextFieldCC : public TextField
{
public:
    static VeskTextFieldCC* create(const std::string& placeholder, int fontSize); // in the device's font
    bool init() override;

    void setTextColor(Color color); // and the cursor's; the placeholder is fainter
    void setCursorColor(Color color);
    void addBG(RoundedRect* background);
    void addEventListener(std::function<void(TextField*, Event)> listener) { eventListener_ = std::move(listener); }
    void didNotSelectSelf(); // closes its keyboard

    void onEnter() override;
    void onExit() override;

    Ref<VeskTextFieldParent> textFieldParent; // the form that makes room for the keyboard

protected:
    void onSizeChanged() override;

private:
    void handle(Event event);
    void updateCursor();

    std::function<void(TextField*, Event)> eventListener_;
    std::string savedPlaceholder_;
    VeskLabel* cursor_ = nullptr;
    float cursorHalfHeight_ = 0;
};

// The fields of a form. It slides up to show the one that is typed into.
class VeskTextFieldParent : public Object
{
public:
    static VeskTextFieldParent* create(Node* form);
    bool init(Node* form);

    void detachAll(); // closes the keyboard

private:
    friend VeskTextFieldCC;
    void raise(VeskTextFieldCC* field);
    void lower(const VeskTextFieldCC* field);
    void slide(Vec2 position);

    VeskTextFieldCC* textField_ = nullptr; // with the keyboard
    Node* node_ = nullptr;
    Vec2 restPosition_;
};

void exitOnAndroid(); // back to the full screen, without the keyboard's bars
