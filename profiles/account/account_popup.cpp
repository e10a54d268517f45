#include "profiles/account/account_popup.h"

#include "foundation/localization_manager.h"
#include "onboarding/forms/keyboard_lift.h"
#include "profiles/account/account_styles.h"
#include "ui/buttons/picture_button.h"
#include "ui/rounded_rect.h"
#include "ui/text/fitted_text.h"

static constexpr int kAboveAll = 9999;
static constexpr Color kDim{0, 0, 0, 178};
static constexpr float kPanelRadius = 140;

AccountPopup* AccountPopup::create()
{
    return make<AccountPopup>();
}

void AccountPopup::draw(Type newType)
{
    replies_.forget();
    removeAllChildren();
    panel_ = nullptr;
    closeAction_ = [this] { removeFromParent(); };
    type_ = newType;

    Size window = Director::getInstance()->getWinSize();
    setContentSize(window);
    setLocalZOrder(kAboveAll);
    addChild(ColorLayer::create(kDim, window));
    addChild(createTouchArea(window));

    switch (type_) {
    case ManageAccount:
        return askForAccount();
    case EmailRequired:
    case AddEmail:
        return drawNewEmail();
    case ChangeEmail:
        return drawChangeEmail();
    case ChangePassword:
    case PinPassword:
        return drawPassword();
    case ConnectPhone:
        return drawConnectPhone();
    case CancelWarning:
        return drawCancelWarning();
    case CancelCode:
        return drawCancelCode();
    default:
        return drawNotice();
    }
}

void AccountPopup::cleanup()
{
    replies_.forget();
    leaveParentModal();
    Node::cleanup();
}

void AccountPopup::backKeyPressed()
{
    Ref<Node> keep(this);
    if (auto leave = closeAction_) leave();
}

void AccountPopup::drawPanel(Size size)
{
    panel_ = place(this, RoundedRectV2::create(size, kPanelRadius, palette::paper), getMiddle(this));
    panel_->setName("accountPanel");
    panelCenterX_ = size.width / 2;
    KeyboardLift::addTo(panel_);
}

void AccountPopup::finish(const std::string& result)
{
    Ref<Node> keep(this);
    if (auto callback = std::exchange(completion, nullptr)) callback(result);
    removeFromParent();
}

void AccountPopup::showChange()
{
    if (changedCallback) changedCallback();
    draw(ManageAccount);
}

// --- What screens are made of

void AccountPopup::addText(const std::string& text, const VeskLabelV2::Property& style, float y)
{
    Onboarding201910::addText(panel_, text, style, {panelCenterX_, y});
}

void AccountPopup::addParagraph(const std::string& text, const VeskLabelV2::Property& style, float y, float mostHeight)
{
    place(panel_, createFittedText(text, style, {style.size.width, mostHeight}), {panelCenterX_, y});
}

VeskEditBox* AccountPopup::addBox(const std::string& name, const std::string& placeholderKey, float y, int width)
{
    auto* box = VeskEditBox::create();
    box->initWithInfo(getAppText(placeholderKey), accountStyles::editBox(width));
    box->setName(name);
    return place(panel_, box, {panelCenterX_, y});
}

VeskPushButton* AccountPopup::addButton(const std::string& name, const std::string& titleKey,
                                        const VeskPushButton::Property& style, Vec2 position, Action whenTapped)
{
    return Onboarding201910::addButton(panel_, name, titleKey.empty() ? "" : getAppText(titleKey), style, position,
                                       std::move(whenTapped));
}

VeskPushButton* AccountPopup::addSubmitButton(const std::string& titleKey, float y, int width, Action whenTapped)
{
    VeskPushButton* button =
        addButton("submit", titleKey, accountStyles::submitButton(width), {panelCenterX_, y}, std::move(whenTapped));
    button->setEnable(false);
    return button;
}

void AccountPopup::addCloseButton(Vec2 position, Action whenTapped)
{
    if (whenTapped) closeAction_ = std::move(whenTapped);
    addButton("close", "", accountStyles::closeButton(), position, closeAction_);
}

AccountPopup::Action AccountPopup::goTo(Type next)
{
    return [this, next] { draw(next); };
}
