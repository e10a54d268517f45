#pragma once

#include <cstdio>
#include <string>
#include <string_view>

namespace engine
{

// Written beside the wanted file, which finish() replaces: after a crash at any
// moment there is the old file or the whole new one.
class PartialFile
{
public:
    static constexpr char kBeside[] = ".tmp"; // what a kill may leave

    explicit PartialFile(const std::string& path, bool isPrivate = false); // to be read by this user alone
    PartialFile(const PartialFile&) = delete;
    PartialFile& operator=(const PartialFile&) = delete;
    ~PartialFile(); // unfinished: leaves nothing behind

    bool write(std::string_view bytes);
    bool finish();

private:
    std::string path_, beside_;
    std::FILE* file_;
    bool whole_ = true;
};

} // namespace engine
