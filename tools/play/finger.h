#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

class Driver;
class Habits;

// Where a finger goes: a node, "#name" or a text that is shown, or a point of the world. What is hidden, covered or
// off the screen is waited for, and after ten seconds that is a failure.
struct Spot {
    Spot(const Node* node) : node(const_cast<Node*>(node)) {}
    template <class T>
    Spot(const Ref<T>& node) : Spot(node.get())
    {
    }
    Spot(const Node* node, Vec2 ownPoint) : node(const_cast<Node*>(node)), point(ownPoint), isExact(true) {}
    Spot(std::string what) : what(std::move(what)) {}
    Spot(const char* what) : what(what) {}
    Spot(Vec2 point) : point(point), isExact(true) {}

    Ref<Node> node;
    std::string what;
    Vec2 point;
    bool isExact = false;
};

// All that a player can do to its game. The driver's habits make a child's hand of it.
class Finger
{
public:
    virtual ~Finger() = default;

    void tap(const Spot& spot);
    void hold(const Spot& spot, float seconds);
    // A node is taken where it can be reached, and its middle is brought to `to`, which may be covered.
    void drag(const Spot& from, const Spot& to, float seconds = 0.3f);
    void stroke(const std::vector<Vec2>& points); // through all of them, in small steps
    void press(const Spot& spot);
    void moveTo(Vec2 point, float seconds = 0.2f);
    void release();

    // On the keypad or the handwriting pad that shows; within that node where there are several.
    void answer(int number, Node* within = nullptr); // and confirms it
    void enter(int number, Node* within = nullptr);

    void wait(float seconds);
    void waitUntil(const std::function<bool()>& isSo, const std::string& what, float seconds = 30);
    [[noreturn]] static void fail(const std::string& complaint);
    virtual bool mayPutBack() const { return true; } // false where a thing that is taken for nothing counts as a move

    static bool isShown(const Node* node);
    static Vec2 getMiddle(const Node* node); // in the world
    // The nodes of a class that are shown below `root`, from back to front.
    template <class T>
    static std::vector<T*> findAll(Node* root)
    {
        std::vector<T*> found;
        visitShown(root, [&](Node* node) {
            if (auto* one = dynamic_cast<T*>(node)) found.push_back(one);
        });
        return found;
    }
    static Node* findNamed(Node* root, const std::string& name); // null unless it is shown

private:
    friend class Solver;
    static void visitShown(Node* root, const std::function<void(Node*)>& visit);
    Vec2 reach(const Spot& spot);  // and notes the node in reached_
    Vec2 comeTo(const Spot& spot); // the same, for a touch
    Habits& getHabits() const;

    // What all touches are made of
    void land(Vec2 point);
    void touch(const Spot& spot); // for as long as a tap lasts
    void slip(Vec2 way);
    void takeHold(Vec2 point, Node* thing, const Node* target);
    void glide(Vec2 point, float seconds);
    void adjust(Vec2 place);
    void follow(const std::vector<Vec2>& points);
    void lift();
    void touchAgain();

    bool enterOnce(const std::string& digits, Node* root);
    bool type(const std::string& digits, Node* pad);
    bool write(const std::string& digits, Node* field);
    bool layCards(const std::string& digits, Node* pad);

    struct MoveDropped { // the solver lifts the finger, and the player looks anew
    };
    Driver* driver_ = nullptr;
    Vec2 point_;
    Ref<Node> reached_; // null: just a point
    std::string typed_;
    struct {
        Ref<Node> thing;            // null: nothing that a habit cares for
        Vec2 aside, toMiddle, miss; // from the player's point to the finger and the thing, from there to where it lands
        float width = 0;            // of the thing, which may change on its way
        bool missesByItsSize = false; // not by that of its place
        float hesitation = 0;         // after how much of its way it is put back
        bool isBrought = false;       // to its place
    } hold_;
    // The solver may end a move at these moments.
    std::function<void()> onWaiting_;
    std::function<void(bool isDragging)> onTouching_;
};
