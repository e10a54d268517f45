#include "engine/widgets/text_input.h"

namespace engine
{

TextInput* TextInput::getInstance()
{
    static TextInput input;
    return &input;
}

// The old receiver hears of its end before the new one begins.
void TextInput::attach(Receiver* receiver)
{
    if (receiver_ == receiver) return;
    detach(receiver_);
    receiver_ = receiver;
}

void TextInput::detach(Receiver* receiver)
{
    if (!isAttached(receiver)) return;
    receiver_ = nullptr;
    receiver->onKeyboardDetached();
}

void TextInput::insert(const std::string& text)
{
    if (receiver_) receiver_->onTextInserted(text);
}

void TextInput::deleteBackward()
{
    if (receiver_) receiver_->onDeleteBackward();
}

void TextInput::pressReturn()
{
    if (receiver_) receiver_->onReturnPressed();
}

} // namespace engine
