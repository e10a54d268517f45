#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <unordered_map>

namespace art
{

// Short numbers that change when the contents do.
class Fingerprints
{
public:
    static uint64_t ofText(std::string_view text, uint64_t before = 0xcbf29ce484222325);

    uint64_t ofFile(const std::filesystem::path& path);
    uint64_t ofCode(const std::filesystem::path& folder); // source files right in the folder

private:
    std::unordered_map<std::string, uint64_t> known_;
};

} // namespace art
