#include "art/figures/asked_table.h"

#include <sstream>

#include "art/pictures/name_choice.h"
#include "art/workshop/files.h"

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

std::vector<AskedSkeleton> readAskedSkeletons(const std::filesystem::path& table)
{
    std::vector<AskedSkeleton> rows;
    std::istringstream lines(readFile(table));
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line[0] == '#') continue;
        auto fields = tabFields(line);
        fields.resize(6);
        std::string folder = fields[0].substr(0, fields[0].rfind('/') + 1);
        for (const std::string& name : names(fields[0])) {
            AskedSkeleton row;
            row.file = name + ".json";
            row.atlas = (fields[1].empty() ? name : folder + fields[1]) + ".atlas";
            for (const std::string& animation : names(fields[2])) {
                // "enable=2.1" lasts about that long, "start>0.5" longer.
                size_t mark = animation.find_first_of("=>");
                row.animations.push_back({animation.substr(0, mark)});
                if (mark == std::string::npos) continue;
                float seconds = std::stof(animation.substr(mark + 1));
                row.animations.back().shortest = seconds - (animation[mark] == '=' ? 0.05f : 0);
                if (animation[mark] == '=') row.animations.back().longest = seconds + 0.05f;
            }
            row.skins = names(fields[3]);
            row.bones = names(fields[4]);
            row.events = names(fields[5]);
            rows.push_back(std::move(row));
        }
    }
    return rows;
}

} // namespace art
