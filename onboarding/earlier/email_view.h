#pragma once

#include "onboarding/accounts/account_view.h"

// Asks for a parent's address; the login manager opens the form that fits it.
class EmailView : public AccountView
{
public:
    static EmailView* create(std::function<void(bool)> completion); // only ever true: signed in
    bool init(std::function<void(bool)> completion);

private:
    void showLaterConfirm();
};
