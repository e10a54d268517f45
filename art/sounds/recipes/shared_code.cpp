#include "art/sounds/recipes/shared_code.h"

#include "art/workshop/files.h"

namespace art::sound
{

std::vector<std::filesystem::path> sharedCode(const std::filesystem::path& project)
{
    std::vector<std::filesystem::path> code = filesBelow(project / "art/sounds/synth");
    for (const auto& file : filesBelow(project / "art/sounds/recipes")) code.push_back(file);
    return code;
}

} // namespace art::sound
