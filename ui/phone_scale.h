#pragma once

#include <limits>

#include "engine/base/geometry.h"

engine::Size getScreenInches(); // none before the app has its view

// A small or a very wide screen.
bool isPhone();

// How much larger than on a tablet a panel of this size is shown on a phone, as far as the
// window has room.
float getPhoneScale(engine::Size panel);

// What a finger needs or misses by, as it is on a tablet: on a phone as many millimetres take more points.
float getFingerPoints(float onTablets, float atMost = std::numeric_limits<float>::infinity());

// The field in which a small button is touched at least, where there is room around it. None on a tablet.
engine::Size getLeastTouchSize();

// Nearly square, as a 4:3 tablet is: there is no room beside the design's canvas.
bool isNarrowScreen();
