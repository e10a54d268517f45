#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

// Ways on without playing: for a skipped tutorial, a game that crashes, and developers.
namespace Daily
{

void endUnitUnplayed(bool captured); // the current one
void uploadProgress();
Node* createDebugButton(const std::string& title, Color color, std::function<void()> pressed);

} // namespace Daily
