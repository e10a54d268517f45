#pragma once

#include <type_traits>
#include <utility>

namespace engine
{

// Counted by hand or by Ref. Nodes, scenes, actions and records derive from it.
// A new object counts 1; autorelease() gives that count back at the end of the
// frame, so an object that nobody has taken by then goes.
class Object
{
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    void retain() { ++count_; }
    void release();
    void autorelease();
    int getReferenceCount() const { return count_; }

    // Called by the frame loop.
    static void releaseAutoreleased();

protected:
    virtual ~Object() = default;

private:
    int count_ = 1;
};

// Keeps an object alive: Ref<Node> star = Sprite::create("star.png");
template <class T>
class Ref
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(object)
    {
        if (object_) object_->retain();
    }
    Ref(const Ref& other) : Ref(other.object_) {}
    Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(const Ref<U>& other) : Ref(other.get())
    {
    }
    ~Ref()
    {
        if (object_) object_->release();
    }
    Ref& operator=(Ref other) noexcept
    {
        std::swap(object_, other.object_);
        return *this;
    }

    T* get() const { return object_; }
    T* operator->() const { return object_; }
    T& operator*() const { return *object_; }
    operator T*() const { return object_; }

private:
    T* object_ = nullptr;
};

// Two-phase construction: allocate, init(arguments...), autorelease; null when
// init() is false. The usual body of a static create().
template <class T, class... Arguments>
T* make(Arguments&&... arguments)
{
    T* object = new T;
    if (object->init(std::forward<Arguments>(arguments)...)) {
        object->autorelease();
        return object;
    }
    object->release();
    return nullptr;
}

} // namespace engine
