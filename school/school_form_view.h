#pragma once

#include <functional>
#include <string>

#include "onboarding/accounts/account_view.h"

// A teacher's white popup: fields to type into, and a way out in its lower left corner.
class SchoolFormView : public AccountView
{
public:
    using Completion = std::function<void(bool)>; // called with true after a success, and never else

protected:
    static constexpr Size kFormSize{1694, 1156};
    static constexpr FieldLook kField{{890, 156}, 78, 56, 56};
    static constexpr float kLeft = 108, kTitleY = 1048, kButtonX = kLeft + 918;

    bool initForm(Size size, Completion completion);
    void addHeading(const std::string& titleKey);
    VeskTextFieldCC* addRow(const std::string& name, const std::string& placeholderKey, float top);
    // Beside a row. A tap also closes the keyboard.
    void addSubmitButton(const std::string& titleKey, const std::string& font, float fontSize, float width, float top,
                         std::function<void()> tapped);
    void complete();

private:
    Completion completion_;
};
