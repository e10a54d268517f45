#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/scene.h"
#include "engine/scene/view.h"

namespace engine
{

class ActionManager;
class EventDispatcher;
class Renderer;
class Scheduler;
class TransitionScene;

// Runs the frame loop over a stack of scenes. Every switch happens at the start
// of the next frame; of several in one frame only the last scene is shown.
class Director
{
public:
    static Director* getInstance();

    void setView(std::unique_ptr<View> view);
    View* getView() const { return view_.get(); }
    Size getWinSize() const; // points; also the visible size

    void runScene(Scene* scene);
    void replaceScene(Scene* scene);
    void pushScene(Scene* scene);
    void popScene();
    void popToRootScene();
    // The top leaves and `next` is shown without going on the stack; a transition
    // then replaces the new top by its incoming scene when it ends.
    void popSceneWithNext(Scene* next);
    // During a transition the incoming scene.
    Scene* getRunningScene() const;
    Scene* getPreviousScene() const;                              // just beneath the top, or null
    bool isSwitchDue() const { return next_ && next_ != shown_; } // at the start of the next frame
    int getStackSize() const { return int(stack_.size()); }
    bool isOnStack(const Scene* scene) const;
    // Ends the app.
    void end();
    bool isEnding() const { return ending_; }

    void stopLoop();
    void startLoop();
    bool isLoopRunning() const { return looping_; }
    void setFrameInterval(float seconds) { frameInterval_ = seconds; }
    float getFrameInterval() const { return frameInterval_; }
    // Where the frame's touches and keys come from.
    void setInputSource(std::function<void()> source) { input_ = std::move(source); }
    // Drawn over every scene and transition, and asked first about touches.
    void setOverlay(Node* overlay);
    Node* getOverlay() const { return overlay_; }
    // One frame: queued functions, scene switch, input, actions and callbacks,
    // drawing, autoreleased objects.
    void runFrame(float seconds);
    unsigned getFrameNumber() const { return frameNumber_; }
    // Off: frames go on undrawn, for those who only look now and then.
    void setDrawing(bool drawing) { drawing_ = drawing; }
    bool isDrawing() const { return drawing_ && renderer_; }
    void drawNow();
    // False when pictures for it are still being read; until then the last one stays.
    bool drawIfChanged();

    Scheduler* getScheduler() const { return scheduler_.get(); }
    ActionManager* getActionManager() const { return actions_.get(); }
    EventDispatcher* getEventDispatcher() const { return dispatcher_.get(); }
    Renderer* getRenderer() const { return renderer_.get(); }

    // Drops scenes, callbacks, listeners and the view; for tests and the end of the process.
    void reset();

private:
    friend class TransitionScene;

    Director();
    ~Director();
    void visitAll();
    void switchScene();
    void leave(Scene* scene);
    void endTransition(TransitionScene* transition);
    void settleTransition();
    void cleanUpLeft();
    bool isInUse(const Scene* scene) const;

    std::unique_ptr<View> view_;
    std::unique_ptr<Scheduler> scheduler_;
    std::unique_ptr<ActionManager> actions_;
    std::unique_ptr<EventDispatcher> dispatcher_;
    std::unique_ptr<Renderer> renderer_;
    std::vector<Ref<Scene>> stack_;
    std::vector<Ref<Scene>> left_; // off the stack, perhaps still on the screen
    Ref<Scene> shown_, next_;
    Ref<Node> overlay_;
    std::function<void()> input_;
    bool looping_ = true, ending_ = false, drawing_ = true;
    float frameInterval_ = 1 / 60.f;
    unsigned frameNumber_ = 0;
};

} // namespace engine
