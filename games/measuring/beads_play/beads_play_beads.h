#pragma once

#include <string>

#include "engine/engine.h"

namespace engine
{
class Skeleton;
}

namespace HalvoGameCommon::BeadsPlay
{

// A bead with a number or a product on it. It can't be seen until it pops out, and pushes its neighbours aside.
class BeadsPlayBeads : public Node
{
public:
    static constexpr int kShapes = 3, kPatterns = 5;
    static BeadsPlayBeads* create(int shape, int pattern, const std::string& cell);
    using Node::init;
    bool init(int shape, int pattern, const std::string& cell);

    void playPopOutEffect();
    void playShakeEffect();
    void playPopInEffect(); // it is left over
    void keepWithin(Size field);

    bool collides(const Node* sibling) const;
    void correct(int vertex); // it goes onto the rope there
    void wrong(Vec2 direction, Size field, int multiplier);
    void jumpNExplain(int place); // "3×2" for the second

    bool isBusy() const { return isBusy_; } // with being wrong
    bool isComingBack() const;              // onto the field
    bool isThreaded() const { return isThreaded_; }

    // Vertices of the rope: it slides from the one to the other.
    int ropeIndex = 0, ropeTarget = 0;

private:
    Label* addLabel(const std::string& text, int shape);
    void write(Label* label, const std::string& text) const; // not beyond its face
    void playEffect(const std::string& animation, std::function<void()> done = {});

    std::string cell_;
    int value_ = 0;
    bool isBusy_ = false, isThreaded_ = false;
    Node* shadow_ = nullptr;
    Label *cellLabel_ = nullptr, *valueLabel_ = nullptr;
    Skeleton* effect_ = nullptr;
};

} // namespace HalvoGameCommon::BeadsPlay
