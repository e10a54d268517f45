#include <json/json.h>

#include <algorithm>
#include <map>
#include <regex>
#include <set>
#include <sstream>

#include "art/sounds/core/shared_code.h"
#include "art/sounds/core/sound_file.h"
#include "art/sounds/recipes/words.h"
#include "art/sounds/voices/speaker.h"
#include "art/sounds/voices/spelling.h"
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
    bool isFirst, isLast;
};

// Between the numbers; a Korean particle is one of two, as the number before it wants.
std::vector<Words> cut(const std::string& text)
{
    static const std::regex kNumber("%[12]?@|%[ds]|\\{[0-9]\\}"), kParticle("^(.{3})\\((.{3})\\)");
    std::string line = std::regex_replace(text, std::regex("\n"), " ");
    std::vector<Words> parts;
    for (std::sregex_token_iterator part(line.begin(), line.end(), kNumber, -1), end; part != end; ++part) {
        std::string words = *part;
        if (words.empty()) continue;
        bool isFirst = part->first == line.begin(), isLast = part->second == line.end();
        parts.push_back({std::regex_replace(words, kParticle, "$1"), isFirst, isLast});
        if (parts.back().text != words) parts.push_back({std::regex_replace(words, kParticle, "$2"), isFirst, isLast});
    }
    return parts;
}

bool isSilent(const std::string& words)
{
    return std::regex_match(words, std::regex("([ .,:!?]|\u00A0|¿|¡|。|？|！|、|，|：)*"));
}

// The numbers that they change: "2" is "dois" in Portuguese, but two apples are "duas maçãs".
std::vector<std::string> findChangedNumbers(const std::string& words, const std::string& language)
{
    auto join = [](const std::string& text) { return std::regex_replace(text, std::regex(" "), ""); };
    std::vector<std::string> changed;
    for (int number = 1; number < 10; ++number) {
        std::string digit = std::to_string(number);
        if (join(spell(digit + words, language)) != join(spell(digit, language) + spell(words, language)))
            changed.push_back(digit);
    }
    return changed;
}

// What one language's clips say.
class Phrasebook
{
public:
    Phrasebook(const fs::path& project, const fs::path& table) : project_(project), language_(table.stem().string())
    {
        std::istringstream(readFile(table)) >> texts_;
    }

    Job speakTexts(const std::string& place, const std::string& recipe)
    {
        Job job{place, {}, {}, {}, {}};
        std::vector<std::pair<std::string, std::string>> clips; // a file and what it says
        for (const auto& [key, text] : findTexts(place, recipe)) {
            std::vector<Words> parts = cut(text);
            if (!joinChangedNumbers(parts)) continue;
            for (const auto& [words, isFirst, isLast] : parts) {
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
    // A single number that the words behind it change gets a clip together with them. Where they change more, as in
    // Korean, the text can't be put together.
    bool joinChangedNumbers(std::vector<Words>& parts) const
    {
        std::vector<Words> joined;
        for (const Words& part : parts) {
            if (part.isFirst) continue;
            std::vector<std::string> changed = findChangedNumbers(part.text, language_.substr(0, 2));
            if (changed.size() > 1) return false;
            if (!changed.empty()) joined.push_back({changed[0] + part.text, false, part.isLast});
        }
        parts.insert(parts.end(), joined.begin(), joined.end());
        return true;
    }

    std::vector<std::pair<std::string, std::string>> findTexts(const std::string& place, const std::string& recipe)
    {
        std::vector<std::pair<std::string, std::string>> found;
        for (std::string line : splitAt(recipe, "\n")) {
            if (line.empty() || line[0] == '#') continue;
            size_t before = found.size();
            if (line[0] == '=') found.emplace_back(line, line.substr(1));
            if (line[0] == '<') readSentences(project_ / line.substr(1), found);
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

    // A key a line with its text in each language; the first line names the columns.
    void readSentences(const fs::path& file, std::vector<std::pair<std::string, std::string>>& found) const
    {
        size_t column = 0;
        for (const std::string& line : splitAt(readFile(file), "\n")) {
            std::vector<std::string> cells = splitAt(line, "|");
            auto isOurs = [this](const std::string& cell) { return cell.starts_with(language_); };
            if (column == 0) column = size_t(std::ranges::find_if(cells, isOurs) - cells.begin());
            bool isQuestion = line.find("[Value]") == std::string::npos; // else an answer, which nobody reads out
            if (column < cells.size() && line[0] != '#' && isQuestion) found.emplace_back(cells[0], cells[column]);
        }
    }

    std::string nameFile(const std::string& key)
    {
        std::string name =
            std::regex_replace(key.substr(key.find_first_not_of("=[")), std::regex("[^A-Za-z0-9]+"), "_");
        return "speech/" + language_ + "/" + name + "_" + std::to_string(++counts_[name]) + ".mp3";
    }

    fs::path project_;
    std::string language_, index_;
    Json::Value texts_;
    std::set<std::string> known_;
    std::map<std::string, int> counts_; // of clips with that name
};

// Texts that are heard without a network (*.spoken). A line is a key of the text tables, "ruler_*" for all that begin
// so, "=" and what every language writes alike, or "<" and a file of sentences. The words around the numbers that are
// filled in have a clip each; speech/fr.tsv tells which. Mere points have none.
class SpokenTexts : public Maker
{
public:
    std::string codeFolder() const override { return "art/sounds/spoken"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        for (const fs::path& table : filesBelow(project / "bundle/localization", {".json"})) {
            Phrasebook book(project, table);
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

Registered<SpokenTexts> spokenTexts;

} // namespace
} // namespace art::sound
