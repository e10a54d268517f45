#include <filesystem>

#include "engine/services/zip_reader.h"
#include "foundation/vesk_util.h"

static bool leadsOut(const std::string& name)
{
    return name.starts_with("/") || VeskUtil::vectorIn(VeskUtil::split(name, '/'), "..");
}

// The records, settings and accounts lie in the same folder, and have no extensions.
static bool isOwnFile(const std::string& name)
{
    std::filesystem::path path = std::filesystem::path(name).lexically_normal();
    return path.has_filename() && !path.has_parent_path() && !path.has_extension();
}

bool VeskUtil::decompress(const std::string& archive)
{
    Files* files = Files::getInstance();
    std::string folder = files->getWritablePath();
    log("targetPath: %s", folder.c_str());

    bool complete = true;
    auto unpack = [&](const std::string& name, const std::string& content) {
        if (name.find("DS_Store") != std::string::npos || leadsOut(name) || isOwnFile(name)) return true;
        log("filename: %s try", name.c_str());
        std::string path = folder + name;
        bool written = files->createDirectory(path.substr(0, path.rfind('/'))) &&
                       (path.ends_with('/') || files->writeString(content, path));
        if (written) log("filename: %s complete", name.c_str());
        complete = complete && written;
        return true;
    };
    if (!readZip(files->getString(archive), unpack)) return false;
    files->removeFile(archive);
    return complete;
}
