#include "onboarding/check_box.h"

#include "onboarding/styles.h"

namespace Onboarding201910
{

CheckBox* CheckBox::create()
{
    return make<CheckBox>();
}

bool CheckBox::initWithImage(const std::string& uncheckedImage, const std::string& checkedImage,
                             std::function<void(bool)> callback)
{
    VeskToggle::Property look;
    look.offImage = getPicture(uncheckedImage);
    look.onImage = getPicture(checkedImage);
    drawWithProperty(look, std::move(callback));
    return true;
}

} // namespace Onboarding201910
