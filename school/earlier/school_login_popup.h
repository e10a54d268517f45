#pragma once

#include "onboarding/accounts/account_view.h"

// Signs a teacher in, in Korean whatever the app's language.
class SchoolLoginPopup : public AccountView
{
public:
    static SchoolLoginPopup* create(Node* parent);
    bool init(Node* parent);

private:
    VeskTextFieldCC* addBox(Node* panel, const std::string& name, const std::string& placeholder, float y);
};
