#pragma once

#include <functional>

#include "engine/engine.h"

// The top of the first tab: who is signed in, or why a guest should.
class ParentsAccountView2 : public Node
{
public:
    static ParentsAccountView2* create() { return make<ParentsAccountView2>(); }
    bool init() override;

    void showAccountManagementPopup();

    std::function<void()> signInCallback, changePasswordCallback, changeEmailCallback;
    std::function<void()> refreshCallback; // after signing out

private:
    Node* createEmailView();
    void addRemoteAccess(Node* view, const Node* title);
    void addAccount(Node* view, Node* title);
};
