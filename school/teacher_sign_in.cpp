#include "school/teacher_sign_in.h"

#include "foundation/app_settings.h"
#include "foundation/browser.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"
#include "onboarding/accounts/login_manager_cc.h"
#include "onboarding/forms/credential_checks.h"

namespace school
{

void signInTeacher(VeskLayerModal* modal, const std::string& email, const std::string& password,
                   std::function<void()> signedIn)
{
    std::string address = VeskUtil::trim(email);
    if (!passesChecks({checkEmail(address), checkPassword(password)})) return;
    LoginManagerCC::getInstance()->loginSchool(modal, address, password,
                                               [signedIn = std::move(signedIn)](bool succeeded, auto) {
                                                   if (succeeded) signedIn();
                                               });
}

void openSignUpPage()
{
    std::string path = LanguageManager::getInstance()->isKo() ? "" : "/classroom/signup";
    Browser::openBrowser(getAppSetting("web_site") + path);
}

} // namespace school
