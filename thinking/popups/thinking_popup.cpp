/*
 * Gives a popup its entrance and exit: show swells the content and then calls onShown, dismiss
 * fades everything and then lets PopupBase take the popup away. shown_ is true only between the
 * two, so a dismissal during the entrance, or a second one, does nothing.
 */
#include "thinking/popups/thinking_popup.h"

#include "foundation/vesk_util.h"
#include "ui/place.h"

bool ThinkingPopup::initWithContent(Node* parent, Node* content)
{
    if (!PopupBase::init(parent, parent->getContentSize())) return false;
    content_ = place(this, content, getMiddle(this));
    content_->setName("CONTENT");
    return true;
}

void ThinkingPopup::show(Node* parent, bool animated, std::function<void()> whenDismissed)
{
    // The base shows without animation, since the motion below takes its place.
    PopupBase::show(parent, false, std::move(whenDismissed));
    auto arrive = [this] {
        shown_ = true;
        onShown();
    };
    if (!animated) return arrive();
    backView->setOpacity(0);
    backView->runAction(ease::sineOut(act::fadeIn(0.18f)));
    content_->setScale(0.8f);
    content_->runAction(act::sequence({ease::backOut(act::scaleTo(0.3f, 1)), act::call(arrive)}));
}

void ThinkingPopup::dismiss(bool animated)
{
    constexpr float kSeconds = 0.15f;
    if (!std::exchange(shown_, false)) return;
    if (!animated) return PopupBase::dismiss(false);
    // Without cascading opacity the fade of the popup would not reach its children.
    VeskUtil::setCascadeOpacityEnabledAll(this);
    backView->runAction(ease::sineIn(act::fadeOut(kSeconds)));
    content_->runAction(ease::sineIn(act::scaleTo(kSeconds, 0.86f)));
    runAction(act::sequence({ease::sineIn(act::fadeOut(kSeconds)), act::call([this] { PopupBase::dismiss(false); })}));
}
