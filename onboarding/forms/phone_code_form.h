#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>

#include "ui/buttons/vesk_push_button.h"
#include "ui/text/vesk_edit_box.h"

class ReplyGuard;

// Proves a phone number: the number, a button that has a code sent, the code's six digits and
// OK, one below the other around x = 0. The request that follows OK is the owner's.
class PhoneCodeForm : public Node
{
public:
    struct Look {
        VeskEditBox::Property box;
        VeskPushButton::Property askButton, okButton;
        VeskLabelV2::Property prefix, countdown;
        std::string askKey = "[signin]pin_number_ask";
        float numberY = 0, askY = 0, codeY = 0, ruleY = 0, okY = 0;
        float ruleHeight = 3;
    };

    static PhoneCodeForm* create(const Look& look, const ReplyGuard* replies); // the guard of the form's owner
    bool init(const Look& look, const ReplyGuard* replies);
    // With "+86" before it; also for forms without a code.
    static VeskEditBox* createNumberBox(const VeskEditBox::Property& box, const VeskLabelV2::Property& prefix);
    static std::string readNumber(const VeskEditBox* numberBox); // without a second "+86"

    std::string knownNumberKey; // refuses a number that has an account; empty: such a one gets its code too
    std::function<void(bool again)> askCallback; // again: while the countdown runs
    std::function<void()> confirmCallback;

    const std::string& getNumber() const { return number_; } // that a code was last asked for
    bool isNewNumber() const { return isNewNumber_; }
    std::string getCode() const { return codeBox_->getString(); }
    void reportFailure(const Json::Value& reply) const; // marks the number or the code

private:
    VeskPushButton* addButton(const std::string& name, const std::string& titleKey,
                              const VeskPushButton::Property& style, float y, std::function<void()> whenTapped);
    void addCodeBox(const Look& look);
    void checkNumber();
    void requestCode();
    int getRemainingSeconds() const;
    void countDown();

    const ReplyGuard* replies_ = nullptr;
    VeskEditBox *numberBox_ = nullptr, *codeBox_ = nullptr;
    VeskPushButton* askButton_ = nullptr;
    VeskLabelV2* countdown_ = nullptr;
    std::string number_;
    bool isNewNumber_ = false;
    double countdownEnd_ = 0; // by the device's clock, which goes on in the background
};
