#pragma once

#include <functional>
#include <string>

namespace engine
{

// Where the keyboard's letters go: one receiver at a time.
class TextInput
{
public:
    static TextInput* getInstance();

    struct Receiver {
        std::function<void(const std::string&)> onInsert; // UTF-8
        std::function<void()> onDelete;                   // one character back
        std::function<void()> onReturn;
        std::function<void()> onDetached; // another receiver, or the keyboard was closed
    };

    void attach(const void* owner, Receiver receiver);
    void detach(const void* owner);
    bool isAttached() const { return owner_ != nullptr; }
    bool isAttached(const void* owner) const { return owner && owner_ == owner; }

    void insert(const std::string& text);
    void deleteBackward();
    void pressReturn();

private:
    const void* owner_ = nullptr;
    Receiver receiver_;
};

} // namespace engine
