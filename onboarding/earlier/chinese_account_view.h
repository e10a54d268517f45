#pragma once

#include "onboarding/accounts/account_view.h"

// The base of the three popups for mainland China: rows of fields from the top, each with room
// for a button beside it, and a link to another of the popups at the foot.
class ChineseAccountView : public AccountView
{
protected:
    static constexpr Vec2 kBelowSecondRow{166, 538};

    bool initPanel(const std::string& title);
    VeskTextFieldCC* addRow(int row, const std::string& name, const std::string& placeholder);
    static Vec2 getPlaceBeside(int row); // a top left corner
    void addMainButton(int row, const std::string& title, std::function<void()> whenPressed);
    void addFooter(float x, const std::string& question, const std::string& link,
                   std::function<VeskPopupViewCC*()> createOther);
    void addSignInFooter();
    void goOnWith(VeskPopupViewCC* next);

    LoginManagerCC::Callback finishOnSuccess();
};
