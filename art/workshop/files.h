#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace art
{

std::string readFile(const std::filesystem::path& path);
void writeFile(const std::filesystem::path& path, std::string_view content);

// All files below the folder with one of the endings, sorted; none when there is no such folder.
std::vector<std::filesystem::path> filesBelow(const std::filesystem::path& folder,
                                              const std::vector<std::string>& endings = {});

// The line's fields, cut at tabs.
std::vector<std::string> tabFields(const std::string& line);

} // namespace art
