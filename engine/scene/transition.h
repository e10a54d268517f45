#pragma once

#include "engine/scene/scene.h"

namespace engine
{

// Stands on the stage while one scene gives way to another; both stay alive and
// are drawn by it. Derived transitions start their actions in onEnter() and call
// finish() when they are through. Input waits until then.
class TransitionScene : public Scene
{
public:
    bool init(float duration, Scene* incoming);

    float getDuration() const { return duration_; }
    Scene* getIncomingScene() const { return incoming_; }
    Scene* getOutgoingScene() const { return outgoing_; }

    // Shows the incoming scene and ends the transition. May be called at any time.
    void finish();

    void onEnter() override;
    void onExit() override;
    void visit(Renderer& renderer, const Affine& parentToWorld) override;

protected:
    friend class Director;

    // Which scenes visit() draws, from back to front; by default outgoing, incoming.
    virtual void visitScenes(Renderer& renderer, const Affine& toWorld);
    // Without what lies beyond the scene's edges, for one that moves.
    static void visitWithinEdges(Scene* scene, Renderer& renderer, const Affine& toWorld);

    Ref<Scene> incoming_, outgoing_;
    Ref<Scene> uncovered_; // by the pop that brought the transition; gives way to the incoming one
    float duration_ = 0;
    bool finished_ = false;
};

namespace transition
{
TransitionScene* fade(float duration, Scene* incoming, Color through = Color::black);
TransitionScene* crossFade(float duration, Scene* incoming);
TransitionScene* slideInFromRight(float duration, Scene* incoming);
TransitionScene* slideInFromLeft(float duration, Scene* incoming);
} // namespace transition

} // namespace engine
