#pragma once

#include "engine/drawing/label.h"
#include "engine/widgets/text_input.h"
#include "engine/widgets/widget.h"

namespace engine
{

// Text typed straight into the scene. Its box is the drawn text's size; touches
// may have an area of their own.
class TextField : public Widget, private TextInput::Receiver
{
public:
    enum class Event { attached = 0, detached = 1, inserted = 2, deleted = 3 };

    static TextField* create(const std::string& placeHolder = "", const std::string& fontName = "",
                             float fontSize = 20);
    bool init() override;
    virtual bool init(const std::string& placeHolder, const std::string& fontName, float fontSize);

    void setString(const std::string& text);
    const std::string& getString() const { return text_; }
    void setPlaceHolder(const std::string& text);
    const std::string& getPlaceHolder() const { return placeHolder_; }
    void setPlaceHolderColor(Color color);
    void setTextColor(Color color);
    void setFontSize(float size);
    void setPasswordEnabled(bool enabled);
    void setTouchAreaEnabled(bool enabled) { hasTouchArea_ = enabled; }
    void setTouchSize(Size size) { touchSize_ = size; }

    void attachKeyboard();
    void detachKeyboard();
    bool isAttached() const;
    void setEventListener(std::function<void(TextField*, Event)> listener) { onEvent_ = std::move(listener); }

    bool hitTest(Vec2 worldPoint) const override;
    Size getPictureSize() const override { return label_->getContentSize(); }
    Label* getLabel() const { return label_; }
    void onExit() override;

protected:
    ~TextField() override;
    // Runs for touches outside too: a miss detaches the keyboard.
    bool onTouchBegan(Touch* touch) override;
    void fitPictures() override;

private:
    void show();
    void onTextInserted(const std::string& utf8) override;
    void onTextComposed() override { show(); }
    void onDeleteBackward() override;
    void onReturnPressed() override;
    void onKeyboardDetached() override;
    const Node* getField() const override { return this; }
    void send(Event event);

    std::string text_, placeHolder_;
    Ref<Label> label_;
    Color textColor_, placeHolderColor_{166, 166, 166};
    bool password_ = false, hasTouchArea_ = false;
    Size touchSize_;
    std::function<void(TextField*, Event)> onEvent_;
};

} // namespace engine
