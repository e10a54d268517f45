#include "onboarding/earlier/chinese_sms_auth_view.h"

#include "foundation/fields.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/earlier/chinese_signin_process.h"
#include "onboarding/earlier/chinese_signup_view.h"
#include "onboarding/earlier/phone_auth_helper.h"
#include "onboarding/earlier/vesk_web_popup_view.h"
#include "onboarding/styles.h"
#include "ui/buttons/text_link.h"
#include "ui/buttons/vesk_shift_button_cc.h"

using namespace Onboarding201910;

static void complain(const std::string& message)
{
    NativeAlert::show("错误", message, "确认");
}

VeskPopupViewCC* ChineseSMSAuthView::create(const std::function<void(bool)>& signedIn)
{
    ChineseSigninProcess* process = ChineseSigninProcess::getInstance();
    if (signedIn) process->completionCallback = signedIn;
    if (process->phoneVerified) return ChineseSignupView::create();
    return make<ChineseSMSAuthView>();
}

bool ChineseSMSAuthView::init()
{
    if (!initPanel("注册")) return false;
    setName("ChineseSMSAuthView");
    phoneField_ = addRow(0, "phone", "手机号码");
    phoneField_->addEventListener([](TextField* field, TextField::Event event) {
        if (event == TextField::Event::attached && field->getString().empty()) field->setString("+86");
    });
    addCodeButtons();
    codeField_ = addRow(1, "code", "验证码");
    addMainButton(1, "下一步", [this] { submitPinNumber(); });
    addAgreement();
    addSignInFooter();
    return true;
}

void ChineseSMSAuthView::addCodeButtons()
{
    auto* icon = VeskShiftButtonCC::create({116, 90}, 4, 8, Color::white, palette::blue, palette::blue);
    icon->addChildToFront(Sprite::create("china/singin-forChina_button_send.png"));
    icon->addPressedCallback([this] { submitPhoneNumber(); });
    icon->setName("ask");
    Vec2 position = getPlaceBeside(0) - Vec2(0, 78);
    place(this, icon, position, anchor::left);

    VeskPushButton::Property words;
    words.fontSize = 40;
    words.fontColor = palette::blue;
    words.buttonSize = {260, 120};
    addButton(this, "askInWords", "获取验证码", words, position + Vec2(240, 0), [this] { submitPhoneNumber(); });
}

void ChineseSMSAuthView::addAgreement()
{
    VeskLabelV2::Property style = styles::text(40, palette::ink.withAlpha(128));
    style.underlineHighlight = true;
    VeskLabelV2* text =
        addText(this, "点击“下一步”，我已同意{用户协议}与{隐私政策}", style, kBelowSecondRow, anchor::bottomLeft);
    auto show = [this](const char* file) {
        return [this, file] {
            VeskWebPopupView::create(nullptr, "", Files::getInstance()->getString(file))->show(this, true);
        };
    };
    TextLink::addToRun(text, 0, show("china/TOS.html"))->setName("terms");
    TextLink::addToRun(text, 1, show("china/privacy.html"))->setName("privacy");
}

void ChineseSMSAuthView::submitPhoneNumber()
{
    if (VeskUtil::trim(phoneField_->getString()).empty()) return complain("请输入手机号码");
    auto onReply = [this](bool succeeded, Json::Value& reply) {
        if (!succeeded) return complain("请连接到互联网，然后重试。");
        codeSent_ = true;
        if (PhoneAuthHelper::sendSMS(fields::getText(reply, "zone"), fields::getText(reply, "phone")))
            NativeAlert::show("已发送", "请在5分钟内输入验证码", "确认");
        else
            complain("此设备无法发送验证码");
    };
    NetworkManagerCC::getInstance()->servicePhoneSMSSend(AccountManagerCC::getInstance()->getAccountId(),
                                                         phoneField_->getString(), replies_.guard(onReply));
}

void ChineseSMSAuthView::submitPinNumber()
{
    if (!codeSent_) return complain("请先输入手机号码");
    if (VeskUtil::trim(codeField_->getString()).empty()) return complain("请输入验证码");
    auto onReply = [this](bool succeeded, Json::Value&) {
        if (!succeeded) return complain("请输入正确的验证码");
        ChineseSigninProcess::getInstance()->phoneVerified = true;
        goOnWith(ChineseSignupView::create());
    };
    NetworkManagerCC::getInstance()->servicePhoneAuth(AccountManagerCC::getInstance()->getAccountId(),
                                                      phoneField_->getString(), codeField_->getString(),
                                                      replies_.guard(onReply));
}
