/*
 * Copies made files into a shared folder and back, each under its job's stamp and a hash of its
 * name.
 */
#include "art/workshop/shelf.h"

#include <unistd.h>

#include "art/workshop/fingerprints.h"

namespace fs = std::filesystem;

namespace art
{

// A folder that doesn't exist is stored as an empty path, which makes fetch() and keep() do
// nothing.
Shelf::Shelf(fs::path folder) : folder_(fs::is_directory(folder) ? std::move(folder) : fs::path()) {}

fs::path Shelf::placeOf(const std::string& stamp, const std::string& file) const
{
    // Hashing the name also removes its slashes, so the shelf stays flat and needs no subfolders.
    return folder_ / (stamp + "-" + std::to_string(Fingerprints::ofText(file)));
}

bool Shelf::fetch(const std::string& stamp, const std::vector<std::string>& files, const fs::path& bundle) const
{
    if (folder_.empty()) return false;
    std::error_code failed;
    // Stops at the first file that is absent. Those copied before it stay in the bundle, so the
    // caller must then make the whole job.
    for (const std::string& file : files)
        if (!fs::copy_file(placeOf(stamp, file), bundle / file, fs::copy_options::overwrite_existing, failed))
            return false;
    return true;
}

void Shelf::keep(const std::string& stamp, const std::vector<std::string>& files, const fs::path& bundle) const
{
    if (folder_.empty()) return;
    // Errors are dropped: a file that can't be kept is merely made again elsewhere. The process id
    // keeps two workshops from writing the same half file.
    std::error_code failed;
    for (const std::string& file : files) {
        // Another workshop must never see half a file.
        fs::path place = placeOf(stamp, file), half = place.string() + "." + std::to_string(getpid());
        if (fs::copy_file(bundle / file, half, fs::copy_options::overwrite_existing, failed))
            fs::rename(half, place, failed);
    }
}

} // namespace art
