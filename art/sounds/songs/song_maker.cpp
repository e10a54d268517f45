#include <algorithm>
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

// English verses (*.songs), spoken in time over a tune. A row is the file without its ending, the tune, and the words,
// each behind the seconds that pass before it; "/" ends a page:
//
//   Song/week  art/sounds/music/meadow.tune  0.2 Sunday 1 Monday 0.6 /
//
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
                if (!(cells >> file >> tune) || file[0] == '#') continue;
                std::vector<Word> words;
                for (Word word; cells >> word.delay >> word.text;) words.push_back(word);
                std::string music = readFile(project / tune);
                jobs.push_back({recipe.lexically_relative(project).generic_string(),
                                {file + ".mp3", file + ".tsv"},
                                row + music,
                                codeIn(project, {"core", "synth", "voices"}),
                                [=](const fs::path& bundle) {
                                    writeMusic(bundle / (file + ".mp3"), sing(words, readTune(tune, music)));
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
        constexpr double kOneBreath = 0.6; // words that follow quicker are said together
        constexpr double kBandLevel = -4, kLastNote = 1.5;
        Signal voice;
        double now = 0;
        for (size_t i = 0; i < words.size(); ++i) {
            now += words[i].delay;
            if (words[i].text == "/") continue;
            double start = now;
            std::string phrase = words[i].text;
            while (i + 1 < words.size() && words[i + 1].text != "/" && words[i + 1].delay < kOneBreath) {
                now += words[++i].delay;
                phrase += " " + words[i].text;
            }
            mix(voice, speak(phrase, "en")[0], start, 1);
        }
        Clip song;
        for (const Signal& band : playMusic(Band(tune).score())) {
            Signal& channel = song.emplace_back();
            mix(channel, band, 0, gain(kBandLevel));
            channel.resize(samples(now + 0.5));
            fadeOut(channel, kLastNote);
            mix(channel, voice, 0, 1);
        }
        return song;
    }
};

static Registered<SongMaker> registered;

} // namespace art::sound
