#include "engine/services/files.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <unistd.h>

#include "engine/base/log.h"
#include "engine/services/file_writer.h"
#include "engine/services/partial_file.h"
#include "engine/services/unreadable_files.h"

namespace fs = std::filesystem;

namespace engine
{

namespace
{

std::string withSlash(std::string path)
{
    if (path.empty() || path.back() != '/') path += '/';
    return path;
}

bool isAbsolute(const std::string& path)
{
    return !path.empty() && path[0] == '/';
}

// "" when the name leads out of its folder.
std::string simplify(const std::string& file)
{
    std::string inside = fs::path(file).lexically_normal();
    return inside == ".." || inside.starts_with("../") ? "" : inside;
}

bool isFile(const std::string& path)
{
    std::error_code error;
    return fs::is_regular_file(path, error);
}

bool read(const std::string& path, std::string& bytes)
{
    bytes.clear();
    std::FILE* stream = std::fopen(path.c_str(), "rbe");
    if (!stream) return false;
    char buffer[65536];
    while (size_t count = std::fread(buffer, 1, sizeof buffer, stream)) bytes.append(buffer, count);
    bool broken = std::ferror(stream);
    std::fclose(stream);
    if (broken) bytes.clear();
    return !broken;
}

std::string defaultBundlePath()
{
    char* base = SDL_GetBasePath();
    std::string path = (base ? std::string(base) : "./") + "bundle";
    SDL_free(base);
    return path;
}

std::string defaultWritablePath()
{
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && isAbsolute(data)) return withSlash(data) + "davadade";
    const char* home = std::getenv("HOME");
    return withSlash(home && *home ? home : "/tmp") + ".local/share/davadade";
}

} // namespace

Files* Files::getInstance()
{
    static Files files;
    return &files;
}

Files::Files()
{
    setBundlePath(defaultBundlePath());
    setWritablePath(defaultWritablePath());
    // File names tell the account's id, which opens it.
    std::error_code error;
    fs::permissions(writable_, fs::perms::owner_all, error);
}

std::string Files::getString(const std::string& file) const
{
    std::string path = getFullPath(file), bytes;
    if (path.empty()) {
        if (reporting_ && !file.empty() && !isAbsolute(file)) reportMissing("file", file);
        return "";
    }
    // What fails at one moment, as with too many open files, may work at the next.
    constexpr int kTries = 3, kPause = 10000; // microseconds
    for (int tries = 1; !read(path, bytes) && tries < kTries; ++tries) ::usleep(kPause);
    return bytes;
}

bool Files::exists(const std::string& file) const
{
    return !getFullPath(file).empty();
}

std::string Files::getFullPath(const std::string& file) const
{
    if (isAbsolute(file)) {
        FileWriter::getInstance()->waitFor(file);
        return isFile(file) ? file : "";
    }
    std::string inside = simplify(file);
    if (inside.empty()) return "";
    for (auto& folder : resolved_)
        if (isFile(folder + inside)) return folder + inside;
    return "";
}

std::string Files::getFullPathIn(const std::string& folder, const std::string& file) const
{
    std::string inside = simplify(file);
    std::string path = withSlash(isAbsolute(folder) ? folder : bundle_ + folder) + inside;
    return !inside.empty() && isFile(path) ? path : "";
}

void Files::setSearchPaths(std::vector<std::string> paths)
{
    paths_ = std::move(paths);
    resolve();
}

void Files::addSearchPath(const std::string& path, bool front)
{
    paths_.insert(front ? paths_.begin() : paths_.end(), path);
    resolve();
}

void Files::removeSearchPath(const std::string& path)
{
    auto found = std::find(paths_.begin(), paths_.end(), path);
    if (found != paths_.end()) paths_.erase(found);
    resolve();
}

void Files::resolve()
{
    resolved_.clear();
    for (auto& path : paths_) resolved_.push_back(withSlash(isAbsolute(path) ? path : bundle_ + path));
}

void Files::setBundlePath(std::string path)
{
    bundle_ = withSlash(fs::absolute(path));
    resolve();
}

void Files::setWritablePath(std::string path)
{
    FileWriter::getInstance()->forget("");
    UnreadableFiles::getInstance()->clear();
    writable_ = withSlash(fs::absolute(path));
    if (!createDirectory(writable_) || ::access(writable_.c_str(), W_OK) != 0)
        log("nothing can be kept in %s", writable_.c_str());
}

bool Files::writeString(const std::string& text, const std::string& fullPath) const
{
    FileWriter::getInstance()->forget(fullPath);
    PartialFile file(fullPath);
    return file.write(text) && file.finish();
}

bool Files::createDirectory(const std::string& fullPath) const
{
    std::error_code error;
    fs::create_directories(fullPath, error);
    return fs::is_directory(fullPath, error);
}

bool Files::removeFile(const std::string& fullPath) const
{
    FileWriter::getInstance()->forget(fullPath);
    return ::unlink(fullPath.c_str()) == 0;
}

std::vector<std::string> Files::listFiles(const std::string& fullPath) const
{
    FileWriter::getInstance()->waitFor("");
    std::vector<std::string> names;
    std::error_code error;
    for (auto& entry : fs::directory_iterator(fullPath, error)) names.push_back(entry.path().filename());
    std::sort(names.begin(), names.end());
    return names;
}

std::string Files::getExtension(const std::string& file)
{
    std::string extension = fs::path(file).extension();
    std::transform(extension.begin(), extension.end(), extension.begin(),
                   [](char c) { return c >= 'A' && c <= 'Z' ? char(c - 'A' + 'a') : c; });
    return extension;
}

} // namespace engine
