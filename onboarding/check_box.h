#pragma once

#include <functional>
#include <string>

#include "ui/buttons/vesk_toggle.h"

namespace Onboarding201910
{

// A picture of the onboarding's folder for each state; its position is their middle. Off at first.
class CheckBox : public VeskToggle
{
public:
    static CheckBox* create();
    bool initWithImage(const std::string& uncheckedImage, const std::string& checkedImage,
                       std::function<void(bool enabled)> callback);
    void setEnable(bool enabled) { setStatus(enabled); } // tells nobody
};

} // namespace Onboarding201910
