#pragma once

#include "games/quiz/monster_quiz/slot.h"

namespace MonsterQuiz
{

// A tile that follows the finger into the slots, which have the same parent.
class DragButton : public Node
{
public:
    enum class Mode { Drop, Fill }; // into the slot below it; into the first empty one, or out again

    using Node::init;
    bool init(const std::string& picture, const std::string& shadow, const std::vector<Slot*>& slots);
    void enter(Slot* target, float seconds = 0.1f);
    void goOriginalPos();
    void fadeIn(); // it can be picked up meanwhile

    std::string value;
    Mode mode = Mode::Drop;
    Vec2 homePos;
    Slot* slot = nullptr;
    Node* body = nullptr;            // carries what it shows
    std::function<void()> leaveCopy; // when it first leaves home; it then vanishes on its return
    std::function<void()> onDrop;

private:
    bool pickUp(Vec2 finger);
    void drop(Slot* target);
    void lift(bool up);
    void leaveSlot();
    void glide(Vec2 to, float seconds);
    Slot* findSlot() const;

    std::vector<Slot*> slots_;
    Node* shadow_ = nullptr;
    bool held_ = false, isCopied_ = false;
};

} // namespace MonsterQuiz
