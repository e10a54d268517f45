#pragma once

#include <filesystem>
#include <vector>

#include "art/figures/figure.h"

namespace art
{

// Reads a recipe of skeletons or editor scenes, see art/README.md.
std::vector<Figure> readFigures(const std::filesystem::path& file, const std::string& shownAs);

} // namespace art
