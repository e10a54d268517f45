#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{

// While a game is locked no new touch reaches it; a finger that is down already ends as usual.
// The title bar and the back key go on working, and the lock ends with the game.
void setInputLocked(Node* game, bool locked);
bool isInputLocked(const Node* game);

} // namespace HalvoGameCommon
