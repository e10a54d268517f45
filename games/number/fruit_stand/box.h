#pragma once

#include "engine/animation/skeleton.h"
#include "gamekit/dragging/draggable.h"

namespace VavarEdov
{

enum class FruitKind { apple, berry, orange };

// One fruit, of whatever kind.
class Mango : public HalvoGameCommon::Draggable
{
public:
    static Mango* create(FruitKind kind, int index) { return make<Mango>(kind, index); }
    bool init(FruitKind kind, int index);

    Vec2 home;
    bool locked = false; // in a closing ten or on a leaving plate
};

struct MangoSlot {
    Sprite* outline = nullptr; // shows on the plate alone
    bool inSecondRow = false;
    Mango* fruit = nullptr;
};

// A box of ten with its lid, or the outlines of what is to be taken away. Its fruit are its siblings.
class Box : public Node
{
public:
    static constexpr int kTen = 10;

    static Box* create(FruitKind kind, bool horizontal) { return make<Box>(kind, horizontal, kTen, false); }
    static Box* createMinusBox(FruitKind kind, int count) { return make<Box>(kind, true, count, true); }
    bool init(FruitKind kind, bool horizontal, int count, bool minus);

    Sprite* createBottom(); // to lie beneath the fruit; it shows while the box is open

    bool isMinusBox() const { return !skeleton_; }
    bool isFull() const { return countFruit() == int(slots.size()); }
    int countFruit() const;
    MangoSlot* findSlot(const Mango* fruit);      // with null the first empty one
    Vec2 getPlaceOf(const MangoSlot& slot) const; // in the parent

    bool isShowCover() const { return covered_; }
    bool isReady() const { return ready_; } // to be tapped open
    void showClosed();
    void close(); // its fruit are gone when the lid is shut
    void open();

    std::vector<MangoSlot> slots;
    std::function<bool()> mayOpen;
    std::function<void()> onOpening; // shortly after the tap

private:
    void addSlots(int count);
    void listen();
    Skeleton::Entry* play(const std::string& animation);

    FruitKind kind_ = FruitKind::apple;
    bool horizontal_ = true, covered_ = false, ready_ = false;
    Skeleton* skeleton_ = nullptr;
    Ref<Sprite> bottom_;
};

} // namespace VavarEdov
