#pragma once

#include <string>

// Starts a game without the menus, for developers: as free choice or brain power.
namespace DirectStart
{
bool isReady();                                     // the home scene stands and takes touches
bool start(const std::string& gameName, int level); // false: there is no such game, or not yet
} // namespace DirectStart
