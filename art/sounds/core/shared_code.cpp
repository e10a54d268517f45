/*
 * Gathers what filesBelow finds in the given folders into one list, folder after folder, so that
 * jobs can name their shared code.
 */
#include "art/sounds/core/shared_code.h"

#include "art/workshop/files.h"

namespace art::sound
{

std::vector<std::filesystem::path> codeIn(const std::filesystem::path& project, const std::vector<std::string>& folders)
{
    std::vector<std::filesystem::path> code;
    for (const std::string& folder : folders)
        for (const auto& file : filesBelow(project / "art/sounds" / folder)) code.push_back(file);
    return code;
}

} // namespace art::sound
