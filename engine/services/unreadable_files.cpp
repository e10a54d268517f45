/*
 * Remembers by path which files couldn't be used, until one is read after all or moved aside.
 * takeNew() hands out paths added since its last call, and makeRoom() keeps the old content under
 * another name before a new file is written.
 */
#include "engine/services/unreadable_files.h"

#include <cstdio>
#include <unistd.h>
#include <utility>

#include "engine/services/files.h"

namespace engine
{

UnreadableFiles* UnreadableFiles::getInstance()
{
    static UnreadableFiles files;
    return &files;
}

void UnreadableFiles::add(const std::string& path, bool isUnread)
{
    // A known path only gets its flag updated and isn't announced a second time.
    if (files_.insert_or_assign(path, isUnread).second) new_.push_back(path);
}

void UnreadableFiles::remove(const std::string& path)
{
    files_.erase(path);
}

void UnreadableFiles::clear()
{
    files_.clear();
    new_.clear();
}

bool UnreadableFiles::isUnread(const std::string& path) const
{
    auto found = files_.find(path);
    return found != files_.end() && found->second;
}

std::vector<std::string> UnreadableFiles::takeNew()
{
    return std::exchange(new_, {});
}

void UnreadableFiles::makeRoom(const std::string& path)
{
    if (files_.erase(path) == 0) return;
    std::string beside = path + kBeside;
    // Earlier leftovers are kept: after ".unreadable" come ".unreadable2", ".unreadable3" and so
    // on.
    for (int number = 2; ::access(beside.c_str(), F_OK) == 0; ++number)
        beside = path + kBeside + std::to_string(number);
    // With a link the file also stays under its own name until it is replaced; renaming serves
    // where links can't be made.
    if (::link(path.c_str(), beside.c_str()) != 0) std::rename(path.c_str(), beside.c_str());
}

void UnreadableFiles::removeBeside(const std::string& path)
{
    auto* files = Files::getInstance();
    std::string folder = path.substr(0, path.rfind('/') + 1);
    for (const std::string& file : files->listFiles(folder))
        if ((folder + file).starts_with(path + kBeside)) files->removeFile(folder + file);
}

} // namespace engine
