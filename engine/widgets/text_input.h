#pragma once

#include <string>

namespace engine
{

class Node;

// Where the keyboard's letters go: one receiver at a time.
class TextInput
{
public:
    class Receiver
    {
    public:
        virtual void onTextInserted(const std::string& utf8) = 0;
        virtual void onTextComposed() {}     // getComposed() is shown behind the text
        virtual void onDeleteBackward() = 0; // one character
        virtual void onReturnPressed() = 0;
        virtual void onKeyboardDetached() = 0;    // also when another receiver attaches
        virtual const Node* getField() const = 0; // without one the desktop sends no letters

    protected:
        ~Receiver() = default;
    };

    static TextInput* getInstance();

    void attach(Receiver* receiver);
    void detach(Receiver* receiver);
    void close() { detach(receiver_); }
    bool isAttached() const { return receiver_ != nullptr; }
    bool isAttached(const Receiver* receiver) const { return receiver && receiver_ == receiver; }
    const Node* getField() const { return receiver_ ? receiver_->getField() : nullptr; }

    void compose(const std::string& letters); // they may still become others
    void keepComposed();                      // when the field or the window is left
    const std::string& getComposed() const { return composed_; }
    void insert(const std::string& text);
    void paste(const std::string& text);
    void deleteBackward();
    void pressReturn();

private:
    Receiver* receiver_ = nullptr;
    std::string composed_, kept_;
};

} // namespace engine
