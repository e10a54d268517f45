#include "engine/widgets/control_button.h"

#include <algorithm>

#include "engine/widgets/label_font.h"

namespace engine
{

static constexpr float kZoom = 1.1f;

ControlButton* ControlButton::create(const std::string& title, const std::string& fontName, float fontSize)
{
    return make<ControlButton>(createLabel(title, fontName, fontSize), nullptr);
}

ControlButton* ControlButton::create(NineSlice* background)
{
    return make<ControlButton>(nullptr, background);
}

bool ControlButton::init(Label* title, NineSlice* background)
{
    if (!Control::init()) return false;
    setAnchorPoint({0.5f, 0.5f});
    title_ = title;
    background_ = background;
    if (background_) {
        preferred_ = background_->getOriginalSize();
        addChild(background_, 0);
    }
    if (title_) addChild(title_, 1);
    needsLayout();
    return true;
}

void ControlButton::setHighlightedBackground(NineSlice* background)
{
    if (highlightedBackground_) removeChild(highlightedBackground_);
    highlightedBackground_ = background;
    if (background) addChild(background, 0);
    needsLayout();
}

void ControlButton::setPreferredSize(Size size)
{
    preferred_ = size;
    needsLayout();
}

void ControlButton::needsLayout()
{
    Size title = title_ ? title_->getContentSize() : Size();
    Size size(std::max(preferred_.width, title.width), std::max(preferred_.height, title.height));
    setContentSize(size);
    for (auto& part : {Ref<Node>(title_), Ref<Node>(background_), Ref<Node>(highlightedBackground_)})
        if (part) part->setPosition(Vec2(size) / 2);
    bool pressed = isHighlighted() && highlightedBackground_;
    for (auto& picture : {background_, highlightedBackground_})
        if (picture) picture->setContentSize(size);
    if (background_) background_->setVisible(!pressed);
    if (highlightedBackground_) highlightedBackground_->setVisible(pressed);
    if (zoomed_ != (zooms_ && isHighlighted())) {
        zoomed_ = !zoomed_;
        setScale(getScaleX() * (zoomed_ ? kZoom : 1 / kZoom), getScaleY() * (zoomed_ ? kZoom : 1 / kZoom));
    }
}

bool ControlButton::onTouchBegan(Touch* touch)
{
    if (!isEnabled() || !isVisible() || !hasVisibleParents() || !isTouchInside(touch)) return false;
    setHighlighted(true);
    sendEvents(ControlEvent::touchDown);
    return true;
}

void ControlButton::onTouchMoved(Touch* touch)
{
    bool inside = isTouchInside(touch);
    if (inside == isHighlighted()) {
        sendEvents(inside ? ControlEvent::dragInside : ControlEvent::dragOutside);
    } else {
        setHighlighted(inside);
        sendEvents(inside ? ControlEvent::dragEnter : ControlEvent::dragExit);
    }
}

void ControlButton::onTouchEnded(Touch* touch)
{
    setHighlighted(false);
    sendEvents(isTouchInside(touch) ? ControlEvent::touchUpInside : ControlEvent::touchUpOutside);
}

void ControlButton::onTouchCancelled(Touch*)
{
    setHighlighted(false);
    sendEvents(ControlEvent::touchCancel);
}

} // namespace engine
