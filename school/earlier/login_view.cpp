#include "school/earlier/login_view.h"

#include "foundation/vesk_font_manager.h"
#include "school/teacher_sign_in.h"

namespace school
{

LoginView* LoginView::create(Completion completion)
{
    return make<LoginView>(std::move(completion));
}

bool LoginView::init(Completion completion)
{
    constexpr float kEmailY = kTitleY - 388, kPasswordY = kEmailY - 192;
    if (!initForm(kFormSize, std::move(completion))) return false;
    addHeading("[teacher]signin");
    auto* email = addRow("email", "[teacher]signin_email", kEmailY);
    auto* password = addRow("password", "password", kPasswordY);
    password->setPasswordEnabled(true);
    addSubmitButton("[onboard]signin", VeskFontManager::getInstance()->getOpenSansExtraBoldFontName(), 72, 400,
                    kPasswordY, [=, this] {
                        signInTeacher(this, email->getString(), password->getString(), replies_.guard([this] {
                            dismiss(true);
                            complete();
                        }));
                    });
    return true;
}

} // namespace school
