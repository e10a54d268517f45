/*
 * Makes one job for each tune. The tune is read and its score worked out while the jobs are
 * listed, so mistakes in a recipe show early; the slower playing and encoding wait until the job's
 * function is called.
 */
#include "art/sounds/core/shared_code.h"
#include "art/sounds/core/sound_file.h"
#include "art/sounds/music/band.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/maker.h"

namespace fs = std::filesystem;

namespace art::sound
{

// Plays the tunes (*.tune) into files.
class MusicMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/sounds/music"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        std::vector<fs::path> code = codeIn(project, {"core", "synth", "recipes"});
        for (const fs::path& recipe : sourcesOf(project, codeFolder(), ".tune")) {
            std::string place = recipe.lexically_relative(project).generic_string(), text = readFile(recipe);
            Tune tune = readTune(place, text);
            // Copies the score out, because the band lasts only for this line. The tune it refers
            // to is still there.
            Score score = Band(tune).score();
            // The function holds its own score and file names, as the tune is gone by the time it
            // is called.
            jobs.push_back({place, tune.files, text, code, [score, files = tune.files](const fs::path& bundle) {
                                Clip clip = playMusic(score);
                                // The clip is played once and written under each of the tune's
                                // names.
                                for (const std::string& file : files) writeMusic(bundle / file, clip);
                            }});
        }
        return jobs;
    }
};

static Registered<MusicMaker> musicMaker;

} // namespace art::sound
