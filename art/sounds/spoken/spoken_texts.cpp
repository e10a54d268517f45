#include "art/sounds/core/shared_code.h"
#include "art/sounds/core/sound_file.h"
#include "art/sounds/recipes/words.h"
#include "art/sounds/spoken/phrasebook.h"
#include "art/sounds/spoken/text_finder.h"
#include "art/sounds/voices/speaker.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/maker.h"
#include "art/workshop/recipe_mistake.h"

namespace fs = std::filesystem;

namespace art::sound
{

// Texts that are heard without a network (*.spoken), as text_finder.h tells. speech/fr.tsv lists what the clips say.
class SpokenTexts : public Maker
{
public:
    std::string codeFolder() const override { return "art/sounds/spoken"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        for (const fs::path& table : filesBelow(project / "bundle/localization", {".json"})) {
            TextFinder texts(project, table);
            Phrasebook book(texts.getLanguage());
            for (const fs::path& recipe : sourcesOf(project, codeFolder(), ".spoken")) {
                std::string place = recipe.lexically_relative(project).generic_string();
                std::vector<Phrasebook::Clip> clips = readRecipe(place, readFile(recipe), texts, book);
                for (size_t first = 0; first < clips.size(); first += kClipsAJob) {
                    auto begin = clips.begin() + long(first),
                         end = clips.begin() + long(std::min(first + kClipsAJob, clips.size()));
                    jobs.push_back(speakAll(place, {begin, end}, texts.getLanguage().substr(0, 2)));
                    jobs.back().inputs = codeIn(project, {"core", "voices"});
                }
            }
            jobs.push_back(writeIndex(book));
        }
        if (!jobs.empty()) jobs.push_back(makePause());
        return jobs;
    }

private:
    static constexpr size_t kClipsAJob = 50;

    static std::vector<Phrasebook::Clip> readRecipe(const std::string& place, const std::string& recipe,
                                                    const TextFinder& texts, Phrasebook& book)
    {
        std::vector<Phrasebook::Clip> clips;
        for (const std::string& line : splitAt(recipe, "\n")) {
            if (line.empty() || line[0] == '#') continue;
            try {
                for (const auto& [name, words] : texts.find(line))
                    for (Phrasebook::Clip& clip : book.add(name, words)) clips.push_back(std::move(clip));
            } catch (const std::invalid_argument& mistake) {
                throw RecipeMistake(place, mistake.what());
            }
        }
        return clips;
    }

    static Job speakAll(const std::string& place, const std::vector<Phrasebook::Clip>& clips,
                        const std::string& language)
    {
        Job job{place, {}, {}, {}, {}};
        for (const auto& [file, words] : clips) {
            job.files.push_back(file);
            job.recipe += words + '\n';
        }
        job.make = [clips, language](const fs::path& bundle) {
            for (const auto& [file, words] : clips) writeSpeech(bundle / file, speak(words, language));
        };
        return job;
    }

    Job makePause() const
    {
        static constexpr char kFile[] = "Common/speech_pause.mp3";
        constexpr double kBetweenSentences = 0.3; // seconds
        return {codeFolder(), {kFile}, {}, {}, [](const fs::path& bundle) {
                    writeSpeech(bundle / kFile, {Signal(samples(kBetweenSentences))});
                }};
    }

    Job writeIndex(const Phrasebook& book) const
    {
        std::string file = "speech/" + book.getLanguage() + ".tsv", index;
        for (const auto& [words, clip] : book.getIndex()) index += words + '\t' + clip + '\n';
        return {codeFolder(), {file}, index, {}, [file, index](const fs::path& bundle) {
                    writeFile(bundle / file, index);
                }};
    }
};

static Registered<SpokenTexts> spokenTexts;

} // namespace art::sound
