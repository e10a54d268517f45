#include "school/carts/manage_cart_view.h"
#include "school/classroom.h"
#include "school/earlier/login_view.h"
#include "school/earlier/school_login_popup.h"
#include "school/earlier/school_popup.h"
#include "school/earlier/school_welcome_view.h"
#include "tools/play/entries.h"

static Node* show(VeskPopupViewCC* popup)
{
    popup->show(nullptr, true);
    return nullptr;
}

static Node* showSchoolPopup()
{
    auto* popup = SchoolPopup::create();
    popup->draw(SchoolPopup::SignIn);
    Director::getInstance()->getRunningScene()->addChild(popup);
    return nullptr;
}

static const MoreScenes scenes({
    {"Classroom", [] { return Classroom::createScene(Classroom::Select, Classroom::Title); }},
    {"ManageCartView", ManageCartView::createScene},
    {"SchoolLoginPopup", [] { return show(SchoolLoginPopup::create(nullptr)); }},
    {"SchoolLoginView", [] { return show(school::LoginView::create({})); }},
    {"SchoolPopup", showSchoolPopup},
    {"SchoolWelcomeView", [] { return show(SchoolWelcomeView::create(nullptr)); }},
});
