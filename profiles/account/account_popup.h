#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>

#include "net/reply_guard.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/popups/vesk_layer_modal.h"
#include "ui/text/vesk_label_v2.h"

class NewPassword;
class VeskEditBox;

// Where a parent looks after the account, a screen at a time. It covers the window by itself:
// add it to a scene as a plain child, and draw() before or after. The back key is for it only
// where it was made the screen's child modal.
class AccountPopup : public Node, public VeskLayerModal
{
public:
    enum Type {
        NoConnection = 0,
        AccountMissing = 1,
        EmailRequired = 2,
        ManageAccount = 3,
        EmailInUse = 4,
        PhoneNotRegistered = 5,
        AddEmail = 6,
        ChangeEmail = 7,
        PinSent = 8,
        ChangePassword = 9,
        PinPassword = 10,
        ConnectPhone = 11,
        CancelWarning = 12,
        CancelCode = 13,
    };

    static AccountPopup* create();
    void draw(Type newType);
    using Node::draw;
    void cleanup() override;
    void backKeyPressed() override; // does what the close button does

    // Called once. After EmailRequired with the address or "none", after AccountMissing with "".
    std::function<void(std::string)> completion;
    std::function<void()> changedCallback; // another address or phone number

private:
    using Action = std::function<void()>;

    void drawPanel(Size size);
    void finish(const std::string& result);
    void showChange();

    // --- What screens are made of; heights are those of the middle
    void addText(const std::string& text, const VeskLabelV2::Property& style, float y);
    void addParagraph(const std::string& text, const VeskLabelV2::Property& style, float y, float mostHeight);
    VeskEditBox* addBox(const std::string& name, const std::string& placeholderKey, float y, int width);
    VeskPushButton* addButton(const std::string& name, const std::string& titleKey,
                              const VeskPushButton::Property& style, Vec2 position, Action whenTapped);
    VeskPushButton* addSubmitButton(const std::string& titleKey, float y, int width, Action whenTapped); // disabled
    void addCloseButton(Vec2 position, Action whenTapped = {}); // without an action it closes the popup
    Action goTo(Type next);

    // --- notice_screens.cpp
    void drawNotice();

    // --- overview_screen.cpp
    void askForAccount();
    void drawOverview(const std::string& email, const std::string& phoneNumber);
    void addEmailRows(const std::string& email);
    void addPhoneRow(const std::string& phoneNumber, float top);

    // --- email_screens.cpp
    void drawNewEmail();
    void checkEmailIsFree(const std::string& email);
    void connectEmail(const std::string& email);
    void offerWayOut();
    void drawChangeEmail();

    // --- password_screens.cpp
    void drawPassword();
    void changePassword(VeskEditBox* currentBox, const NewPassword& password);
    void resetPassword(VeskEditBox* pinBox, const NewPassword& password);
    void requestPin();

    // --- phone_screen.cpp
    void drawConnectPhone();

    // --- deletion_screens.cpp
    void drawCancelWarning();
    void drawCancelCode();
    void addDeletionButtons(Action whenConfirmed);
    void beginDeletion();
    void deleteAccount(const std::string& email, const std::string& pin);

    Type type_ = NoConnection;
    Action closeAction_;
    Node* panel_ = nullptr;
    float panelCenterX_ = 0;
    ReplyGuard replies_; // to the screen that shows
};
