#include <sstream>

#include "art/fonts/font_collection.h"
#include "art/fonts/font_finder.h"
#include "art/fonts/line_metrics.h"
#include "art/workshop/files.h"
#include "art/workshop/maker.h"
#include "art/workshop/recipe_mistake.h"

namespace fs = std::filesystem;

namespace art
{

// Puts installed fonts where the app looks for them, as bundle/fonts.tsv says:
// path in the bundle, file name of the font, its face in a collection; for a line
// other than the font's own, also its ems above and below the baseline.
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
            if ((fields.size() != 3 && fields.size() != 5) || fields[2].empty() ||
                fields[2].find_first_not_of("0123456789") != std::string::npos)
                throw RecipeMistake(place,
                                    "a row is a path, a font file's name, the number of a face and perhaps its line");
            fs::path font = findFont(fields[1]);
            if (font.empty()) throw RecipeMistake(place, "there is no font " + fields[1] + " on this system");
            jobs.push_back({place, {fields[0]}, line, {font}, [=](const fs::path& bundle) {
                                std::string made = singleFont(readFile(font), std::stoul(fields[2]));
                                if (fields.size() == 5)
                                    made = withLine(made, std::stod(fields[3]), std::stod(fields[4]));
                                writeFile(bundle / fields[0], made);
                            }});
        }
        return jobs;
    }
};

static Registered<FontMaker> fontMaker;

} // namespace art
