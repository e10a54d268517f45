/*
 * Runs a popup as a small state machine: setStage stores the stage, and updateContent throws the
 * old panel away and draws the new one. The age stage draws its own keypad, and the fourth digit
 * typed picks the next stage; the other stages are data, a PrivacyCard built by describe and drawn
 * in one place. Buttons made by choice log the press and then run an action, which moves to
 * another stage or dismisses the popup. An answer is stored through Analytics in two places:
 * agree, and the decline button of describeWarning.
 */
#include "parents/common/privacy_popup.h"

#include <algorithm>

#include "app/app_controller.h"
#include "foundation/analytics.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/palette.h"
#include "ui/phone_scale.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

// Both ends count as grown-up: 17 and 100 go on to the notice, 16 and 101 to the parent card.
static constexpr int kGrownUp = 17, kOldest = 100;

using Stage = PrivacyPopupEnum;
using Text = PrivacyCard::Text;

PrivacyPopup* PrivacyPopup::create(Node* parent)
{
    return make<PrivacyPopup>(parent);
}

bool PrivacyPopup::init(Node* parent)
{
    // The base class has to be set up first, since updateContent measures this node and adds
    // children to it. stage_ is still Age at this point, so a new popup shows the keypad until
    // setStage is called.
    if (!VeskPopupViewCC::init(parent)) return false;
    updateContent();
    return true;
}

void PrivacyPopup::setStage(PrivacyPopupEnum next)
{
    stage_ = next;
    updateContent();
}

void PrivacyPopup::updateContent()
{
    // The pointer is cleared as soon as the panel is removed, so a stage out of range leaves an
    // empty popup and no stale pointer.
    if (panel_) panel_->removeFromParent();
    panel_ = nullptr;
    // This check must stay ahead of log, which uses the stage as an array index.
    if (stage_ < Stage::Age || stage_ > Stage::GDPR_Upgrade_Notice) return;
    log("ShowPopup");
    // drawAgePopup sets panel_ and adds it itself, at the popup's full size and without the
    // scaling below.
    if (stage_ == Stage::Age) return drawAgePopup();

    panel_ = describe().draw(getContentSize().width);
    panel_->setAnchorPoint({0.5f, 0.5f});
    panel_->setPosition(Vec2(getContentSize()) / 2);
    Size size = panel_->getContentSize();
    // The smaller scale wins, so the scaled card isn't taller than the parent node: a card 1500
    // high in a parent 1200 high gets at most 0.8. The anchor in the middle keeps it centred at
    // any scale.
    panel_->setScale(std::min(getPhoneScale(size), parentNode->getContentSize().height / size.height));
    addChild(panel_);
}

void PrivacyPopup::log(const std::string& event, Parameters parameters) const
{
    // Indexed by the stage's number, so the order must match PrivacyPopupEnum entry for entry. A
    // stage added there needs its name at the same position here.
    static const char* const kNames[] = {"Age",
                                         "AskParent",
                                         "GDPR_Notice",
                                         "GDPR_Agree_Result",
                                         "GDPR_Decline_Warning",
                                         "GDPR_Decline_Signoff_Warning",
                                         "GDPR_Decline_Result",
                                         "GDPR_Setting_Info",
                                         "GDPR_Signup_Notice",
                                         "GDPR_Signup_Decline_Warning",
                                         "GDPR_Signup_Decline_Result",
                                         "GDPR_Upgrade_Notice"};
    parameters["popup_type"] = kNames[int(stage_)];
    parameters["event_type"] = event;
    Analytics::LogEvent("PrivacyPopup", parameters, false);
}

// --- The year of birth

