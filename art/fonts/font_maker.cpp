#include <sstream>

#include "art/fonts/font_collection.h"
#include "art/fonts/font_finder.h"
#include "art/workshop/files.h"
#include "art/workshop/maker.h"
#include "art/workshop/recipe_mistake.h"

namespace fs = std::filesystem;

namespace art
{

// Puts installed fonts where the app looks for them, as bundle/fonts.tsv says:
// path in the bundle, file name of the font, its face in a collection.
class FontMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/fonts"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        fs::path table = project / "bundle/fonts.tsv";
        if (!fs::exists(table)) return jobs;
        std::istringstream lines(readFile(table));
        std::string line;
        for (int number = 1; std::getline(lines, line); ++number) {
            if (line.empty() || line[0] == '#') continue;
            std::string place = "bundle/fonts.tsv:" + std::to_string(number);
            auto fields = tabFields(line);
            if (fields.size() != 3 || fields[2].empty() ||
                fields[2].find_first_not_of("0123456789") != std::string::npos)
                throw RecipeMistake(place, "a row is a path, a font file's name and the number of a face");
            fs::path font = findFont(fields[1]);
            if (font.empty()) throw RecipeMistake(place, "there is no font " + fields[1] + " on this system");
            jobs.push_back({place, {fields[0]}, line, {font}, [=](const fs::path& bundle) {
                                writeFile(bundle / fields[0], singleFont(readFile(font), std::stoul(fields[2])));
                            }});
        }
        return jobs;
    }
};

static Registered<FontMaker> registered;

} // namespace art
