#include "onboarding/accounts/account_view.h"

#include "foundation/vesk_font_manager.h"
#include "onboarding/styles.h"
#include "ui/buttons/icon_link.h"
#include "ui/buttons/text_link.h"
#include "ui/phone_scale.h"
#include "ui/text/fitted_text.h"

using namespace Onboarding201910;

static constexpr float kTitleSize = 80, kLinkSize = 40;

bool AccountView::initPanel(Size size, float radius)
{
    if (!VeskPopupViewCC::init(nullptr, size)) return false;
    setScale(getPhoneScale(size));
    addChild(RoundedRect::create(size, radius, Color::white));
    fields_ = VeskTextFieldParent::create(this);
    return true;
}

void AccountView::dismiss(bool animated)
{
    if (fields_) fields_->detachAll();
    replies_.forget();
    VeskPopupViewCC::dismiss(animated);
}

void AccountView::onExit()
{
    replies_.forget();
    VeskPopupViewCC::onExit();
}

void AccountView::addTitle(const std::string& text, Vec2 topLeft)
{
    VeskLabelV2::Property style = styles::line(kTitleSize, getContentSize().width - 2 * topLeft.x);
    style.fontName = VeskFontManager::getInstance()->getVeskLightFontName();
    addText(this, text, style, topLeft, anchor::topLeft);
}

void AccountView::addMessage(const std::string& text, Vec2 topLeft, float height, float fontSize)
{
    VeskLabelV2::Property style = styles::text(fontSize, kGreyText);
    style.size.width = getContentSize().width - 2 * topLeft.x;
    style.lineSpacing = 1.3f;
    place(this, createFittedText(text, style, {style.size.width, height}), topLeft, anchor::topLeft);
}

VeskTextFieldCC* AccountView::addField(const std::string& name, const std::string& placeholder, const FieldLook& look,
                                       Vec2 topLeft, Color frame)
{
    Node* box = place(this, RoundedRect::create(look.size, look.radius, frame), topLeft, anchor::topLeft);
    box->setName(name);
    auto* field = VeskTextFieldCC::create(placeholder, look.fontSize);
    field->setTextColor(palette::ink);
    field->setTouchAreaEnabled(true);
    field->setTouchSize({look.size.width - look.inset, look.size.height});
    field->textFieldParent = fields_;
    return place(box, field, {look.inset, look.size.height / 2}, anchor::left);
}

Node* AccountView::addLink(Node* panel, const std::string& name, const std::string& text, Vec2 position, Vec2 point,
                           std::function<void()> whenTapped)
{
    Node* link = TextLink::create(text, styles::line(kLinkSize, 480, palette::ink), std::move(whenTapped));
    link->setName(name);
    return place(panel, link, position, point);
}

Node* AccountView::addCrossLink(Node* panel, const std::string& picture, const std::string& text, Vec2 position,
                                std::function<void()> whenTapped)
{
    VeskLabelV2::Property style = styles::text(kLinkSize, palette::ink);
    style.underlineHighlight = true;
    Node* link = IconLink::create(Sprite::create(picture), "{" + text + "}", style, std::move(whenTapped));
    link->setName("close");
    return place(panel, link, position, anchor::left);
}

LoginManagerCC::Callback AccountView::closeOnSuccess(std::function<void()> afterwards)
{
    return [close = replies_.guard([this] { dismiss(true); }), afterwards](bool succeeded, auto) {
        if (!succeeded) return;
        close();
        if (afterwards) afterwards();
    };
}
