/*
 * Plans and makes spoken clips of sums with one number left out, in eight languages. jobs reads
 * the recipes and their sheets while planning and asks readOut for one job per recipe line and
 * language. Nothing is spoken at that point: readOut gathers names and texts and stores a function
 * that speaks them, writes the clips and lists their lengths once it is given the bundle's folder.
 */
#include <cstdio>
#include <fstream>
#include <map>
#include <regex>

#include "art/sounds/core/shared_code.h"
#include "art/sounds/core/sound_file.h"
#include "art/sounds/recipes/words.h"
#include "art/sounds/voices/speaker.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/maker.h"
#include "art/workshop/recipe_mistake.h"

namespace fs = std::filesystem;

namespace art::sound
{

// Reads out the sums of a game's sheet (*.sums). A line has the sheet, its column with sums such as "3 + [4] = 7", its
// column with the clips' names, their folder, and the table of their lengths; <> stands for the language:
//
//   exp/sums.tsv 4 5 exp/sounds/<>/ exp/<>/lengths.tsv
class SumMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/sounds/sums"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        for (const fs::path& recipe : sourcesOf(project, codeFolder(), ".sums")) {
            std::string place = recipe.lexically_relative(project).generic_string();
            for (const std::string& line : splitAt(readFile(recipe), "\n")) {
                std::vector<std::string> cells = words(line);
                // Blank lines pass, but a line with any other number of words than five stops the
                // planning.
                if (cells.empty()) continue;
                if (cells.size() != 5) throw RecipeMistake(place, "a line has five words");
                // Read once per line, since the eight languages share the sheet and differ in the
                // word for the blank and in the paths.
                std::string sheet = readFile(recipe.parent_path() / "bundle" / cells[0]);
                for (const auto& [language, blank] : kBlanks) {
                    Job job = readOut(sheet, cells, language, blank);
                    job.place = place;
                    job.inputs = codeIn(project, {"core", "voices"});
                    jobs.push_back(std::move(job));
                }
            }
        }
        return jobs;
    }

private:
    // What is asked for
    inline static const std::map<std::string, std::string> kBlanks = {
        {"en", "what"},    {"zh-Hans", "几"},  {"ko", "얼마"},   {"ja", "いくつ"},
        {"fr", "combien"}, {"de", "wie viel"}, {"es", "cuánto"}, {"pt", "quanto"}};

    static Job readOut(const std::string& sheet, const std::vector<std::string>& cells, const std::string& language,
                       const std::string& blank)
    {
        auto inLanguage = [&](const std::string& path) { return std::regex_replace(path, std::regex("<>"), language); };
        // Columns count from 0, so 4 and 5 need rows with at least six fields.
        size_t text = std::stoul(cells[1]), name = std::stoul(cells[2]);
        std::string folder = inLanguage(cells[3]), lengths = inLanguage(cells[4]);
        Job job{{}, {lengths}, {}, {}, {}};
        std::vector<std::pair<std::string, std::string>> clips;
        for (const std::string& row : splitAt(sheet, "\n")) {
            std::vector<std::string> fields = tabFields(row);
            if (row.starts_with("#") || fields.size() <= std::max(text, name) || fields[name].empty()) continue;
            // The pattern is greedy, from the first [ to the last ], so "3 + [4] = 7" is asked in
            // English as "3 + what = 7?".
            clips.emplace_back(fields[name], std::regex_replace(fields[text], std::regex("\\[.*\\]"), blank) + "?");
            job.files.push_back(folder + fields[name]);
            job.recipe += clips.back().second + '\n';
        }
        // Copies what it needs, as it runs after readOut has returned.
        job.make = [=](const fs::path& bundle) {
            std::ofstream table(bundle / lengths);
            for (const auto& [clip, sum] : clips) {
                // The speaker gets two letters, zh for zh-Hans, while the paths keep the whole
                // name.
                Clip speech = speak(sum, language.substr(0, 2));
                writeSpeech(bundle / (folder + clip), speech);
                char length[16];
                // Seconds are padded to five characters, so 1.5 becomes 00:00:01.50.
                std::snprintf(length, sizeof length, "00:00:%05.2f", double(speech[0].size()) / kRate);
                table << clip << '\t' << length << '\n';
            }
        };
        return job;
    }
};

static Registered<SumMaker> sumMaker;

} // namespace art::sound
