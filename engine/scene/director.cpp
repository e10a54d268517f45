#include "engine/scene/director.h"

#include <algorithm>

#include "engine/action/action.h"
#include "engine/drawing/file_textures.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/texture.h"
#include "engine/scene/events.h"
#include "engine/scene/scheduler.h"
#include "engine/scene/transition.h"
#include "engine/services/audio_engine.h"

namespace engine
{

static constexpr Size kSizeWithoutView{2048, 1536};

Director* Director::getInstance()
{
    // Never destroyed: nodes may outlive everything else.
    static Director* director = new Director;
    return director;
}

Director::Director()
    : scheduler_(std::make_unique<Scheduler>()), actions_(std::make_unique<ActionManager>()),
      dispatcher_(std::make_unique<EventDispatcher>())
{
}

Director::~Director() = default;

void Director::setView(std::unique_ptr<View> view)
{
    TextureCache::getInstance()->clear(); // they are the old view's
    renderer_.reset();
    view_ = std::move(view);
    if (view_) renderer_ = std::make_unique<Renderer>();
}

Size Director::getWinSize() const
{
    return view_ ? view_->getVisibleSize() : kSizeWithoutView;
}

// --- The stack. Calls only note what is to be shown next.

void Director::runScene(Scene* scene)
{
    pushScene(scene);
}

void Director::replaceScene(Scene* scene)
{
    if (!scene) return;
    Ref<Scene> keep(scene); // it may be the very scene on top
    if (!stack_.empty()) {
        leave(stack_.back());
        stack_.pop_back();
    }
    pushScene(scene);
}

void Director::pushScene(Scene* scene)
{
    if (!scene) return;
    stack_.push_back(scene);
    next_ = scene;
}

void Director::popScene()
{
    if (!stack_.empty()) {
        leave(stack_.back());
        stack_.pop_back();
    }
    if (stack_.empty())
        end();
    else
        next_ = stack_.back();
}

void Director::popToRootScene()
{
    while (stack_.size() > 1) {
        leave(stack_.back());
        stack_.pop_back();
    }
    if (!stack_.empty()) next_ = stack_.back();
}

void Director::popSceneWithNext(Scene* next)
{
    Ref<Scene> keep(next);
    popScene();
    if (ending_ || !next) return;
    next_ = next;
    if (auto* transition = dynamic_cast<TransitionScene*>(next)) transition->uncovered_ = stack_.back();
}

Scene* Director::getRunningScene() const
{
    Scene* scene = shown_ ? shown_ : next_;
    auto* transition = dynamic_cast<TransitionScene*>(scene);
    return transition ? transition->getIncomingScene() : scene;
}

Scene* Director::getPreviousScene() const
{
    return stack_.size() < 2 ? nullptr : stack_[stack_.size() - 2].get();
}

bool Director::isOnStack(const Scene* scene) const
{
    return std::find(stack_.begin(), stack_.end(), scene) != stack_.end();
}

void Director::end()
{
    ending_ = true;
}

// --- Switching. A scene is cleaned up once it is both off the screen and off the stack.

void Director::leave(Scene* scene)
{
    if (std::find(left_.begin(), left_.end(), scene) == left_.end()) left_.push_back(scene);
}

bool Director::isInUse(const Scene* scene) const
{
    if (scene == shown_.get() || scene == next_.get()) return true;
    if (isOnStack(scene)) return true;
    auto holds = [&](Scene* shown) {
        auto* transition = dynamic_cast<TransitionScene*>(shown);
        return transition && (scene == transition->getIncomingScene() || scene == transition->getOutgoingScene());
    };
    return holds(shown_) || holds(next_) || std::any_of(stack_.begin(), stack_.end(), holds);
}

void Director::cleanUpLeft()
{
    std::vector<Ref<Scene>> left;
    left.swap(left_);
    for (auto& scene : left) {
        if (isInUse(scene))
            left_.push_back(scene);
        else
            scene->cleanup();
    }
}

void Director::endTransition(TransitionScene* transition)
{
    Ref<Scene> incoming = transition->getIncomingScene();
    Scene* replaced = transition->uncovered_ ? transition->uncovered_.get() : transition;
    auto place = std::find(stack_.begin(), stack_.end(), replaced);
    if (place != stack_.end()) {
        if (*place != incoming) leave(*place);
        *place = incoming;
    }
    if (!next_ || next_ == transition) next_ = incoming;
}

// Whatever comes next, a transition on the screen first gives way to its incoming scene.
void Director::settleTransition()
{
    auto* transition = dynamic_cast<TransitionScene*>(shown_.get());
    if (!transition) return;
    transition->finish();
    next_ = nullptr;
    Ref<Scene> keep = shown_;
    shown_ = transition->getIncomingScene();
    transition->onExit();
    transition->cleanup();
    if (transition->getOutgoingScene()) leave(transition->getOutgoingScene());
    dispatcher_->setBlocked(false);
}

void Director::switchScene()
{
    if (isSwitchDue()) {
        Ref<Scene> next = next_;
        settleTransition();
        if (next_) next = next_; // the scenes have wishes of their own as a transition ends
        next_ = nullptr;
        if (next != shown_) {
            Ref<Scene> old = shown_;
            auto* transition = dynamic_cast<TransitionScene*>(next.get());
            if (transition) {
                transition->outgoing_ = old;
                dispatcher_->setBlocked(true);
            } else if (old) {
                old->onExitTransitionDidStart();
                old->onExit();
            }
            if (old) leave(old);
            shown_ = next;
            next->onEnter();
            if (!transition) next->onEnterTransitionDidFinish();
        }
        // Once the new scene has been drawn by itself
        if (!dynamic_cast<TransitionScene*>(shown_.get()))
            scheduler_->performOnMainThread([] { FileTextures::getInstance()->evictHidden(); });
    }
    if (next_ == shown_) next_ = nullptr;
    if (!left_.empty()) cleanUpLeft();
}

// --- The frame

void Director::stopLoop()
{
    looping_ = false;
}
void Director::startLoop()
{
    looping_ = true;
}

void Director::setOverlay(Node* overlay)
{
    if (overlay_ == overlay) return;
    if (overlay_ && overlay_->isRunning()) overlay_->onExit();
    overlay_ = overlay;
    if (overlay_) overlay_->onEnter();
}

void Director::runFrame(float seconds)
{
    ++frameNumber_;
    scheduler_->runQueued();
    switchScene();
    if (input_) input_();
    actions_->update(seconds);
    scheduler_->update(seconds);
    AudioEngine::getInstance()->update();
    if (drawing_) drawIfChanged();
    Object::releaseAutoreleased();
}

void Director::visitAll()
{
    if (shown_) shown_->visit(*renderer_, {});
    if (overlay_) overlay_->visit(*renderer_, {});
}

bool Director::drawIfChanged()
{
    return !renderer_ || renderer_->draw([this] { visitAll(); });
}

void Director::drawNow()
{
    if (renderer_) renderer_->drawWhole([this] { visitAll(); });
}

void Director::reset()
{
    setOverlay(nullptr);
    for (auto& scene : stack_) leave(scene);
    stack_.clear();
    next_ = nullptr;
    if (shown_) {
        settleTransition();
        next_ = nullptr;
        Ref<Scene> last = shown_;
        shown_ = nullptr;
        if (last->isRunning()) last->onExit();
        leave(last);
    }
    cleanUpLeft();
    left_.clear();
    input_ = nullptr;
    actions_->clear();
    scheduler_->clear();
    Object::releaseAutoreleased();
    dispatcher_->clear();
    setView(nullptr);
    looping_ = drawing_ = true;
    ending_ = false;
}

} // namespace engine
