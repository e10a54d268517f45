#pragma once

#include <string>

#include "ui/popups/vesk_popup_view_cc.h"

namespace Onboarding201910
{

// A legal text to scroll through: in Korean, in Japanese, or else in English.
class DocumentPopup : public VeskPopupViewCC
{
public:
    static DocumentPopup* create(Node* parent, const std::string& titleKey, const std::string& document);
    bool init(Node* parent, const std::string& titleKey, const std::string& document);
};

struct TermsOfServicePopup {
    static DocumentPopup* create(Node* parent)
    {
        return DocumentPopup::create(parent, "onboarding_title2_subtitle3_description4", "termsOfService");
    }
};

struct PrivacyPolicyPopup {
    static DocumentPopup* create(Node* parent)
    {
        return DocumentPopup::create(parent, "onboarding_title2_subtitle3_description5", "privacyPolicy");
    }
};

} // namespace Onboarding201910
