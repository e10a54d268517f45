#pragma once

#include "onboarding/styles.h"

// The look of the account popup's screens.
namespace accountStyles
{
using Onboarding201910::styles::line;
using Onboarding201910::styles::semiBold;
using Onboarding201910::styles::text;

inline constexpr int kFormWidth = 1139;

VeskLabelV2::Property paragraph(float size, float width, Color color = palette::blue); // wraps, with airy lines
VeskEditBox::Property editBox(int width);

VeskPushButton::Property submitButton(int width); // can be disabled
VeskPushButton::Property blueButton(), greyButton(), closeButton(), rowButton();
} // namespace accountStyles
