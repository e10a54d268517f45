#include <atomic>
#include <spawn.h>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>

#include "art/sounds/core/sound_file.h"
#include "art/sounds/voices/speaker.h"

namespace fs = std::filesystem;

namespace art::sound
{

static bool run(const std::vector<std::string>& command)
{
    std::vector<char*> words;
    for (const std::string& word : command) words.push_back(const_cast<char*>(word.c_str()));
    words.push_back(nullptr);
    pid_t child = 0;
    int status = 1;
    return posix_spawnp(&child, words[0], nullptr, nullptr, words.data(), environ) == 0 &&
           waitpid(child, &status, 0) == child && status == 0;
}

// A program of its own for each text: the library behind it can't speak on two threads.
RawSpeech speakEnglish(const std::string& text)
{
    static std::atomic<int> count = 0;
    fs::path file =
        fs::temp_directory_path() / ("speech-" + std::to_string(getpid()) + "-" + std::to_string(++count) + ".wav");
    bool spoken = run({"flite", "-voice", "slt", "--setf", "duration_stretch=1.15", "--setf", "f0_shift=1.08", "-t",
                       text, "-o", file.string()});
    if (!spoken) throw std::runtime_error("flite can't say \"" + text + "\"");
    Recording recording = readSound(file);
    fs::remove(file);
    return {std::move(recording.clip[0]), recording.rate, 1.8};
}

} // namespace art::sound
