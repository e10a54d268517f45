#pragma once

#include <optional>

#include "games/measuring/beads_play/rope_chain.h"

namespace HalvoGameCommon::BeadsPlay
{

// The rope with its head, which eases after a target, and its tail. Its coordinates are its parent's.
class BeadRope : public Node
{
public:
    static BeadRope* create(Size field) { return make<BeadRope>(field); }
    using Node::init;
    bool init(Size field);

    Vec2 target;

    // --- Each frame, in this order
    void steerHead(bool mayMove);
    void trail();

    void lineUp(Vec2 end); // from now on it goes straight to the left from there
    void showGuide();      // a pulse around the head
    void hideGuide();
    void hideWhatIsLeftOfTheScreen();

    Node* getHead() const { return head_; }
    Vec2 getVertex(int index) const;

private:
    void placeCord();

    RopeChain chain_;
    float pull_ = 0;
    std::optional<Vec2> lineEnd_;
    Node *head_ = nullptr, *guide_ = nullptr, *tail_ = nullptr;
    std::vector<Node*> cord_;
};

} // namespace HalvoGameCommon::BeadsPlay
