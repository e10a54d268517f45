#pragma once

#include <string>

#include "engine/engine.h"

class VeskPopupViewCC;

// Slides in from the top: turning rays with the prize before them, two lines and a button that
// closes it. The prize may be null.
VeskPopupViewCC* createPrizePopup(Node* prize, const std::string& title, const std::string& subtitle);
