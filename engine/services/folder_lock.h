#pragma once

#include <string>

namespace engine
{

// Tells one process at a time that a folder is its own, until it ends, however that happens.
class FolderLock
{
public:
    explicit FolderLock(const std::string& folder);
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;
    ~FolderLock();

    // False also where no lock can be had at all, as on some file systems.
    bool isTakenByAnother() const { return takenByAnother_; }

private:
    int file_;
    bool takenByAnother_;
};

} // namespace engine
