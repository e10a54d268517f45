/*
 * Turns texts, files and code folders into 64-bit numbers that can be compared instead of the
 * contents. Results for paths go into one map for the life of the object, so a path is read once
 * and later edits to it aren't noticed there.
 */
#include "art/workshop/fingerprints.h"

#include <set>

#include "art/workshop/files.h"

namespace fs = std::filesystem;

namespace art
{

// FNV-1a. An earlier result passed as hash is carried on, so "b" after "a" gives the same number
// as "ab" in one go.
uint64_t Fingerprints::ofText(std::string_view text, uint64_t hash)
{
    for (unsigned char c : text) hash = (hash ^ c) * 0x100000001b3;
    return hash;
}

uint64_t Fingerprints::ofFile(const fs::path& path)
{
    auto [known, isNew] = known_.try_emplace(path.string());
    if (isNew) {
        // Big files come from packages: their date tells as much as their content, and far sooner.
        constexpr uintmax_t kBig = 1 << 20;
        std::error_code missing;
        uintmax_t size = fs::file_size(path, missing);
        // A file that can't be measured counts as 0 instead of throwing, so its number changes
        // once it appears.
        if (missing)
            known->second = 0;
        else if (size > kBig)
            known->second =
                ofText(std::to_string(size) + " " +
                       std::to_string(fs::last_write_time(path).time_since_epoch().count()) + path.filename().string());
        else
            known->second = ofText(readFile(path));
    }
    return known->second;
}

uint64_t Fingerprints::ofCode(const fs::path& folder)
{
    auto [known, isNew] = known_.try_emplace(folder.string());
    if (isNew) {
        // The set sorts the paths: a directory is listed in no fixed order, and the chained hash
        // depends on it.
        std::set<fs::path> sources;
        if (fs::is_directory(folder))
            for (const auto& entry : fs::directory_iterator(folder))
                if (entry.path().extension() == ".cpp" || entry.path().extension() == ".h")
                    sources.insert(entry.path());
        uint64_t hash = ofText("");
        for (const auto& source : sources) hash = ofText(readFile(source), hash);
        known->second = hash;
    }
    return known->second;
}

} // namespace art
