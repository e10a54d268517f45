#include "ui/popups/popup_base.h"

#include <limits>

static constexpr int kTopmostZ = std::numeric_limits<int>::max();

PopupBase* PopupBase::create(Node* parent)
{
    return make<PopupBase>(parent);
}

PopupBase* PopupBase::create(Node* parent, Size contentSize)
{
    return make<PopupBase>(parent, contentSize);
}

bool PopupBase::init(Node* parent)
{
    Node* back = Node::create();
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [](Touch*) { return true; };
    listener->onTouchEnded = [this](Touch*) {
        if (allowDismissByTouchingOutside) closeByTap();
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, back);
    return PopupPanel::init(parent, back);
}

bool PopupBase::init(Node* parent, Size contentSize)
{
    if (!init(parent)) return false;
    setContentSize(contentSize);
    return true;
}

void PopupBase::show(Node*, bool animated)
{
    appear(animated, kTopmostZ);
}

void PopupBase::show(Node*, bool animated, float delay)
{
    appearLater(animated, delay);
}

void PopupBase::show(Node* node, bool animated, std::function<void()> whenDismissed)
{
    if (whenDismissed) dismissCallback = std::move(whenDismissed);
    show(node, animated);
}

void PopupBase::dismiss(bool animated)
{
    if (!animated && applyRetainForDismiss_)
        Director::getInstance()->getScheduler()->performOnMainThread([keep = Ref<PopupBase>(this)] {});
    PopupPanel::dismiss(animated);
}
