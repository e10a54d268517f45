#pragma once

#include <string>

#include "ui/popups/general_popup.h"

class VeskToggle;

namespace Onboarding201910
{

// The last step to a new account: takes the parent's agreement, signs up and goes home.
// Create it, fill in what the type of sign-up needs, and show it.
class CheckAgreementPopup : public VeskPopupViewCC
{
public:
    static CheckAgreementPopup* create(Node* parent); // null: the running scene
    bool init(Node* parent);

    std::string _signupType; // "email", "phone", "google" or "apple"
    std::string _signupEmail, _signupPhoneNumber, _signupPassword, _googleId, _appleId;

private:
    Node* addCard(Size size, float y);
    void drawSheet();
    void addDocumentLinks(Node* sheet);
    void showGeneralDocument(GeneralPopup::State document);
    void drawKoreanCard();
    void addKoreanToggles(Node* card);
    void submit();

    VeskToggle *agreeToggle_ = nullptr, *marketingToggle_ = nullptr;
    VeskToggle *termsToggle_ = nullptr, *privacyToggle_ = nullptr, *ageToggle_ = nullptr; // Korean only
};

} // namespace Onboarding201910
