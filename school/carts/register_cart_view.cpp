#include "school/carts/register_cart_view.h"

#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/school_manager_cc.h"
#include "onboarding/forms/credential_checks.h"
#include "school/teacher_sign_in.h"

RegisterCartView* RegisterCartView::create(Completion completion)
{
    return make<RegisterCartView>(std::move(completion));
}

bool RegisterCartView::init(Completion completion)
{
    constexpr float kNameY = kTitleY - 188, kEmailY = kNameY - 190, kPasswordY = kEmailY - 190;
    if (!initForm(kFormSize, std::move(completion))) return false;
    addHeading("[cart]add_teacher");
    auto* name = addRow("name", "[placeholder]Name", kNameY);
    auto* email = addRow("email", "[teacher]signin_email", kEmailY);
    auto* password = addRow("password", "password", kPasswordY);
    password->setPasswordEnabled(true);
    addSubmitButton(
        "[cart]add_teacher_button", VeskFontManager::getInstance()->getVeskFontName(), 56, 450, kPasswordY,
        [=, this] { submit(name->getString(), VeskUtil::trim(email->getString()), password->getString()); });

    if (SchoolManagerCC::getInstance()->getCarts().empty()) {
        email->setString(AccountManagerCC::getInstance()->getEmail());
        email->setTouchEnabled(false);
        NativeAlert::show("", getAppText("[teacher]cart"), getAppText("OK"));
    }
    return true;
}

void RegisterCartView::submit(const std::string& name, const std::string& email, const std::string& password)
{
    if (!passesChecks({name.empty() ? "[msg]enter_name" : ""})) return;
    school::signInTeacher(this, email, password, replies_.guard([this, name, email] {
        SchoolManagerCC::getInstance()->add(email, name);
        complete();
    }));
}
