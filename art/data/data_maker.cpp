#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/maker.h"

namespace fs = std::filesystem;

namespace art
{

// Copies what people write by hand: everything in the bundle folders of the project and of its games, and the
// two sheets of a kit game: those in ferris_wheel/ go to games/ferriswheel/. Who has settings is in the list of kit
// games.
class DataMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/data"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        auto copy = [&](const fs::path& source, const std::string& file) {
            jobs.push_back({source.lexically_relative(project).generic_string(),
                            {file},
                            file,
                            {source},
                            [source, file](const fs::path& bundle) {
                                fs::copy_file(source, bundle / file, fs::copy_options::overwrite_existing);
                            }});
        };
        auto copyAll = [&](const fs::path& folder) {
            for (const fs::path& source : filesBelow(folder))
                if (std::string file = source.lexically_relative(folder).generic_string(); file != "fonts.tsv")
                    copy(source, file);
        };
        copyAll(project / "bundle");
        for (const fs::path& game : gameFolders(project)) {
            copyAll(game / "bundle");
            std::string name = game.filename();
            std::erase(name, '_');
            for (const char* sheet : {"levels.tsv", "settings.tsv"})
                if (fs::exists(game / sheet)) copy(game / sheet, "games/" + name + "/" + sheet);
        }
        jobs.push_back(listKitGames(jobs));
        return jobs;
    }

private:
    static Job listKitGames(const std::vector<Job>& sheets)
    {
        const std::string file = "data/halvogamelist.tsv";
        std::string list = "# kit game, edition, -, its name, -, levels, settings, -, -, font\n";
        for (const Job& sheet : sheets) {
            const fs::path path = sheet.files.front();
            if (path.filename() != "settings.tsv") continue;
            const std::string folder = path.parent_path(), game = path.parent_path().filename();
            list += game + "\tDavaDade\t\t" + game + "\t\t" + folder + "/levels.tsv\t" + folder +
                    "/settings.tsv\t\t\tfonts2108/NotoSansCJK-Bold.ttc\n";
        }
        return {"games", {file}, list, {}, [=](const fs::path& bundle) { writeFile(bundle / file, list); }};
    }
};

static Registered<DataMaker> dataMaker;

} // namespace art
