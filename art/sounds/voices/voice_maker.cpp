#include <algorithm>

#include "art/sounds/core/shared_code.h"
#include "art/sounds/core/sound_file.h"
#include "art/sounds/voices/speaker.h"
#include "art/sounds/voices/voice_table.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/maker.h"

namespace fs = std::filesystem;

namespace art::sound
{

constexpr size_t kClipsAJob = 50;

// Speaks the tables of voices (*.voices) into files.
class VoiceMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/sounds/voices"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        std::vector<fs::path> code = codeIn(project, {"core"});
        for (const fs::path& recipe : sourcesOf(project, codeFolder(), ".voices")) {
            std::string place = recipe.lexically_relative(project).generic_string();
            std::vector<VoiceRow> rows = readVoiceTable(place, readFile(recipe));
            // A speaker says one thing at a time, so that languages side by side keep more cores busy.
            size_t most = 0;
            for (const VoiceRow& row : rows) most = std::max(most, row.clips.size());
            for (size_t first = 0; first < most; first += kClipsAJob)
                for (const VoiceRow& row : rows)
                    if (first < row.clips.size()) jobs.push_back(makeJob(row, first, code));
        }
        return jobs;
    }

private:
    static Job makeJob(const VoiceRow& row, size_t first, const std::vector<fs::path>& code)
    {
        Job job{row.place, {}, {}, code, {}};
        std::vector<VoiceClip> clips(row.clips.begin() + long(first),
                                     row.clips.begin() + long(std::min(first + kClipsAJob, row.clips.size())));
        for (const VoiceClip& clip : clips) {
            job.files.push_back(clip.file);
            job.recipe += clip.language + '\t' + clip.text + '\n';
        }
        job.make = [clips](const fs::path& bundle) {
            for (const VoiceClip& clip : clips) writeSpeech(bundle / clip.file, speak(clip.text, clip.language));
        };
        return job;
    }
};

static Registered<VoiceMaker> voiceMaker;

} // namespace art::sound
