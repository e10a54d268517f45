#include "engine/services/partial_file.h"

#include <unistd.h>

namespace engine
{

PartialFile::PartialFile(const std::string& path)
    : path_(path), beside_(path + ".tmp"), file_(std::fopen(beside_.c_str(), "wbe"))
{
}

PartialFile::~PartialFile()
{
    if (!file_) return;
    std::fclose(file_);
    ::unlink(beside_.c_str());
}

bool PartialFile::write(std::string_view bytes)
{
    whole_ = whole_ && file_ && std::fwrite(bytes.data(), 1, bytes.size(), file_) == bytes.size();
    return whole_;
}

bool PartialFile::finish()
{
    whole_ = whole_ && file_ && std::fflush(file_) == 0 && ::fsync(::fileno(file_)) == 0 &&
             std::rename(beside_.c_str(), path_.c_str()) == 0;
    if (!whole_) return false;
    std::fclose(file_);
    file_ = nullptr;
    return true;
}

} // namespace engine
