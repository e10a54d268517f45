#pragma once

#include "games/stage/fraction_drinks/fraction_drinks_cup.h"

namespace HalvoGameCommon::FractionDrinks
{

// For developers: tunes the filling while the game runs.
Node* createFillSettingsPanel(FillSettings* settings);

} // namespace HalvoGameCommon::FractionDrinks
