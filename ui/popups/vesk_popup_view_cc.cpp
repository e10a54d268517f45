/*
 * Adds the back key and some ready-made content to the sliding panel. The show functions link the
 * popup to the modal below it and then let the panel appear. Both dismiss and cleanup undo that
 * link, so the back key returns to the modal whichever way the popup goes.
 */
#include "ui/popups/vesk_popup_view_cc.h"

#include "foundation/localization_manager.h"
#include "ui/buttons/icon_link.h"
#include "ui/buttons/vesk_control.h"
#include "ui/palette.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"

static constexpr int kPopupZ = 9999;

VeskPopupViewCC* VeskPopupViewCC::create(Node* parent)
{
    return make<VeskPopupViewCC>(parent);
}

VeskPopupViewCC* VeskPopupViewCC::create(Node* parent, Size contentSize)
{
    return make<VeskPopupViewCC>(parent, contentSize);
}

bool VeskPopupViewCC::init(Node* parent)
{
    return PopupPanel::init(parent, VeskControl::create(), 1.1f);
}

bool VeskPopupViewCC::init(Node* parent, Size contentSize)
{
    if (!init(parent)) return false;
    setContentSize(contentSize);
    return true;
}

// --- Showing

static void link(VeskLayerModal* modal, VeskLayerModal* popup)
{
    // Without a modal the popup is still shown, but no link brings it the back key.
    if (modal) modal->setChildModal(popup);
}

void VeskPopupViewCC::show(VeskLayerModal* modal, bool animated)
{
    link(modal, this);
    appear(animated, kPopupZ);
}

void VeskPopupViewCC::show(VeskLayerModal* modal, bool animated, float delay)
{
    // The link is made before the delay, so the back key already reaches the popup while it waits.
    link(modal, this);
    appearLater(animated, delay);
}

void VeskPopupViewCC::show(VeskLayerModal* modal, bool animated, std::function<void()> whenDismissed)
{
    // An empty function leaves a callback that was set earlier in place.
    if (whenDismissed) dismissCallback = std::move(whenDismissed);
    show(modal, animated);
}

void VeskPopupViewCC::dismiss(bool animated)
{
    // From here on the back key belongs to the modal again, even while the panel is still on its
    // way out.
    leaveParentModal();
    PopupPanel::dismiss(animated);
}

void VeskPopupViewCC::cleanup()
{
    // This covers a popup that is removed without dismiss. After a dismiss the link is already
    // gone and the call does nothing.
    leaveParentModal();
    PopupPanel::cleanup();
}

void VeskPopupViewCC::setAllowDismissByTouchingOutsideV2(Node* area)
{
    // Two opposite corners of the area are brought into the popup's own coordinates. The rectangle
    // is then kept as a copy, while each touch is converted when it comes, so the test still fits
    // after the popup has moved or been scaled.
    Vec2 corner = convertToNodeSpace(area->convertToWorldSpace({0, 0}));
    Rect inside(corner, Size(convertToNodeSpace(area->convertToWorldSpace(area->getContentSize())) - corner));
    closeByTouch([this, inside](Vec2 point) { return !inside.contains(convertToNodeSpace(point)); });
}

// --- Information popup

VeskPopupViewCC* VeskPopupViewCC::createInfoPopup(Node* parent, Node* content, const std::vector<Node*>& extra)
{
    constexpr float margin = 100, ruleHeight = 154, closeHeight = 77;

    // The 296 are the margin of 100 above the content and 196 below it. The rule lies at 154 and
    // is 2 thick, which leaves 40 between it and the content.
    Size size = {content->getContentSize().width + 2 * margin, content->getContentSize().height + 296};
    auto* popup = create(parent, size);
    if (!popup) return nullptr;
    popup->setScale(getPhoneScale(size));
    popup->addChild(RoundedRect::create(size, 100, Color::white));
    place(popup, content, {size.width / 2, size.height - margin}, anchor::top);
    auto* rule = ColorLayer::create(palette::blue, {size.width - 2 * margin, 2});
    rule->setPosition(margin, ruleHeight);
    popup->addChild(rule);
    for (Node* node : extra) popup->addChild(node);
    // Extra nodes keep the positions their caller gave them.
    if (!extra.empty()) return popup;

    popup->addCloseLink(popup, "[onboard]close", {margin, closeHeight});
    return popup;
}

void VeskPopupViewCC::addCloseLink(Node* panel, const std::string& textKey, Vec2 place)
{
    VeskLabelV2::Property style;
    style.fontSize = 40;
    style.textColor = palette::blue;
    style.underlineAll = true;
    // The link calls back into this popup, so `panel` must not outlive it.
    auto* link = IconLink::create(Sprite::create("common_ui/info_button_close.png"), getAppText(textKey), style,
                                  [this] { closeByTap(); });
    link->setName("close");
    link->setPosition(place);
    panel->addChild(link);
}
