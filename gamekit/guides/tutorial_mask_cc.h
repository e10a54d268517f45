#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{

class ClickHand;

// Shows a child what to touch: all is dark but for a hole around the target, and a hand
// demonstrates what to do. Add it above the game.
class TutorialMaskCC : public Layer
{
public:
    // When it blocks, only the target below `root` can be touched, and children of `root` in
    // front of z 50000.
    static TutorialMaskCC* create(Node* root, bool blocksTouches);
    using Layer::init;
    bool init(Node* root, bool blocksTouches);

    // The hole has the target's own size unless told, and follows it. Null: no hole, no darkness.
    void setTarget(Node* target);
    void setTarget(Node* target, Size size, Vec2 offset = {});
    void disableTouchExceptTarget(); // again, for nodes that have come since

    // What the hand does with the target, over and over.
    void fingerPress();
    void fingerDragTo(Vec2 worldPoint);
    void fingerMove(Vec2 from, Vec2 to); // from here on in the target's own coordinates
    void fingerTrace2(const std::vector<Vec2>& points);
    void fingerTrace(const std::vector<Vec2>& points); // from its middle

    void onEnter() override;
    void onExit() override;
    void update(float) override;

private:
    Vec2 getCenter() const;
    Vec2 toMask(Vec2 ownPoint) const;
    void showHand(float fade);

    Ref<Node> target_;
    Node* root_ = nullptr;
    bool blocksTouches_ = false, handFollows_ = false;
    DrawNode *hole_ = nullptr, *band_ = nullptr;
    Node* darkness_ = nullptr;
    ClickHand* hand_ = nullptr;
};

} // namespace HalvoGameCommon
