#include "engine/widgets/text_input.h"

#include <cctype>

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
    if (isAttached(receiver)) keepComposed();
    if (!isAttached(receiver)) return; // the last letter may have closed it
    receiver_ = nullptr;
    receiver->onKeyboardDetached();
}

void TextInput::compose(const std::string& letters)
{
    if (!receiver_) return;
    if (!letters.empty()) kept_.clear();
    composed_ = letters;
    receiver_->onTextComposed();
}

// A Korean syllable is composed until the next one begins.
void TextInput::keepComposed()
{
    std::string letters = composed_;
    compose("");
    if (!letters.empty()) receiver_->onTextInserted(kept_ = letters);
}

void TextInput::insert(const std::string& text)
{
    // Some desktops send what was kept, too, but late, and a long text in pieces. A single Latin letter was typed.
    if (text.size() > 1 && kept_.starts_with(text)) {
        kept_.erase(0, text.size());
        return;
    }
    if (text.size() == 1 && !std::isalpha(text[0]))
        keepComposed(); // a blank or digit comes before the syllable that it ends
    else
        compose("");
    if (receiver_) receiver_->onTextInserted(text);
}

void TextInput::paste(const std::string& text)
{
    keepComposed();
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
