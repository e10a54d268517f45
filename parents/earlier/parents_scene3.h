#pragma once

#include "engine/engine.h"
#include "net/reply_guard.h"
#include "parents/earlier/parents_account_view.h"
#include "ui/vesk_layer.h"

// The earlier parents' area: account, children and settings in one column. No screen leads here.
class ParentsScene3 : public VeskLayer
{
public:
    static Scene* createScene();

    void onEnter() override;
    void onExitTransitionDidStart() override;
    void backKeyPressed() override;

    // As if somebody were signed in, or nobody, and with the developer's buttons.
    void onStartForDebug(ParentsAccountView::LoginState state);

private:
    void onStart();
    std::function<void()> getRebuild();
    void build(ParentsAccountView::LoginState state, bool forTeacher);
    void createTitleBar();
    Node* createAccountView(ParentsAccountView::LoginState state);
    void contactUsHandler();

    ParentsAccountView* accountView_ = nullptr;
    ReplyGuard replies_; // to this build
};
