#include <json/json.h>

#include <map>
#include <regex>
#include <set>
#include <sstream>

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
namespace
{

struct Words {
    std::string text;
    bool isLast;
};

// Between the numbers; a Korean particle is one of two, as the number before it wants.
std::vector<Words> cut(const std::string& text)
{
    static const std::regex kNumber("%[12]?@|%[ds]"), kParticle("^(.{3})\\((.{3})\\)");
    std::string line = std::regex_replace(text, std::regex("\n"), " ");
    std::vector<Words> parts;
    for (std::sregex_token_iterator part(line.begin(), line.end(), kNumber, -1), end; part != end; ++part) {
        std::string words = *part;
        if (words.empty()) continue;
        bool isLast = part->second == line.end();
        parts.push_back({std::regex_replace(words, kParticle, "$1"), isLast});
        if (parts.back().text != words) parts.push_back({std::regex_replace(words, kParticle, "$2"), isLast});
    }
    return parts;
}

bool isSilent(const std::string& words)
{
    return std::regex_match(words, std::regex("([ .,:!?]|\u00A0|¿|¡|。|？|！|、|，)*"));
}

// What one language's clips say.
class Phrasebook
{
public:
    explicit Phrasebook(const fs::path& table) : language_(table.stem().string())
    {
        std::istringstream(readFile(table)) >> texts_;
    }

    Job speakTexts(const std::string& place, const std::string& recipe)
    {
        Job job{place, {}, {}, {}, {}};
        std::vector<std::pair<std::string, std::string>> clips; // a file and what it says
        for (const auto& [key, text] : findTexts(place, recipe)) {
            for (const auto& [words, isLast] : cut(text)) {
                if (!known_.insert(words).second) continue;
                std::string file = isSilent(words) ? "" : nameFile(key);
                index_.append(words).append("\t").append(file).append("\n");
                if (file.empty()) continue;
                clips.emplace_back(file, isLast ? words : words + ","); // the voice stays up
                job.files.push_back(file);
                job.recipe += clips.back().second + '\n';
            }
        }
        job.make = [clips, language = language_.substr(0, 2)](const fs::path& bundle) {
            for (const auto& [file, words] : clips) writeSpeech(bundle / file, speak(words, language));
        };
        return job;
    }

    Job writeIndex() const
    {
        std::string file = "speech/" + language_ + ".tsv";
        return {"art/sounds/spoken", {file}, index_, {}, [file, index = index_](const fs::path& bundle) {
                    writeFile(bundle / file, index);
                }};
    }

private:
    std::vector<std::pair<std::string, std::string>> findTexts(const std::string& place, const std::string& recipe)
    {
        std::vector<std::pair<std::string, std::string>> found;
        for (std::string line : splitAt(recipe, "\n")) {
            if (line.empty() || line[0] == '#') continue;
            size_t before = found.size();
            if (line[0] == '=') found.emplace_back(line, line.substr(1));
            if (texts_.isMember(line)) found.emplace_back(line, texts_[line].asString());
            if (line.back() == '*') {
                line.pop_back();
                for (const std::string& key : texts_.getMemberNames())
                    if (key.starts_with(line)) found.emplace_back(key, texts_[key].asString());
            }
            if (found.size() == before) throw RecipeMistake(place, "there is no text " + line);
        }
        return found;
    }

    std::string nameFile(const std::string& key)
    {
        std::string name =
            std::regex_replace(key.substr(key.find_first_not_of("=[")), std::regex("[^A-Za-z0-9]+"), "_");
        return "speech/" + language_ + "/" + name + "_" + std::to_string(++counts_[name]) + ".mp3";
    }

    std::string language_, index_;
    Json::Value texts_;
    std::set<std::string> known_;
    std::map<std::string, int> counts_; // of clips with that name
};

// Texts that are heard without a network (*.spoken). A line is a key of the text tables, "ruler_*" for all that begin
// so, or "=" and what every language writes alike. The words around the numbers that are filled in have a clip each;
// speech/fr.tsv tells which. Mere points have none.
class SpokenTexts : public Maker
{
public:
    std::string codeFolder() const override { return "art/sounds/spoken"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        for (const fs::path& table : filesBelow(project / "bundle/localization", {".json"})) {
            Phrasebook book(table);
            for (const fs::path& recipe : sourcesOf(project, codeFolder(), ".spoken")) {
                std::string place = recipe.lexically_relative(project).generic_string();
                Job job = book.speakTexts(place, readFile(recipe));
                job.inputs = codeIn(project, {"core", "voices"});
                if (!job.files.empty()) jobs.push_back(std::move(job));
            }
            jobs.push_back(book.writeIndex());
        }
        return jobs;
    }
};

Registered<SpokenTexts> registered;

} // namespace
} // namespace art::sound
