#include "art/workshop/files.h"
#include "art/workshop/maker.h"

namespace fs = std::filesystem;

namespace art
{

// Copies what people write by hand: everything in the project's bundle folder.
class DataMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/data"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        fs::path folder = project / "bundle";
        for (const fs::path& source : filesBelow(folder)) {
            std::string file = source.lexically_relative(folder).generic_string();
            if (file == "fonts.tsv") continue;
            jobs.push_back({"bundle/" + file, {file}, file, {source}, [source, file](const fs::path& bundle) {
                                fs::copy_file(source, bundle / file, fs::copy_options::overwrite_existing);
                            }});
        }
        return jobs;
    }
};

static Registered<DataMaker> registered;

} // namespace art
