#pragma once

#include <functional>
#include <string>

#include "net/reply_guard.h"
#include "onboarding/accounts/login_manager_cc.h"
#include "ui/popups/vesk_popup_view_cc.h"
#include "ui/text/vesk_text_field_cc.h"

// What the popups for an account have in common: a white panel with fields to type into, which
// makes room for the keyboard.
class AccountView : public VeskPopupViewCC
{
public:
    void dismiss(bool animated) override;
    void onExit() override;

protected:
    static constexpr Color kFieldBlue{91, 215, 253}, kGreyText{87, 87, 80};

    struct FieldLook {
        Size size;
        float radius, inset;
        int fontSize;
    };

    bool initPanel(Size size, float radius);
    void addTitle(const std::string& text, Vec2 topLeft);
    void addMessage(const std::string& text, Vec2 topLeft, float height, float fontSize = 40);
    VeskTextFieldCC* addField(const std::string& name, const std::string& placeholder, const FieldLook& look,
                              Vec2 topLeft, Color frame = kFieldBlue);
    static Node* addLink(Node* panel, const std::string& name, const std::string& text, Vec2 position, Vec2 point,
                         std::function<void()> whenTapped);
    // A cross and its words; the position is the middle of an edge.
    static Node* addCrossLink(Node* panel, const std::string& picture, const std::string& text, Vec2 position,
                              std::function<void()> whenTapped);

    // For a request of the login manager.
    LoginManagerCC::Callback closeOnSuccess(std::function<void()> afterwards = {});

    Ref<VeskTextFieldParent> fields_;
    ReplyGuard replies_;
};
