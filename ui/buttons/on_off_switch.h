#pragma once

#include <functional>

#include "ui/buttons/vesk_switch_button.h"

// The small switch of the settings, which says OFF or ON in the app's language.
VeskSwitchButton* createOnOffSwitch(bool on, std::function<void(bool on)> changed,
                                    const std::string& offKey = "[switch]OFF", const std::string& onKey = "[switch]ON");
