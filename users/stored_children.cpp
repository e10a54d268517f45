#include "users/stored_children.h"

#include "engine/services/files.h"
#include "engine/services/partial_file.h"
#include "engine/services/unreadable_files.h"
#include "users/user_info_cc.h"

std::vector<std::string> findStoredChildren()
{
    auto* files = Files::getInstance();
    std::string folder = files->getWritablePath(), prefix = getUserInfoPath("");
    std::vector<std::string> ids;
    for (const std::string& file : files->listFiles(folder)) {
        std::string path = folder + file;
        bool isAside = path.ends_with(PartialFile::kBeside) || path.find(UnreadableFiles::kBeside) != std::string::npos;
        if (path.starts_with(prefix) && !isAside) ids.push_back(path.substr(prefix.size()));
    }
    return ids;
}
