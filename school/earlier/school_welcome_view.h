#pragma once

#include "net/reply_guard.h"
#include "ui/popups/vesk_popup_view_cc.h"

// Welcomes a teacher, who signs in or finds the way to register a school.
class SchoolWelcomeView : public VeskPopupViewCC
{
public:
    static SchoolWelcomeView* create(Node* parent);
    bool init(Node* parent);

private:
    void addForm(Node* panel);
    static void addSiteLink(Node* panel);

    ReplyGuard replies_;
};
