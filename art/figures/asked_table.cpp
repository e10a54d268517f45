#include "art/figures/asked_table.h"

#include <sstream>

#include "art/pictures/name_choice.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"

namespace art
{

// "idle fill_{1..5}" are six names.
static std::vector<std::string> names(const std::string& field)
{
    std::vector<std::string> all;
    std::istringstream words(field);
    for (std::string word; words >> word;)
        for (const NameChoice& choice : NameChoice::expand(word)) all.push_back(choice.name());
    return all;
}

// "enable=2.1" lasts about that long, "start>0.5" longer.
static std::vector<AskedAnimation> animations(const std::string& field)
{
    std::vector<AskedAnimation> all;
    for (const std::string& text : names(field)) {
        size_t mark = text.find_first_of("=>");
        all.push_back({text.substr(0, mark)});
        if (mark == std::string::npos) continue;
        float seconds = std::stof(text.substr(mark + 1));
        all.back().shortest = seconds - (text[mark] == '=' ? 0.05f : 0);
        if (text[mark] == '=') all.back().longest = seconds + 0.05f;
    }
    return all;
}

static std::vector<std::vector<std::string>> rowsOf(const std::filesystem::path& project, const std::string& folder,
                                                    const std::string& gamesTable)
{
    std::string text = readFile(project / folder / "asked.tsv");
    for (const auto& table : gameFiles(project, gamesTable)) text += "\n" + readFile(table);
    std::vector<std::vector<std::string>> rows;
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line[0] == '#') continue;
        rows.push_back(tabFields(line));
        rows.back().resize(6);
    }
    return rows;
}

std::vector<AskedSkeleton> readAskedSkeletons(const std::filesystem::path& project)
{
    std::vector<AskedSkeleton> all;
    for (const auto& row : rowsOf(project, "art/skeletons", "asked_skeletons.tsv")) {
        std::string folder = row[0].substr(0, row[0].rfind('/') + 1);
        for (const std::string& name : names(row[0]))
            all.push_back({name + ".json", (row[1].empty() ? name : folder + row[1]) + ".atlas", animations(row[2]),
                           names(row[3]), names(row[4]), names(row[5])});
    }
    return all;
}

std::vector<AskedScene> readAskedScenes(const std::filesystem::path& project)
{
    std::vector<AskedScene> all;
    for (const auto& row : rowsOf(project, "art/editor_scenes", "asked_scenes.tsv"))
        for (const std::string& name : names(row[0])) all.push_back({name + ".csb", names(row[1]), animations(row[2])});
    return all;
}

} // namespace art
