#include "ui/popups/general_popup_v2.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/cover.h"
#include "ui/palette.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/popups/message_panel.h"
#include "ui/popups/modal_around.h"
#include "ui/text/line_label.h"

static constexpr int kPopupZ = 9999;

GeneralPopupV2* GeneralPopupV2::create()
{
    return make<GeneralPopupV2>();
}

void GeneralPopupV2::alert(const std::string& message, std::function<void()> callback, Node* parent)
{
    auto* popup = create();
    popup->message = message;
    popup->callback = std::move(callback);
    popup->draw(Alert);
    (parent ? parent : Director::getInstance()->getRunningScene())->addChild(popup);
}

void GeneralPopupV2::confirm(const std::string& message, std::function<void()> callback)
{
    auto* popup = create();
    popup->message = message;
    popup->callback = std::move(callback);
    popup->draw(Confirm);
    Director::getInstance()->getRunningScene()->addChild(popup);
}

void GeneralPopupV2::getErrorMessageAndAlert(const std::string& errorCode)
{
    alert(LocalizationManager::getInstance()->getErrorMessageForKey(errorCode), {});
}

bool GeneralPopupV2::init()
{
    if (!Node::init()) return false;
    setName(kCoverName);
    setContentSize(Director::getInstance()->getWinSize());
    setLocalZOrder(kPopupZ);
    addChild(createTouchArea(getContentSize()));
    return true;
}

void GeneralPopupV2::onEnter()
{
    Node::onEnter();
    if (auto* screen = findModalAround(getParent())) screen->setChildModal(this);
}

void GeneralPopupV2::onExit()
{
    leaveParentModal();
    Node::onExit();
}

void GeneralPopupV2::backKeyPressed()
{
    type_ == Alert ? leave() : removeFromParent();
}

void GeneralPopupV2::draw(Type newType)
{
    type_ = newType;
    switch (type_) {
    case NoInternet:
        return drawNoInternet();
    case ChangeLanguage:
        return drawChangeLanguage();
    case Alert:
    case Confirm:
        return drawMessage();
    default:
        break;
    }
}

void GeneralPopupV2::addDim(int alpha)
{
    constexpr float kBeyond = 100; // whatever way the popup is moved
    Vec2 margin(kBeyond, kBeyond);
    auto* dim = ColorLayer::create(Color::black.withAlpha(alpha), Size(Vec2(getContentSize()) + margin * 2));
    dim->setPosition(Vec2() - margin);
    addChild(dim);
}

void GeneralPopupV2::leave()
{
    auto next = std::move(callback);
    removeFromParent();
    if (next) next();
}

// --- Messages

void GeneralPopupV2::drawNoInternet()
{
    addDim(153);
    auto* notice = MessagePanel::createNotice("alert_internet_connection_title", "alert_internet_connection_desc");
    notice->addOkButton([this] { leave(); });
    addChild(panel_ = notice);
}

void GeneralPopupV2::drawMessage()
{
    constexpr float kMessageY = 395, kRoom = 375, kLarge = 330, kSmaller = 0.8f, kGap = 20;
    addDim(153);
    auto* box = MessagePanel::create({1000, 820});
    addChild(panel_ = box);
    box->addWarningSign();
    box->addRule();
    auto style = MessagePanel::getMessageStyle(60, 1.4f, 800);
    style.highlightFontSize = 50;
    float middle = box->getContentSize().width / 2;
    auto* text = box->addText(message, style, {middle, kMessageY}, kRoom);
    if (text->getContentSize().height > kLarge) text->setScale(kSmaller);

    auto* ok = box->addOkButton([this] { leave(); });
    if (type_ == Alert) return;
    auto* cancel = box->addButton("[button]CANCEL", MessagePanel::getCancelStyle(), ok->getPosition() - Vec2(kGap, 0),
                                  [this] { removeFromParent(); });
    cancel->setAnchorPoint({1, 0.5f});
    ok->setAnchorPoint({0, 0.5f});
    ok->setPositionX(middle + kGap);
}

// --- Change of language

void GeneralPopupV2::drawChangeLanguage()
{
    constexpr Size kPanel{1367, 812}, kButton{380, 140};
    constexpr Color kLavender{178, 182, 255};
    constexpr float kGap = 20, kButtonY = 150;

    addDim(216);
    panel_ = RoundedRectV2::create(kPanel, 160, palette::sky);
    panel_->setAnchorPoint({0.5f, 0.5f});
    panel_->setPosition(getMiddle(this) - Vec2(0, getContentSize().height));
    panel_->setScale(getPhoneScale(kPanel));
    addChild(panel_);

    VeskLabelV2::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = 64;
    style.textColor = Color::white;
    style.size = {kPanel.width * 0.8f, 0};
    style.shrinkToFit = true;
    place(panel_, createLabel(getAppText("[description]changeLanguage"), style), {kPanel.width / 2, 500});

    auto* cancel = VeskShiftButtonCC::create(kButton, 5, 6, kLavender, palette::darkInk, palette::ink);
    cancel->setTitle(getAppText("[button]CANCEL"));
    cancel->addPressedCallback([this] { removeFromParent(); });
    auto* ok = VeskShiftButtonCC::create(kButton, 5, 6, palette::green, palette::darkInk, palette::ink);
    ok->setTitle(getAppText("[button]OK"));
    ok->addPressedCallback([this] {
        if (auto change = secondCallback) change();
    });
    for (auto* button : {cancel, ok})
        place(panel_, button, {kPanel.width / 2 + (button == ok ? kGap : -kGap), kButtonY},
              {button == ok ? 0.f : 1.f, 0.5f});
}

void GeneralPopupV2::open()
{
    if (type_ == ChangeLanguage) panel_->runAction(act::moveTo(0.2f, getMiddle(this)));
}
