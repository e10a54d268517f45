#pragma once

#include <string>

#include "ui/text/vesk_label_v2.h"

// A text that never wraps and shrinks to its width, if it has one. Without a font: the main one.
VeskLabelV2::Property getLineStyle(float fontSize, Color color, float width = 0, const std::string& font = "");
VeskLabelV2* createLineLabel(const std::string& text, float fontSize, Color color, float width = 0,
                             const std::string& font = "");

VeskLabelV2* createLabel(const std::string& text, const VeskLabelV2::Property& style);
