#pragma once

#include "app/app_controller.h"

// For a reply that ends the signing in. It may come so late that the parent has left and a child plays.
inline void leadHome()
{
    if (auto* app = AppController::getInstance(); !app->getIsInGame()) app->handleTransitionToTitlePage();
}
