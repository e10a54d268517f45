#include <cmath>
#include <fstream>
#include <sstream>

#include "art/sounds/core/shared_code.h"
#include "art/sounds/core/sound_file.h"
#include "art/sounds/music/band.h"
#include "art/sounds/voices/speaker.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/maker.h"

namespace fs = std::filesystem;

namespace art::sound
{

// English verses (*.songs), spoken in time over a tune. A row is the file without its ending, the tune and its tempo
// here, and the words, each behind the seconds that pass before it; "/" ends a page:
//
//   Song/week  art/sounds/music/meadow.tune 120  0.2 Sunday 1 Monday 0.6 /
//
// The tune's first beat comes with the first word, and each word falls on the beat or half beat that is nearest.
// Song/week.mp3 is the song. Song/week.tsv has a line for each word and each page's end: its seconds, and the word.
class SongMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/sounds/songs"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        std::vector<Job> jobs;
        for (const fs::path& recipe : sourcesOf(project, codeFolder(), ".songs")) {
            std::istringstream rows(readFile(recipe));
            for (std::string row; std::getline(rows, row);) {
                std::istringstream cells(row);
                std::string file, tune;
                double tempo = 0;
                if (!(cells >> file >> tune >> tempo) || file[0] == '#') continue;
                std::vector<Word> words;
                for (Word word; cells >> word.delay >> word.text;) words.push_back(word);
                std::string music = readFile(project / tune);
                jobs.push_back({recipe.lexically_relative(project).generic_string(),
                                {file + ".mp3", file + ".tsv"},
                                row + music,
                                codeIn(project, {"core", "synth", "voices", "music", "recipes"}),
                                [=](const fs::path& bundle) {
                                    Tune played = readTune(tune, music);
                                    played.tempo = tempo;
                                    writeMusic(bundle / (file + ".mp3"), sing(words, played));
                                    std::ofstream table(bundle / (file + ".tsv"));
                                    for (const Word& word : words)
                                        table << word.delay << '\t' << (word.text == "/" ? "" : word.text) << '\n';
                                }});
            }
        }
        return jobs;
    }

private:
    struct Word {
        double delay = 0;
        std::string text;
    };

    static Clip sing(const std::vector<Word>& words, const Tune& tune)
    {
        constexpr double kOverlap = 0.1; // a word that lasts longer into the next one is said together with it
        constexpr double kBandLevel = -4, kLastNote = 1.5;
        const double first = words[0].delay, half = 30 / tune.tempo;
        Signal voice;
        double now = 0;
        for (size_t i = 0; i < words.size(); ++i) {
            now += words[i].delay;
            if (words[i].text == "/") continue;
            double start = first + std::round((now - first) / half) * half;
            std::string phrase = words[i].text;
            Signal spoken = speak(phrase, "en")[0];
            while (i + 1 < words.size() && words[i + 1].text != "/" &&
                   spoken.size() > samples(now + words[i + 1].delay - start + kOverlap)) {
                now += words[++i].delay;
                phrase += " " + words[i].text;
                spoken = speak(phrase, "en")[0];
            }
            mix(voice, spoken, start, 1);
        }
        Clip song;
        for (const Signal& band : playMusic(Band(tune).score())) {
            Signal& channel = song.emplace_back(samples(now + 0.5));
            size_t upbeat = band.size() - samples(first) % band.size();
            for (size_t i = 0; i < channel.size(); ++i)
                channel[i] = band[(upbeat + i) % band.size()] * static_cast<float>(gain(kBandLevel));
            fadeOut(channel, kLastNote);
            mix(channel, voice, 0, 1);
        }
        return song;
    }
};

static Registered<SongMaker> songMaker;

} // namespace art::sound
