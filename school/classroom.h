#pragma once

#include <json/forwards.h>
#include <string>

#include "net/reply_guard.h"
#include "ui/vesk_layer.h"

class ClassSelector;
class VeskEditBox;

// Sets a device up for a school: a teacher signs in by address, or a class by the school's code
// and its own password. A classroom's device comes here again for each further class.
class Classroom : public VeskLayer
{
public:
    enum SceneType { Select = 1, SigninSchool = 2, SigninClassroom = 3 };
    enum BackScene { Title = 0, Parent = 1 }; // from where the onboarding was opened

    static Scene* createScene(SceneType type, BackScene backScene);
    using VeskLayer::init;
    bool init(SceneType type, BackScene backScene);
    void onExit() override;
    void backKeyPressed() override {}

private:
    void drawSelect();
    void drawSigninSchool();
    void drawSigninClassroom();
    void turnTo(void (Classroom::*draw)());

    // --- What views are made of. Narrow screens have the description below the form, wide ones beside it.
    struct Height {
        float narrow, wide;
    };
    Vec2 getPlace(Height y) const { return {formX_, wide_ ? y.wide : y.narrow}; }
    void drawFrame(const std::string& titleKey, Height titleY, std::function<void()> goBack);
    void drawDescription();
    void addChoice(const std::string& name, const std::string& titleKey, Color face, Height y,
                   void (Classroom::*draw)());
    void addCodeRow(float y);

    // --- A class's way in
    void dimConfirmButton(bool dim);
    void confirmSite();
    void askForClasses();
    void takeSite(const Json::Value& site);
    void showClasses();
    void signInClass(const std::string& password);
    void takeClass(const std::string& classCode, const Json::Value& account);

    BackScene backScene_ = Title;
    bool wide_ = false;
    float formX_ = 0, formWidth_ = 0;
    Node* content_ = nullptr;

    VeskEditBox* codeBox_ = nullptr;
    Node *confirmButton_ = nullptr, *confirmLabel_ = nullptr;
    ClassSelector* selector_ = nullptr;
    std::string siteCode_; // as the server spells it
    bool codeEntered_ = false, siteConfirmed_ = false;
    ReplyGuard replies_;
};
