#pragma once

#include <json/forwards.h>
#include <string>
#include <vector>

#include "ui/buttons/vesk_push_button.h"
#include "ui/popups/vesk_popup_view_cc.h"

class MessagePanel;

// Leads a parent from "too many children" to the server's deleting some. Its two error pages
// serve other requests too.
class UserProfileMigrationPopup : public VeskPopupViewCC
{
public:
    enum State {
        BySelection = 0, // StillOverLimit or ConfirmCount, as the lists stand
        NetworkError = 1,
        OverLimit = 2,
        StillOverLimit = 3,
        ConfirmCount = 4,
        ConfirmDeletion = 5,
        ServerError = 6,
        Done = 7
    };

    static UserProfileMigrationPopup* create(Node* parent); // null: the running scene
    bool init(Node* parent);
    void setState(State state); // draws it anew
    void backKeyPressed() override;

    static State getErrorState(const std::string& errorCode);
    static VeskPushButton::Property getMainStyle(int width);

    std::vector<std::string> keepUserIds, deleteUserIds, deleteUserNames; // set before BySelection

private:
    void addFrame(State state, const std::string& titleKey);
    void addBody(const std::string& text, float y, float room);
    void addNote(const std::string& text);
    void addDeletionList();
    void addWideButton(const std::string& titleKey, std::function<void()> whenTapped);
    void addQuestionButtons(std::function<void()> whenAgreed);

    void passGate();
    void download();
    void migrate();
    void removeProcessed(const Json::Value& reply);

    MessagePanel* panel_ = nullptr;
    bool waiting_ = false;   // for the server
    bool leadsHome_ = false; // the screen beneath shows children that are gone
};