void PrivacyPopup::drawAgePopup()
{
    VeskAnalytics::trackEvent("vmOnboardInstall");
    const auto* texts = LocalizationManager::getInstance();
    const auto* fonts = VeskFontManager::getInstance();
    std::string font = fonts->getVeskFontName();
    auto [width, height] = getContentSize();
    panel_ = RoundedRect::create({width, height}, 140, Color::white);
    addChild(panel_);

    auto put = [&](Node* node, float x, float y) {
        node->setPosition(Vec2(x, y));
        panel_->addChild(node);
    };
    put(VeskLabel::createLabelToFitWidth(texts->getStringForKey("[privacy]ask_age_title"), 114, {width - 80, 100},
                                         fonts->getVeskItalicFontName(), PrivacyCard::kHeading),
        width / 2, height - 148);
    put(VeskLabel::createLabelToFitWidth(texts->getStringForKey("[privacy]ask_age_desc"), 114, {width - 160, 80}, font,
                                         palette::ink),
        width / 2, height - 250);

    // Emptied on each draw, so coming back from the parent card starts a new year and enterDigit
    // begins at slot 0 again.
    typedYear_.clear();
    // The slots stand 200 apart around the middle: i = 0 to 3 gives offsets of -300, -100, 100 and
    // 300.
    for (size_t i = 0; i < digitSlots_.size(); ++i) {
        digitSlots_[i] = VeskLabel::createLabel("_", 100, {}, font, PrivacyCard::kHeading);
        put(digitSlots_[i], width / 2 + (float(i) - 1.5f) * 200, height - 400);
    }
    for (int i = 0; i < 10; ++i) {
        // Puts 1 to 9 first and 0 last: i = 0 gives 1, i = 9 gives 10 % 10 = 0. With five keys to
        // a row, the 6 (i = 5) opens the second row at offset -500, 240 below the first.
        int digit = (i + 1) % 10;
        auto* button = VeskButtonCC::createRoundedButton({160, 160}, PrivacyCard::kHeading, 80);
        button->setTitle(std::to_string(digit), font, 80, palette::paper);
        button->addPressedBlock([this, digit] { enterDigit(digit); });
        put(button, width / 2 + float(i % 5) * 250 - 500, height - 600 - float(i / 5) * 240);
    }
}

void PrivacyPopup::enterDigit(int digit)
{
    std::string text = std::to_string(digit);
    // The number of digits typed so far is the index of the next free slot, so the label is set
    // before the digit is appended.
    digitSlots_[typedYear_.size()]->setString(text);
    typedYear_ += text;
    if (typedYear_.size() < digitSlots_.size()) return;

    // Dividing the date by 10000 leaves the year, so the age is a plain difference of years,
    // whether or not the birthday has passed: 2030 less 2013 is 17, a grown-up. A year still to
    // come gives a negative age and 1900 gives 130; both lead to the parent card.
    int age = VeskUtil::getCurrentDateInt() / 10000 - VeskUtil::stoi(typedYear_);
    log("AgeInserted", {{"age", std::to_string(age)}});
    VeskAnalytics::trackEvent("vmOnboardBirthyear");
    setStage(age >= kGrownUp && age <= kOldest ? Stage::GDPR_Notice : Stage::AskParent);
}

// --- What the other cards say and do

PrivacyCard::Choice PrivacyPopup::choice(const std::string& key, const std::string& event, std::function<void()> action,
                                         const Parameters& parameters)
{
    // Everything is captured by copy, since the button is pressed after this call has returned.
    // The press is logged before the action runs because the action may change stage_, and the
    // event has to carry the stage in which the button was shown.
    return {key, [=, this] {
                log("ButtonPressed_" + event, parameters);
                action();
            }};
}

PrivacyCard::Choice PrivacyPopup::closing(bool reloadViews)
{
    return choice("[onboard]close", "Close", [this, reloadViews] {
        // Raised before the popup goes, so the flag is already set for whatever runs on dismissal.
        if (reloadViews) AppController::getInstance()->needReloadViews = true;
        dismiss(true);
    });
}

void PrivacyPopup::agree()
{
    // The consent is stored before its confirmation appears, so that card's close button has no
    // answer left to save.
    Analytics::agreeDataCollecting();
    setStage(Stage::GDPR_Agree_Result);
}

PrivacyCard PrivacyPopup::describeWarning(const char* text, PrivacyPopupEnum declined, const Parameters& parameters)
{
    // The refusal is stored by this button, and declined is the stage shown afterwards. The extra
    // parameters go with the Decline press alone; the consent button logs without them.
    auto decline = [this, declined] {
        Analytics::declineDataCollecting();
        setStage(declined);
    };
    PrivacyCard card{80,
                     120,
                     {{Text::title, "Warning", 100, 0},
                      {Text::paragraph, text, 40, 40},
                      {Text::line, "[privacy]decline_warning_desc2", 40, 40}},
                     {choice("[privacy]button_decline_again", "Decline", decline, parameters),
                      choice("[privacy]button_consent", "Consent", [this] { agree(); })}};
    for (auto& button : card.choices) button.wide = true;
    return card;
}

static const Text kAgreeNote{Text::leftLine, "[privacy]gdpr_notice_agree", 40, 20};

