#pragma once

#include "ui/popups/vesk_popup_view_cc.h"

// The account's small popup. Under remote access it offers only to sign out.
class AccountManagementPopup : public VeskPopupViewCC
{
public:
    static AccountManagementPopup* create() { return make<AccountManagementPopup>(); }
    bool init() override;

    std::function<void()> changeEmailCallback, changePasswordCallback, signedOutCallback;

private:
    void addChangeButtons(Node* content);
    void askToSignOut();
    void leaveFor(std::function<void()> next);
};
