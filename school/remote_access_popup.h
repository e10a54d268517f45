#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>

#include "net/reply_guard.h"
#include "ui/popups/vesk_popup_view_cc.h"

class VeskEditBox;

// Where a student at home enters the code from school. The device then plays as that student alone.
class RemoteAccessPopup : public VeskPopupViewCC
{
public:
    enum State { AccountInUse = 0, CodeEntry = 1, SignedIn = 2 };

    static RemoteAccessPopup* create(Node* parent);
    bool init(Node* parent);
    void setState(State state);

    void dismiss(bool animated) override;
    void backKeyPressed() override;
    void onExit() override;

    std::function<void()> completion; // signed in; taking the popup away is up to it

private:
    void drawHeading();
    void drawAccountInUse();
    void drawCodeEntry();
    void drawSignedIn();

    void sendCode();
    void signIn(const Json::Value& reply, bool namesSchool);
    void showError(const std::string& message);

    State state_ = AccountInUse;
    Node *panel_ = nullptr, *face_ = nullptr;
    VeskEditBox* codeBox_ = nullptr;
    bool busy_ = false; // with a code
    ReplyGuard replies_;
};
