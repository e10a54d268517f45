#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::Sticky
{

class StickyGroup;

// A sticky creature. Springs pull it to its goal and keep it at arm's length from its neighbours.
class StickyBody : public Node
{
public:
    enum class State { outside, inside, leaving, joining }; // the group that is counted

    static StickyBody* create(int colorIndex) { return make<StickyBody>(colorIndex); }
    using Node::init;
    bool init(int colorIndex);

    void updatePos(float seconds);
    void updateHands();
    void letGo();

    void startSweating();
    void startBecomingWhite(float seconds);
    void stopAllAnimations();

    bool isCounted() const { return state == State::inside || state == State::joining; }
    bool isSweating() const { return sweat_->isVisible(); }
    float getArmLength() const { return armLength_; }

    State state = State::outside;
    bool pickable = true, dragging = false, stretchSounded = false;
    Vec2 anchor, goal; // its place, and where it wants to be: there, or at the finger
    float goalScale = 1;
    StickyGroup *group = nullptr, *formerGroup = nullptr; // the former one has joined another as a whole
    StickyBody *leftNeighbour = nullptr, *rightNeighbour = nullptr;

private:
    Sprite* addPart(const std::string& picture);
    void reachFor(const StickyBody* neighbour, Sprite* hand);

    Color ownColor_;
    Vec2 velocity_;
    float armLength_ = 0;
    DrawNode* arms_ = nullptr;
    Sprite *leftHand_ = nullptr, *rightHand_ = nullptr, *sweat_ = nullptr, *body_ = nullptr;
    Sprite *faceNormal_ = nullptr, *faceHanging_ = nullptr;
};

} // namespace HalvoGameCommon::Sticky
