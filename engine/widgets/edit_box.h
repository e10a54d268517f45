#pragma once

#include "engine/drawing/label.h"
#include "engine/drawing/nine_slice.h"
#include "engine/scene/layer.h"
#include "engine/widgets/text_input.h"
#include "engine/widgets/widget.h"

namespace engine
{

// One line of text with the device's keyboard. Setting the text by code raises no event.
class EditBox : public Widget, private TextInput::Receiver
{
public:
    enum class ReturnKey { standard = 0, done = 1, send = 2, search = 3, go = 4, next = 5 };
    enum class InputFlag { password = 0, sensitive = 1, none = 5 };
    enum class InputMode { any = 0, email = 1, numeric = 2, phone = 3, url = 4, decimal = 5, singleLine = 6 };

    class Delegate
    {
    public:
        virtual void editBoxEditingDidBegin(EditBox*) {}
        virtual void editBoxTextChanged(EditBox*, const std::string& /*text*/) {}
        virtual void editBoxEditingDidEnd(EditBox*) {} // before "return"
        virtual void editBoxReturn(EditBox*) {}

    protected:
        ~Delegate() = default;
    };

    static EditBox* create(Size size, const std::string& background);
    bool init(Size size, const std::string& background);

    void setDelegate(Delegate* delegate) { delegate_ = delegate; }
    void setText(const std::string& text);
    const std::string& getText() const { return text_; }
    void setFont(const std::string& fontName, int size);
    void setFontColor(Color color);
    void setTextHorizontalAlignment(Align align);
    // What the device's keyboard looks like; a numeric box takes only digits anyway, and one for a phone no gaps.
    void setReturnKey(ReturnKey key) { returnKey_ = key; }
    void setInputMode(InputMode mode) { mode_ = mode; }
    void setInputFlag(InputFlag flag);

    void openKeyboard(); // a second opening does nothing
    void closeKeyboard();
    bool isEditing() const { return editing_; }
    Label* getLabel() const { return label_; }

    void onExit() override;
    void update(float seconds) override;
    void visit(Renderer& renderer, const Affine& parentToWorld) override;

protected:
    ~EditBox() override;
    bool onTouchBegan(Touch* touch) override; // a miss closes the keyboard
    void onTouchEnded(Touch* touch) override;
    void fitPictures() override;

private:
    void show();
    void change(const std::string& text);
    void onTextInserted(const std::string& utf8) override;
    void onTextComposed() override { show(); }
    void onDeleteBackward() override;
    void onReturnPressed() override;
    void onKeyboardDetached() override;
    const Node* getField() const override { return this; }

    Delegate* delegate_ = nullptr;
    std::string text_;
    Ref<NineSlice> background_;
    Ref<Label> label_;
    Ref<ColorLayer> cursor_;
    Align align_ = Align::left;
    ReturnKey returnKey_ = ReturnKey::standard;
    InputFlag flag_ = InputFlag::none;
    InputMode mode_ = InputMode::any;
    bool editing_ = false;
    float blink_ = 0;
};

} // namespace engine
