#include "gamekit/guides/idle_timer.h"

namespace HalvoGameCommon
{

IdleTimer* IdleTimer::create(float seconds, std::function<void()> prompt)
{
    auto* timer = make<IdleTimer>();
    timer->seconds_ = seconds;
    timer->prompt_ = std::move(prompt);
    return timer;
}

void IdleTimer::start(float firstWait)
{
    started_ = true;
    left_ = firstWait;
}

void IdleTimer::onEnter()
{
    constexpr int kBeforeAllNodes = -1;
    Node::onEnter();
    scheduleUpdate();
    listener_ = TouchListener::create();
    listener_->onTouchBegan = [this](Touch* touch) { return press(touch); };
    listener_->onTouchEnded = listener_->onTouchCancelled = [this](Touch* touch) { fingers_.erase(touch->getId()); };
    Director::getInstance()->getEventDispatcher()->addListenerWithFixedPriority(listener_, kBeforeAllNodes);
}

void IdleTimer::onExit()
{
    Director::getInstance()->getEventDispatcher()->removeListener(listener_);
    fingers_.clear();
    Node::onExit();
}

bool IdleTimer::press(Touch* touch)
{
    fingers_.insert(touch->getId());
    left_ = seconds_;
    return true;
}

void IdleTimer::update(float seconds)
{
    if (!started_ || !fingers_.empty()) return;
    left_ -= seconds;
    if (left_ > 0) return;
    left_ = seconds_;
    if (auto prompt = prompt_) prompt();
}

} // namespace HalvoGameCommon
