#pragma once

#include "engine/drawing/label.h"
#include "engine/widgets/widget.h"

namespace engine
{

// One line of text with the device's keyboard. Setting the text by code raises no event.
class EditBox : public Widget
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
    void setTapCallback(std::function<void()> callback) { onTap_ = std::move(callback); }
    void setText(const std::string& text);
    const std::string& getText() const { return text_; }
    void setFont(const std::string& fontName, int size);
    void setFontColor(Color color);
    void setTextHorizontalAlignment(Align align);
    void setReturnKey(ReturnKey key) { returnKey_ = key; }
    void setInputFlag(InputFlag flag);
    void setInputMode(InputMode mode) { mode_ = mode; }
    void setPlaceHolder(const std::string& text);

    void openKeyboard(); // a second opening does nothing
    void closeKeyboard();
    bool isEditing() const { return editing_; }

    void onExit() override;
    void update(float seconds) override;

protected:
    ~EditBox() override;
    bool onTouchBegan(Touch* touch) override;
    void onTouchEnded(Touch* touch) override;
    void onSizeChanged() override;

private:
    void show();

    Delegate* delegate_ = nullptr;
    std::function<void()> onTap_;
    std::string text_, placeHolder_;
    Ref<Label> label_;
    Ref<Node> cursor_;
    Align align_ = Align::left;
    ReturnKey returnKey_ = ReturnKey::standard;
    InputFlag flag_ = InputFlag::none;
    InputMode mode_ = InputMode::any;
    bool editing_ = false;
};

} // namespace engine
