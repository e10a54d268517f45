#include "art/sounds/music/tune.h"

#include <stdexcept>

#include "art/sounds/recipes/words.h"
#include "art/workshop/recipe_mistake.h"

namespace art::sound
{

static std::vector<std::string> readBars(const std::string& text)
{
    std::vector<std::string> bars;
    for (const std::string& bar : splitAt(text, "|")) {
        size_t times = bar.rfind(" x");
        std::string notes = trimmed(bar.substr(0, times));
        if (notes.empty()) throw std::invalid_argument("a bar is empty; - rests");
        bars.insert(bars.end(), times == std::string::npos ? 1 : size_t(number(bar.substr(times + 2))), notes);
    }
    return bars;
}

static Player readPlayer(const std::string& text)
{
    std::vector<std::string> description = words(text);
    Player player;
    player.instrument = findInstrument(description[0]);
    if (!player.instrument)
        throw std::invalid_argument("there is no \"" + description[0] + "\"; the instruments are " + instrumentNames());
    for (size_t i = 1; i < description.size(); ++i) {
        std::vector<std::string> setting = splitAt(description[i], "=");
        double value = number(setting.back());
        if (setting[0] == "octave")
            player.octave = static_cast<int>(value);
        else if (setting[0] == "level")
            player.level = value;
        else if (setting[0] == "side")
            player.side = value;
        else if (setting[0] == "long")
            player.ring = value;
        else
            throw std::invalid_argument("there is no setting \"" + setting[0] + "\" here");
    }
    return player;
}

static std::vector<std::vector<Chord>> readChords(const std::string& text)
{
    std::vector<std::vector<Chord>> bars;
    for (const std::string& names : splitAt(text, "|")) {
        bars.emplace_back();
        for (const std::string& name : words(names)) bars.back().emplace_back(name);
        if (bars.back().empty()) throw std::invalid_argument("a bar has no chord");
    }
    return bars;
}

static void readLine(Tune& tune, const std::string& place, const std::string& line)
{
    size_t bar = line.find('|'), blank = std::min(line.find(' '), line.size());
    std::string key = line.substr(0, blank), rest = trimmed(line.substr(blank));
    if (key == "file") {
        tune.files = words(rest);
    } else if (key == "tempo") {
        tune.tempo = number(rest);
    } else if (key == "beats") {
        tune.beats = static_cast<int>(number(rest));
    } else if (key == "chords") {
        tune.chords = readChords(rest);
    } else {
        if (bar == std::string::npos) throw std::invalid_argument(key + " has nothing to play");
        tune.players.push_back(readPlayer(line.substr(0, bar)));
        tune.players.back().place = place;
        tune.players.back().bars = readBars(line.substr(bar + 1));
    }
}

Tune readTune(const std::string& place, const std::string& text)
{
    struct Line {
        std::string place, text;
    };
    std::vector<Line> lines;
    int row = 0;
    for (const std::string& line : splitAt(text, "\n")) {
        ++row;
        if (line.empty() || line[0] == '#') continue;
        if (line[0] == '|' && !lines.empty())
            lines.back().text += (lines.back().text.find('|') == std::string::npos ? " " : "") + line;
        else
            lines.push_back({place + ":" + std::to_string(row), line});
    }

    Tune tune;
    for (const Line& line : lines) try {
            readLine(tune, line.place, line.text);
        } catch (const std::invalid_argument& mistake) {
            throw RecipeMistake(line.place, mistake.what());
        }
    if (tune.files.empty()) throw RecipeMistake(place, "a tune needs a file");
    if (tune.tempo <= 0 || tune.beats <= 0) throw RecipeMistake(place, "a tune needs a tempo and beats");
    if (tune.chords.empty()) throw RecipeMistake(place, "a tune needs chords");
    return tune;
}

} // namespace art::sound
