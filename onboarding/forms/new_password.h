#pragma once

#include <string>
#include <vector>

#include "onboarding/forms/form_alerts.h"

class VeskLayer;
class VeskPushButton;

// The two boxes of a new password and its repeat. It only points to them: copy it freely.
class NewPassword
{
public:
    NewPassword(VeskEditBox* password, VeskEditBox* repeat); // masks both and leads from one to the other

    // The button waits for a repeat, and typing into one box clears the other's mark.
    void enableWhenRepeated(VeskPushButton* button) const;

    std::string getString() const;
    bool checkRepeat() const; // when they differ: marks both and says so
    void setWrong() const;
    // Of the server's check: shows the rules and marks both, or says what kept the server from checking.
    void reportRefusal(const Json::Value& reply, VeskLayer* screen) const;
    std::vector<KnownFailure> getRuleFailures() const; // the codes of a refused password

private:
    VeskEditBox *password_, *repeat_;
};
