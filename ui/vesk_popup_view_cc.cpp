#include "ui/vesk_popup_view_cc.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/rounded_rect.h"
#include "ui/vesk_button_cc.h"
#include "ui/vesk_control.h"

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
    if (modal) modal->setChildModal(popup);
}

void VeskPopupViewCC::show(VeskLayerModal* modal, bool animated)
{
    link(modal, this);
    appear(animated, kPopupZ);
}

void VeskPopupViewCC::show(VeskLayerModal* modal, bool animated, float delay)
{
    link(modal, this);
    appearLater(animated, delay);
}

void VeskPopupViewCC::show(VeskLayerModal* modal, bool animated, std::function<void()> whenDismissed)
{
    if (whenDismissed) dismissCallback = std::move(whenDismissed);
    show(modal, animated);
}

void VeskPopupViewCC::dismiss(bool animated)
{
    leaveParentModal();
    PopupPanel::dismiss(animated);
}

void VeskPopupViewCC::cleanup()
{
    leaveParentModal();
    PopupPanel::cleanup();
}

void VeskPopupViewCC::setAllowDismissByTouchingOutsideV2(Node* area)
{
    Vec2 corner = convertToNodeSpace(area->convertToWorldSpace({0, 0}));
    Rect inside(corner, Size(convertToNodeSpace(area->convertToWorldSpace(area->getContentSize())) - corner));
    closeByTouch([this, inside](Vec2 point) { return !inside.contains(convertToNodeSpace(point)); });
}

// --- Information popup

VeskPopupViewCC* VeskPopupViewCC::createInfoPopup(Node* parent, Node* content, const std::vector<Node*>& extra)
{
    constexpr Color blue{23, 163, 232};
    constexpr float margin = 100, ruleHeight = 154, closeHeight = 77;

    Size size = {content->getContentSize().width + 2 * margin, content->getContentSize().height + 296};
    auto* popup = create(parent, size);
    if (!popup) return nullptr;
    popup->addChild(RoundedRect::create(size, 100, Color::white));
    content->setAnchorPoint({0.5f, 1});
    content->setPosition(size.width / 2, size.height - margin);
    popup->addChild(content);
    auto* rule = ColorLayer::create(blue, {size.width - 2 * margin, 2});
    rule->setPosition(margin, ruleHeight);
    popup->addChild(rule);
    for (Node* node : extra) popup->addChild(node);
    if (!extra.empty()) return popup;

    auto* icon = VeskButtonCC::createImageButton("common_ui/info_button_close.png");
    icon->setPosition(Vec2(margin, closeHeight));
    auto* text = VeskButtonCC::createButton();
    text->setTitle(getAppText("[onboard]close"), VeskFontManager::getInstance()->getVeskRegularFontName(false), 40,
                   blue);
    text->setPosition(Vec2(margin + icon->getContentSize().width + 10, closeHeight));
    text->drawUnderline();
    for (VeskButtonCC* button : {icon, text}) {
        button->setAnchorPoint({0, 0.5f});
        button->setZoomScale(0);
        button->addPressedBlock([popup] { popup->dismiss(true); });
        popup->addChild(button);
    }
    return popup;
}
