#pragma once

#include <string>

#include "ui/text/vesk_label_v2.h"

// Where the text gets higher than the room it takes the room's whole width, and then smaller
// letters. Centred lines are evenly long. A room without a height takes any text.
VeskLabelV2* createFittedText(const std::string& text, VeskLabelV2::Property style, Size room = {});
