#pragma once

#include <string>

#include "ui/popups/vesk_popup_view_cc.h"
#include "ui/text/vesk_label_v2.h"

class MessagePanel;
class VeskWebView;

// The fixed messages of many screens, and the legal documents. The back key closes none.
//     auto* popup = GeneralPopup::create(nullptr);
//     popup->setState(GeneralPopup::NoInternet);
//     popup->show(nullptr, true);
class GeneralPopup : public VeskPopupViewCC
{
public:
    enum State {
        NoInternet = 0,
        UpdateOffer = 1,
        MailNotSent = 2,
        TermsOfService = 3,
        PrivacyPolicy = 4,
        TermsRequiredNotice = 5,
        ServiceMigrationNotice = 6,
        MovieGuide = 7,
        PasswordRules = 8
    };

    static GeneralPopup* create(Node* parent); // null: the running scene
    bool init(Node* parent);
    void setState(State state); // draws it anew
    void backKeyPressed() override {}

    // Of the documents, of TermsRequiredNotice and MovieGuide: when the parent agrees.
    std::function<void()> completionCallback;
    // For the documents, set before their state:
    bool closeMode = false;        // only to read, nothing to agree to
    bool agreementDocument = true; // in Korean: the agreement in place of the privacy policies

private:
    void showPanel(MessagePanel* newPanel);
    void agree();
    void drawUpdateOffer();
    void drawTermsRequiredNotice();
    void drawMovieGuide();
    void drawPasswordRules();

    // general_popup_documents.cpp
    void drawDocument();
    std::string findDocument();
    void addTab(State document, const std::string& titleKey, float x);
    void addVersionChooser(const std::vector<std::string>& versions);
    void showDocument(const std::string& file);
    void addLeaveButton();

    // general_popup_migration.cpp
    void drawMigrationNotice();

    MessagePanel* panel_ = nullptr;
    VeskWebView* webView_ = nullptr;
    State state_ = NoInternet;
    std::string selectedVersion_; // of a document, as 20210929
};
