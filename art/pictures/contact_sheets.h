#pragma once

#include <filesystem>

namespace art
{

// Shows the pictures of each bundle folder side by side, with their names and sizes: a PNG a folder, numbered pages
// where there are many.
void makeContactSheets(const std::filesystem::path& bundle, const std::filesystem::path& into);

} // namespace art
