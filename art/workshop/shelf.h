#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace art
{

// Keeps what has been made, by its stamp, for other build folders and branches. Without its folder it keeps nothing.
class Shelf
{
public:
    explicit Shelf(std::filesystem::path folder = {});

    bool fetch(const std::string& stamp, const std::vector<std::string>& files,
               const std::filesystem::path& bundle) const; // false unless all are there
    void keep(const std::string& stamp, const std::vector<std::string>& files,
              const std::filesystem::path& bundle) const;

private:
    std::filesystem::path placeOf(const std::string& stamp, const std::string& file) const;

    std::filesystem::path folder_;
};

} // namespace art
