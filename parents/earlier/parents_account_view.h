#pragma once

#include <functional>

#include "engine/engine.h"

// The account at the top of the earlier parents' area.
class ParentsAccountView : public Node
{
public:
    enum class LoginState { signedIn, guest };

    static ParentsAccountView* create() { return make<ParentsAccountView>(); }
    void initWithState(LoginState state); // draws it anew

    std::function<void()> registerCallback, schoolLoginCallback;
    std::function<void()> changePasswordCallback, changeEmailCallback, signedOutCallback;

private:
    void drawGuest();
    void drawAccount();
};