PrivacyCard PrivacyPopup::describeNotice()
{
    // Both button actions below copy this lambda with [=], because the local one is gone by the
    // time a button is pressed.
    auto answer = [this](bool agreed) {
        VeskAnalytics::trackEvent("vmOnboardGdprAgree", ValueMap{{"agree", Value(int(agreed))}});
        if (agreed)
            agree();
        else
            setStage(Stage::GDPR_Decline_Warning); // nothing is stored yet
    };
    PrivacyCard card{80,
                     80,
                     {{Text::title, "[privacy]privacy_notice_title", 100, 0},
                      {Text::paragraph, "[privacy]privacy_notice_detail", 40, 40}},
                     {choice("[button]agree", "Agree", [=] { answer(true); }),
                      choice("[button]decline", "Decline", [=] { answer(false); })}};
    // Someone signed out gets other texts and a bottom of 40 in place of 80. The assignment
    // replaces the whole list, so the two texts common to both versions are appended after it.
    if (!AccountManagerCC::getInstance()->isSignedIn()) {
        card.texts = {{Text::title, "[privacy]gdpr_notice_title", 100, 0},
                      {Text::subtitle, "[privacy]gdpr_notice_subtitle", 60, 40},
                      {Text::paragraph, "[privacy]gdpr_notice_desc", 40, 40}};
        card.bottom = 40;
    }
    card.texts.push_back(kAgreeNote);
    card.texts.push_back({Text::paragraph, "[privacy]gdpr_notice_decline", 40, 80});
    return card;
}

PrivacyCard PrivacyPopup::describe()
{
    bool signedIn = AccountManagerCC::getInstance()->isSignedIn();
    switch (stage_) {
    case Stage::AskParent:
        // The values are, in order, margin, bottom, texts, choices and, where given,
        // asWideAsTexts.
        return {80,
                80,
                {{Text::title, "[privacy]ask_parent_help", 60, 80}},
                {choice("[button]OK", "OK", [this] { setStage(Stage::Age); })},
                true};
    case Stage::GDPR_Notice:
        return describeNotice();
    case Stage::GDPR_Agree_Result:
        return {
            60,
            60,
            {{Text::title, "[privacy]gdpr_confirm_title", 80, 20}, {Text::line, "[privacy]gdpr_confirm_desc", 40, 20}},
            {closing(true)},
            true};
    case Stage::GDPR_Decline_Warning:
        // Signed in, a refusal leads to the card about the account; signed out, straight to the
        // result. The sign-in state is read when the card is drawn, not when the button is
        // pressed.
        return describeWarning("[privacy]decline_warning_desc1",
                               signedIn ? Stage::GDPR_Decline_Signoff_Warning : Stage::GDPR_Decline_Result,
                               {{"signed_in", signedIn ? "1" : "0"}});
    case Stage::GDPR_Decline_Signoff_Warning:
        return {80,
                80,
                {{Text::title, "[privacy]deny_account_warning_title", 80, 40},
                 {Text::paragraph, "[privacy]deny_account_warning_desc1", 40, 40},
                 {Text::paragraph, "[privacy]deny_account_warning_desc2", 40, 40}},
                {closing(true)}};
    case Stage::GDPR_Decline_Result:
        return {60,
                60,
                {{Text::title, "[privacy]deny_confirm_title", 60, 20},
                 {Text::paragraph, "[privacy]deny_confirm_desc", 40, 40}},
                {closing(true)}};
    case Stage::GDPR_Setting_Info:
        return {60,
                60,
                {{Text::paragraph, "[privacy]data_collection_desc1", 40, 40},
                 {Text::paragraph, "[privacy]data_collection_desc2", 40, 40}},
                {closing(true)}};
    case Stage::GDPR_Signup_Notice:
        return {80,
                80,
                {{Text::title, "[privacy]privacy_notice_title", 100, 40},
                 {Text::paragraph, "[privacy]signup_privacy_notice", 40, 40},
                 kAgreeNote,
                 {Text::paragraph, "[privacy]gdpr_notice_decline", 40, 40}},
                {choice("[button]agree", "Agree", [this] { agree(); }),
                 choice("[button]decline", "Decline", [this] { setStage(Stage::GDPR_Signup_Decline_Warning); })}};
    case Stage::GDPR_Signup_Decline_Warning:
        return describeWarning("[privacy]signup_privacy_warning", Stage::GDPR_Signup_Decline_Result);
    // Unlike the other cards with a close button, this one doesn't ask for the views to be
    // reloaded.
    case Stage::GDPR_Signup_Decline_Result:
        return {60,
                60,
                {{Text::title, "[privacy]deny_confirm_title", 60, 20},
                 {Text::paragraph, "[privacy]decline_signup", 40, 40}},
                {closing(false)}};
    // Serves GDPR_Upgrade_Notice: updateContent returns before describe for Age and for values out
    // of range. The button only dismisses, without calling agree.
    default:
        return {80,
                100,
                {{Text::title, "[privacy]privacy_notice_title", 100, 40},
                 {Text::paragraph, "[privacy]upgrade_privacy_notice", 40, 40},
                 kAgreeNote},
                {choice("[button]agree", "Agree", [this] { dismiss(true); })}};
    }
}
