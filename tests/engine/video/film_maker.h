#pragma once

#include <string>
#include <vector>

#include "engine/base/color.h"

// Writes a film of 25 pictures a second, each in one colour; with a hum when
// `soundSeconds` is above 0. False when something went wrong.
bool makeFilm(const std::string& path, const std::vector<engine::Color>& pictures, float soundSeconds = 0);
