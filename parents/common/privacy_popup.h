/*
 * Declares a consent popup that keeps a single stage and redraws its whole content whenever the
 * stage changes. The describe methods turn the stage into a card, and the buttons on that card
 * call back in to set the next stage.
 */
#pragma once

#include <array>
#include <map>
#include <string>

#include "parents/common/privacy_card.h"
#include "ui/popups/vesk_popup_view_cc.h"

// The order matters: updateContent takes the first and last entries as the ends of the valid
// range, and log uses the value as an index into its names.
enum class PrivacyPopupEnum {
    Age,
    AskParent,
    GDPR_Notice,
    GDPR_Agree_Result,
    GDPR_Decline_Warning,
    GDPR_Decline_Signoff_Warning,
    GDPR_Decline_Result,
    GDPR_Setting_Info,
    GDPR_Signup_Notice,
    GDPR_Signup_Decline_Warning,
    GDPR_Signup_Decline_Result,
    GDPR_Upgrade_Notice
};

// Asks whether a grown-up is there, and for the consent to collect data. Each stage is a
// card whose buttons lead on.
class PrivacyPopup : public VeskPopupViewCC
{
public:
    static PrivacyPopup* create(Node* parent);
    bool init(Node* parent);

    void setStage(PrivacyPopupEnum stage);

private:
    using Parameters = std::map<std::string, std::string>;

    void updateContent();
    void drawAgePopup();
    void enterDigit(int digit);

    PrivacyCard describe();
    PrivacyCard describeNotice();
    PrivacyCard describeWarning(const char* text, PrivacyPopupEnum declined, const Parameters& parameters = {});
    PrivacyCard::Choice choice(const std::string& key, const std::string& event, std::function<void()> action,
                               const Parameters& parameters = {});
    PrivacyCard::Choice closing(bool reloadViews);
    void agree();

    void log(const std::string& event, Parameters parameters = {}) const;

    PrivacyPopupEnum stage_ = PrivacyPopupEnum::Age;
    RoundedRect* panel_ = nullptr;
    // These point into the age panel and hold good only while it is shown.
    std::array<Label*, 4> digitSlots_{}; // of the year of birth
    std::string typedYear_;
};
