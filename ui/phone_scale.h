#pragma once

#include "engine/base/geometry.h"

engine::Size getScreenInches(); // none before the app has its view

// A small or a very wide screen.
bool isPhone();

// How much larger than on a tablet a panel of this size is shown on a phone, as far as the
// window has room.
float getPhoneScale(engine::Size panel);

// The field in which a small button is touched at least, where there is room around it. None on a tablet.
engine::Size getLeastTouchSize();

// Nearly square, as a 4:3 tablet is: there is no room beside the design's canvas.
bool isNarrowScreen();
