/*
 * Makes one job for each effect file that the recipes describe. Reading happens at once, so
 * mistakes in a recipe show while the jobs are listed; playing and encoding wait until a job's
 * function is called with the bundle's folder.
 */
#include "art/sounds/core/shared_code.h"
#include "art/sounds/core/sound_file.h"
#include "art/sounds/effects/effect_book.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/maker.h"

namespace fs = std::filesystem;

namespace art::sound
{

// Plays the recipes of effects (*.sounds) into files. Sounds named in named.sounds are there for all of them.
class EffectMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/sounds/effects"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        fs::path named = project / codeFolder() / "named.sounds";
        EffectBook book;
        // Read before the others, because a row can only use sounds that the book already knows.
        if (fs::exists(named)) book.read(codeFolder() + "/named.sounds", readFile(named));
        // Reading the named sounds a second time would fail, as their names are there already.
        for (const fs::path& recipes : sourcesOf(project, codeFolder(), ".sounds"))
            if (recipes != named) book.read(recipes.lexically_relative(project).generic_string(), readFile(recipes));

        std::vector<Job> jobs;
        std::vector<fs::path> code = codeIn(project, {"core", "synth", "recipes"});
        // The function keeps a copy of its effect, since the book is gone once jobs returns.
        for (const Effect& effect : book.effects())
            jobs.push_back({effect.place, {effect.file}, effect.text, code, [effect](const fs::path& bundle) {
                                writeEffect(bundle / effect.file, play(effect));
                            }});
        return jobs;
    }
};

static Registered<EffectMaker> effectMaker;

} // namespace art::sound
