#pragma once

#include <string>

#include "engine/engine.h"
#include "ui/place.h"
#include "ui/text/vesk_label_v2.h"

// What the cards and pages of the collection are laid out with.
namespace Monster
{

inline constexpr Size kCardSize{340, 548};

// In the main font; shrunk to the width, if there is one.
VeskLabelV2::Property getStyle(float fontSize, Color color, float width = 0);
VeskLabelV2* createLabel(const std::string& text, const VeskLabelV2::Property& style);

} // namespace Monster
