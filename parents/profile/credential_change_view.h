#pragma once

#include "net/reply_guard.h"
#include "onboarding/accounts/login_manager_cc.h"
#include "ui/popups/vesk_popup_view_cc.h"

class VeskEditBox;

// The current password once and something new twice.
class CredentialChangeView : public VeskPopupViewCC
{
protected:
    struct Form {
        std::string titleKey, newKey, repeatKey;
        std::string cancelEvent, changeEvent;
        bool isSecret;
    };

    bool init(Node* parent, const Form& form);
    virtual void submit(const std::string& password, const std::string& entry, const std::string& repeat) = 0;

    static bool passes(std::initializer_list<std::string> faults); // alerts the first
    LoginManagerCC::Callback closeOnSuccess();

private:
    void addButtons(Node* panel, const Form& form);

    VeskEditBox *passwordBox_ = nullptr, *newBox_ = nullptr, *repeatBox_ = nullptr;
    ReplyGuard replies_;
};

class ParentsEmailChangeView : public CredentialChangeView
{
public:
    static ParentsEmailChangeView* create(Node* parent) { return make<ParentsEmailChangeView>(parent); }
    bool init(Node* parent);

private:
    void submit(const std::string& password, const std::string& entry, const std::string& repeat) override;
};

class ParentsPasswordChangeView : public CredentialChangeView
{
public:
    static ParentsPasswordChangeView* create(Node* parent) { return make<ParentsPasswordChangeView>(parent); }
    bool init(Node* parent);

private:
    void submit(const std::string& password, const std::string& entry, const std::string& repeat) override;
};
