#include "onboarding/check_agreement_popup.h"

#include "app/app_controller.h"
#include "foundation/fields.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/bridges/social_login.h"
#include "onboarding/check_box.h"
#include "onboarding/document_popup.h"
#include "onboarding/forms/form_alerts.h"
#include "onboarding/forms/lead_home.h"
#include "onboarding/styles.h"
#include "ui/buttons/text_link.h"
#include "ui/buttons/vesk_toggle.h"
#include "ui/phone_scale.h"
#include "ui/rounded_rect.h"
#include "ui/text/fitted_text.h"

namespace Onboarding201910
{

static constexpr Size kSheet{1958, 726}, kKoreanCard{1796, 1322};
static constexpr float kRadius = 140, kTextSize = 50;

static VeskToggle* addToggle(Node* card, const std::string& name, const VeskToggle::Property& look, Vec2 place, bool on,
                             std::function<void(bool)> changed)
{
    auto* toggle = VeskToggle::create();
    toggle->drawWithProperty(look, std::move(changed));
    toggle->setAnchorPoint(anchor::middle);
    toggle->setPosition(place);
    toggle->setStatus(on);
    card->addChild(toggle, 0, name);
    return toggle;
}

void CheckAgreementPopup::showGeneralDocument(GeneralPopup::State document)
{
    auto* popup = GeneralPopup::create(nullptr);
    popup->closeMode = true;
    popup->setState(document);
    popup->show(this, false);
}

CheckAgreementPopup* CheckAgreementPopup::create(Node* parent)
{
    return make<CheckAgreementPopup>(parent);
}

bool CheckAgreementPopup::init(Node* parent)
{
    if (!VeskPopupViewCC::init(parent, Director::getInstance()->getWinSize())) return false;
    setName("agreement");
    LanguageManager::getInstance()->isKo() ? drawKoreanCard() : drawSheet();
    return true;
}

Node* CheckAgreementPopup::addCard(Size size, float y)
{
    return place(this, RoundedRect::create(size, kRadius, Color::white), {getMiddle(this).x, y});
}

// --- The sheet of most languages

void CheckAgreementPopup::drawSheet()
{
    constexpr float kBoxX = 214, kAgreeY = 584, kMarketingY = 429, kTextX = 308, kButtonY = 103;
    constexpr Size kTextRoom{1521, 140};
    bool chinese = LanguageManager::getInstance()->isZh();
    float scale = getPhoneScale(kSheet);
    Node* sheet = addCard(kSheet, 405 * scale);
    sheet->setScale(scale);

    auto addBox = [sheet, kBoxX, chinese](const std::string& name, float y) {
        auto* box = CheckBox::create();
        box->initWithImage("button-check-normal.png", "button-check-selected.png", {});
        box->setEnable(!chinese);
        box->setName(name);
        return place(sheet, box, {kBoxX, y});
    };
    agreeToggle_ = addBox("consent", kAgreeY);
    marketingToggle_ = addBox("marketing", kMarketingY);

    auto addSentence = [sheet, kTextRoom](const std::string& sentence, float y) {
        VeskLabelV2::Property style = styles::text(kTextSize, palette::ink);
        style.highlightFontSize = 40;
        style.lineSpacing = 1.6f;
        style.size.width = kTextRoom.width;
        place(sheet, createFittedText(sentence, style, kTextRoom), {kTextX, y}, anchor::left);
    };
    std::string consent = getAppText("onboarding_title2_subtitle3_description1");
    if (AppController::getInstance()->haveToApplyChinaPolicy202110()) VeskUtil::replaceAll(consent, "13", "7");
    addSentence(consent, kAgreeY);
    addSentence(getAppText("onboarding_title2_subtitle3_description2_1"), kMarketingY);
    addDocumentLinks(sheet);

    auto agree = styles::pictureButton("button-parents-pop-up-confirm-normal.png",
                                       "button-parents-pop-up-confirm-touched.png", 50, palette::blue, Color::white);
    addButton(sheet, "agree", getAppText("[button]agree"), agree, {1640.5f, kButtonY}, [this] {
        if (agreeToggle_->isEnable()) return submit();
        showError(getAppText("popup_window_title3") + "\n" + getAppText("popup_window_title3_description1"));
    });
    if (!chinese) return;
    auto exit = styles::pictureButton("button-parents-pop-up-exit-normal.png", "button-parents-pop-up-exit-touched.png",
                                      50, palette::grey);
    addButton(sheet, "exit", "拒绝并退出", exit, {335.5f, kButtonY}, [] { AppController::getInstance()->finish(); });
}

void CheckAgreementPopup::addDocumentLinks(Node* sheet)
{
    bool chinese = LanguageManager::getInstance()->isZh();
    VeskLabelV2::Property style = styles::line(40, 1172.6f, palette::ink);
    style.highlightColor = palette::blue;
    style.underlineHighlight = true;
    VeskLabelV2* text = addText(sheet, getAppText("onboarding_title2_subtitle3_description3_1"), style,
                                {150, chinese ? 236.5f : 103}, anchor::left);
    TextLink::addToRun(text, 0, [this, chinese] {
        if (chinese) return showGeneralDocument(GeneralPopup::TermsOfService);
        TermsOfServicePopup::create(this)->show(this, true);
    })->setName("terms");
    TextLink::addToRun(text, 1, [this, chinese] {
        if (chinese) return showGeneralDocument(GeneralPopup::PrivacyPolicy);
        PrivacyPolicyPopup::create(this)->show(this, true);
    })->setName("privacy");
}

// --- The Korean card

void CheckAgreementPopup::drawKoreanCard()
{
    constexpr float kMargin = 80, kTitleY = 1180;
    Node* card = addCard(kKoreanCard, getContentSize().height / 2);
    addText(card, getAppText("가입하기"), styles::text(80), {kMargin, kTitleY}, anchor::left);

    VeskPushButton::Property close;
    close.normalImage = "ui/button4_normal.png";
    close.activeImage = "ui/button4_active.png";
    addButton(card, "close", "", close, {1665, kTitleY}, [] {
        NativeAlert::show("", getAppText("popup_window_title3_description1"), getAppText("[button]OK"));
        AppController::getInstance()->handleTransitionToTitlePage();
    });

    addKoreanToggles(card);
    auto* rule = ColorLayer::create({229, 226, 225}, {kKoreanCard.width - 2 * kMargin, 4});
    rule->setPosition(kMargin, 894);
    card->addChild(rule);

    VeskPushButton::Property confirm = styles::mainButton();
    confirm.fontSize = 64;
    confirm.fontColor = palette::blue;
    confirm.normalImage = confirm.activeImage = "ui/button11_normal.png";
    confirm.preferredWidth = 358;
    confirm.preferredHeight = 136;
    confirm.pressDepth = 6;
    addButton(card, "agree", getAppText("확인"), confirm, {kKoreanCard.width / 2, 148}, [this] {
        if (termsToggle_->isEnable() && privacyToggle_->isEnable() && ageToggle_->isEnable()) return submit();
        NativeAlert::show(getAppText("popup_window_title3"), getAppText("popup_window_title3_description1"),
                          getAppText("[button]OK"));
    });
}

void CheckAgreementPopup::addKoreanToggles(Node* card)
{
    constexpr float kToggleX = 131, kTextX = 222, kTermsY = 797, kPrivacyY = 647, kArrowGap = 60;
    VeskToggle::Property look;
    look.offImage = "ui/parents-check-disable.png";
    look.onImage = "ui/parents-check.png";
    auto getItems = [this] { return std::array{termsToggle_, privacyToggle_, marketingToggle_, ageToggle_}; };
    auto followItems = [this, getItems](bool) {
        agreeToggle_->setStatus(std::ranges::all_of(getItems(), &VeskToggle::isEnable));
    };
    auto addLabel = [card](const std::string& text, float y) {
        return addText(card, text, styles::text(kTextSize, palette::ink), {kTextX, y}, anchor::left);
    };
    auto addArrow = [this, card](const std::string& name, const Node* label, GeneralPopup::State document) {
        VeskPushButton::Property arrow;
        arrow.buttonSize = {120, 120};
        Vec2 position = label->getPosition() + Vec2(label->getContentSize().width + kArrowGap, 0);
        Node* button = addButton(card, name, "", arrow, position, [this, document] { showGeneralDocument(document); });
        addPicture(button, "ui/parents-stepper.png", getMiddle(button));
    };

    agreeToggle_ = addToggle(card, "all", look, {kToggleX, 995}, false, [getItems](bool on) {
        for (VeskToggle* item : getItems()) item->setStatus(on);
    });
    addLabel(getAppText("전체동의"), 995);
    termsToggle_ = addToggle(card, "termsConsent", look, {kToggleX, kTermsY}, true, followItems);
    addArrow("terms", addLabel(getAppText("베스크수학 이용약관에 동의합니다."), kTermsY), GeneralPopup::TermsOfService);
    privacyToggle_ = addToggle(card, "privacyConsent", look, {kToggleX, kPrivacyY}, true, followItems);
    addArrow("privacy", addLabel(getAppText("개인정보 수집 및 이용에 동의합니다."), kPrivacyY),
             GeneralPopup::PrivacyPolicy);
    marketingToggle_ = addToggle(card, "marketing", look, {kToggleX, 497}, true, followItems);
    addLabel(getAppText("마케팅 정보 수신에 동의합니다. (선택)"), 497);
    ageToggle_ = addToggle(card, "age", look, {kToggleX, 347}, false, followItems);
    addLabel(getAppText("본인은 만 14세 이상입니다."), 347);
}

// --- Signing up

static std::string describeFailure(const std::string& code)
{
    static const std::map<std::string, std::string> keys = {
        {"CA00", "Internal server error"},
        {"CA01", "Account not found"},
        {"CA03", "Migration failed"},
        {"CA04", "[msg]existing_account"},
        {"CA15", "error_ca15"},
        {"CA16", "error_ca16"},
        {"CA17", "error_ca17"},
        {"CA18", "error_ca18"},
        {"CA20", "error_ca18"},
    };
    auto found = keys.find(code);
    return found == keys.end() ? LocalizationManager::getInstance()->getErrorMessageForKey(code)
                               : getAppText(found->second);
}

// It needs no popup: an account that was made is signed in, also after the back key.
static NetworkManagerCC::Completion finishSignUp(const std::string& accountType)
{
    return [accountType](bool succeeded, Json::Value& reply) {
        if (succeeded)
            AccountManagerCC::getInstance()->signIn(fields::getText(reply, "email"),
                                                    fields::getText(reply, "accountId"),
                                                    fields::getText(reply, "groupId"), accountType, true);
        else
            showError(describeFailure(fields::getText(reply, "errorCode")));
        leadHome();
    };
}

void CheckAgreementPopup::submit()
{
    NetworkManagerCC* network = NetworkManagerCC::getInstance();
    bool marketing = marketingToggle_->isEnable();
    if (_signupType == "email")
        network->accountSignup(_signupEmail, _signupPassword, marketing, finishSignUp("personal"));
    else if (_signupType == "phone")
        network->accountSignupPhoneNumberWithSMS(_signupPhoneNumber, _signupPassword, marketing, finishSignUp("phone"));
    else if (_signupType == "google")
        network->accountSignInGoogle(_googleId, _signupEmail, marketing, finishSignUp("google"));
    else if (_signupType == "apple")
        network->accountSignInApple(_appleId, _signupEmail, SocialLogin::_appleIdentityToken,
                                    SocialLogin::_appleAuthorizationCode, marketing, finishSignUp("apple"));
    VeskAnalytics::trackEvent("vmSignupConfirm", ValueMap{{"email", Value(marketing ? 1 : 0)}});
}

} // namespace Onboarding201910
