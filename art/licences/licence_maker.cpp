#include <sstream>

#include "art/workshop/files.h"
#include "art/workshop/maker.h"
#include "art/workshop/recipe_mistake.h"

namespace fs = std::filesystem;

namespace art
{

// Copies the notices of the packages that packages.txt names.
class LicenceMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/licences"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        const std::string list = codeFolder() + "/packages.txt";
        if (!fs::exists(project / list)) return jobs;
        std::istringstream lines(readFile(project / list));
        std::string package;
        // The counter also runs over comments and empty lines, so a mistake on the third line is
        // reported as art/licences/packages.txt:3.
        for (int number = 1; std::getline(lines, package); ++number) {
            if (package.empty() || package[0] == '#') continue;
            std::string place = list + ":" + std::to_string(number), file = "licences/" + package + ".txt";
            fs::path notice = fs::path("/usr/share/doc") / package / "copyright";
            if (!fs::exists(notice)) throw RecipeMistake(place, "there is no " + notice.string() + " on this system");
            auto copy = [=](const fs::path& bundle) { writeFile(bundle / file, readFile(notice)); };
            jobs.push_back({place, {file}, package, {notice}, copy});
        }
        return jobs;
    }
};

static Registered<LicenceMaker> licenceMaker;

} // namespace art
