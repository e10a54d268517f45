#include "onboarding/forms/phone_code_form.h"

#include <cmath>

#include "foundation/fields.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "net/network_manager_cc.h"
#include "net/reply_guard.h"
#include "onboarding/forms/form_alerts.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

static constexpr std::string_view kPrefix = "+86";
static constexpr int kLongestNumber = 15, kCountdownSeconds = 60;
static constexpr size_t kCodeLength = 6;
static constexpr float kInset = 50, kRuleWidth = 1135;

static VeskEditBox* createBox(const std::string& name, const std::string& placeholderKey,
                              const VeskEditBox::Property& style)
{
    auto* box = VeskEditBox::create();
    box->initWithInfo(getAppText(placeholderKey), style);
    box->setAnchorPoint({0.5f, 0.5f});
    box->setName(name);
    return box;
}

static VeskLabelV2* addInsetLabel(VeskEditBox* box, const std::string& text, const VeskLabelV2::Property& style)
{
    auto* label = createLabel(text, style);
    place(box, label, {kInset, box->getContentSize().height / 2}, anchor::left);
    return label;
}

PhoneCodeForm* PhoneCodeForm::create(const Look& look, const ReplyGuard* replies)
{
    return make<PhoneCodeForm>(look, replies);
}

VeskEditBox* PhoneCodeForm::createNumberBox(const VeskEditBox::Property& box, const VeskLabelV2::Property& prefix)
{
    VeskEditBox::Property style = box;
    style.textWidthRatio = 0.64f; // clear of the prefix
    VeskEditBox* number = createBox("phone", "[signin]phone_number", style);
    number->setMaxLength(kLongestNumber);
    number->setPhoneEnabled();
    addInsetLabel(number, std::string(kPrefix), prefix);
    return number;
}

std::string PhoneCodeForm::readNumber(const VeskEditBox* numberBox)
{
    std::string number = numberBox->getString();
    return number.starts_with(kPrefix) ? number.substr(kPrefix.size()) : number;
}

bool PhoneCodeForm::init(const Look& look, const ReplyGuard* replies)
{
    if (!Node::init()) return false;
    replies_ = replies;

    numberBox_ = createNumberBox(look.box, look.prefix);
    numberBox_->setPositionY(look.numberY);
    addChild(numberBox_);
    askButton_ = addButton("ask", look.askKey, look.askButton, look.askY, [this] { checkNumber(); });
    numberBox_->textChangedCallback = [this](const std::string& text) { askButton_->setEnable(!text.empty()); };

    addCodeBox(look);
    auto* rule = ColorLayer::create(palette::blue, {kRuleWidth, look.ruleHeight});
    rule->setPosition(-kRuleWidth / 2, look.ruleY);
    addChild(rule);
    VeskPushButton* ok = addButton("ok", "[button]OK", look.okButton, look.okY, [this] {
        if (auto callback = confirmCallback) callback();
    });
    codeBox_->textChangedCallback = [ok](const std::string& text) { ok->setEnable(text.size() == kCodeLength); };
    return true;
}

VeskPushButton* PhoneCodeForm::addButton(const std::string& name, const std::string& titleKey,
                                         const VeskPushButton::Property& style, float y,
                                         std::function<void()> whenTapped)
{
    auto* button = VeskPushButton::create();
    button->drawWithProperty(getAppText(titleKey), style, [whenTapped](const std::string&) {
        TextInput::getInstance()->close();
        whenTapped();
    });
    button->setPositionY(y);
    button->setEnable(false);
    addChild(button, 0, name);
    return button;
}

void PhoneCodeForm::addCodeBox(const Look& look)
{
    VeskEditBox::Property style = look.box;
    style.textWidthRatio = 0.64f; // clear of the countdown
    codeBox_ = createBox("code", "[signin]pin_number_6digit", style);
    codeBox_->setPositionY(look.codeY);
    codeBox_->setNumericEnabled();
    codeBox_->setEnable(false);
    addChild(codeBox_);
    countdown_ = addInsetLabel(codeBox_, "", look.countdown);
    countdown_->runAction(act::repeatForever(act::sequence({act::call([this] { countDown(); }), act::delay(1)})));
}

int PhoneCodeForm::getRemainingSeconds() const
{
    double seconds = std::ceil(countdownEnd_ - VeskUtil::getCurrentTimeOfDouble());
    return seconds > 0 && seconds <= kCountdownSeconds ? int(seconds) : 0; // more: the clock has been set back
}

void PhoneCodeForm::countDown()
{
    int seconds = getRemainingSeconds();
    countdown_->setVisible(seconds > 0);
    if (seconds > 0) countdown_->changeText(fillText(getAppText("[signin]remain_time_sec"), {std::to_string(seconds)}));
}

// --- Requests

void PhoneCodeForm::checkNumber()
{
    number_ = readNumber(numberBox_);
    auto onReply = [this](bool succeeded, Json::Value& reply) {
        if (!succeeded) return ::reportFailure(reply);
        isNewNumber_ = !fields::getFlag(reply, "connected");
        if (isNewNumber_ || knownNumberKey.empty()) return requestCode();
        numberBox_->setWrong();
        showNotice(getAppText(knownNumberKey));
    };
    NetworkManagerCC::getInstance()->accountCheckPhoneNumber(number_, replies_->guard(onReply));
    if (askCallback) askCallback(getRemainingSeconds() > 0);
}

void PhoneCodeForm::requestCode()
{
    auto onReply = [this](bool succeeded, Json::Value& reply) {
        bool wasSentJustNow = fields::getText(reply, "errorCode") == "CA36"; // and may still be typed
        if (succeeded || wasSentJustNow) codeBox_->setActive(false);
        if (!succeeded) return reportFailure(reply);
        showNotice(getAppText("[signin]msg_pin_phone_sent"));
        askButton_->setTitle(getAppText("[signin]pin_number_resend"));
        countdownEnd_ = VeskUtil::getCurrentTimeOfDouble() + kCountdownSeconds;
    };
    NetworkManagerCC::getInstance()->accountRequestSMS(number_, replies_->guard(onReply));
}

void PhoneCodeForm::reportFailure(const Json::Value& reply) const
{
    ::reportFailure(reply, {{"CA32", {numberBox_}}, {"CA38", {codeBox_}}});
}
