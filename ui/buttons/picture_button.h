#pragma once

#include <functional>
#include <string>

#include "ui/buttons/vesk_push_button.h"

// A push button that is nothing but its pictures.
VeskPushButton* createPictureButton(const std::string& normal, const std::string& pressed,
                                    std::function<void()> tapped);

// An invisible one, which keeps its touches to itself.
VeskPushButton* createTouchArea(Size size, std::function<void()> tapped = {});
