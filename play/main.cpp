#include <cstdio>
#include <fstream>
#include <iostream>
#include <map>

#include "app/davadade_application.h"
#include "engine/base/log.h"
#include "play/driver.h"
#include "play/script.h"
#include "sampler/sampler_application.h"
#include "tools/localserver/stand_in_server.h"

static const char* const kUsage =
    R"(play [options] SCRIPT      runs the app headless and plays a script ("-": standard input)
  --game NAME --level N    starts that game first (level 1)
  --sampler                runs the pages that show every facility once, in place of the app
  --seed N                 the same seed gives the same run (1)
  --home DIR               the app's writable folder (a fresh one)
  --size WxH               the screen in pixels (2048x1536)
  --dpi N                  its dots an inch (264)
  --language CODE          the app's language, "en" or another one (as stored; Chinese at first)
  --date "YYYY-MM-DD hh:mm"
  --debug                  the host reports a development build
  --shots DIR              where pictures go (here)
  --offline                no server answers
  --keypad, --left-handed  what the child has chosen for games
  --missing                names every missing picture, sound and text
A script may have options of its own: see play/script.h.
)";

namespace
{

struct Settings {
    Driver::Options driver;
    std::string script, game;
    int level = 1;
    bool sampler = false, missing = false, offline = false;

    // May be called again on the same settings: later words override earlier values, but a second
    // script name is refused.
    bool read(const std::vector<std::string>& words);

private:
    bool readSwitch(const std::string& name);
    bool readValue(const std::string& name, const std::string& value);
};

bool Settings::readSwitch(const std::string& name)
{
    if (name == "--debug")
        driver.debug = true;
    else if (name == "--keypad")
        driver.keypad = true;
    else if (name == "--left-handed")
        driver.leftHanded = true;
    else if (name == "--missing")
        missing = true;
    else if (name == "--sampler")
        sampler = true;
    else if (name == "--offline")
        offline = true;
    else
        return false;
    return true;
}

bool Settings::readValue(const std::string& name, const std::string& value)
{
    if (name == "--seed")
        driver.seed = unsigned(std::stoul(value));
    else if (name == "--home")
        driver.home = value;
    else if (name == "--dpi")
        driver.dpi = std::stoi(value);
    else if (name == "--language")
        driver.language = value;
    else if (name == "--date")
        driver.date = value;
    else if (name == "--shots")
        driver.shots = value;
    else if (name == "--game")
        game = value;
    else if (name == "--level")
        level = std::stoi(value);
    else if (name == "--size")
        return std::sscanf(value.c_str(), "%fx%f", &driver.size.width, &driver.size.height) == 2;
    else
        return false;
    return true;
}

bool Settings::read(const std::vector<std::string>& words)
{
    for (size_t i = 0; i < words.size(); ++i) {
        // A lone "-" has only one dash and so counts as the script's name.
        if (words[i].rfind("--", 0) != 0) {
            if (!script.empty()) return false;
            script = words[i];
        } else if (!readSwitch(words[i])) {
            // What is no switch takes the next word as its value: "--level 3" uses up two words,
            // and "--level" at the very end is refused.
            if (i + 1 >= words.size() || !readValue(words[i], words[i + 1])) return false;
            ++i;
        }
    }
    return true;
}

} // namespace

static void reportMissing(bool byName)
{
    // Counted while the names go by, so the names, if wanted, come first and the totals after
    // them, sorted by kind.
    std::map<std::string, int> counts;
    engine::eachMissing([&](const std::string& kind, const std::string& name) {
        ++counts[kind];
        if (byName) std::printf("missing %s: %s\n", kind.c_str(), name.c_str());
    });
    for (auto& [kind, count] : counts) std::printf("%d missing: %s\n", count, kind.c_str());
}

static std::unique_ptr<engine::Application> createApplication(bool sampler)
{
    if (sampler) return std::make_unique<SamplerApplication>();
    return std::make_unique<DavaDadeApplication>();
}

int main(int count, char** words)
{
    std::vector<std::string> arguments(words + 1, words + count);
    Settings settings;
    if (!settings.read(arguments) || settings.script.empty()) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    // Declared before the script, which goes on reading from it while it plays.
    std::ifstream file(settings.script);
    bool typed = settings.script == "-";
    if (!typed && !file) {
        std::fprintf(stderr, "can't read %s\n", settings.script.c_str());
        return 2;
    }
    Script script(typed ? std::cin : file);
    if (!typed) {
        settings = {}; // the command line comes after the script's own options
        // The first reading served to find the script; now everything is read again. With "--seed
        // 2" in the script and "--seed 5" on the command line, the 5 is read last and wins.
        if (!settings.read(script.readOptions()) || !settings.read(arguments)) {
            std::fprintf(stderr, "%s: unknown options in its first line\n", settings.script.c_str());
            return 2;
        }
    }

    // Made before the driver and so destroyed after it: the app has its server until the end.
    StandInServer server;
    server.serve();
    if (!settings.offline) server.offer();
    try {
        Driver driver(createApplication(settings.sampler), settings.driver);
        if (!settings.game.empty()) driver.startGame(settings.game, settings.level);
        bool played = script.play(driver);
        if (!played) {
            std::fprintf(stderr, "%s: %s\n", settings.script.c_str(), script.getError().c_str());
            // Taken while the driver still lives, so the picture shows the screen as the failure
            // left it.
            driver.shot("failed");
        }
        reportMissing(settings.missing);
        return played ? 0 : 1;
    } catch (const Driver::Failure& failure) {
        // Failures of the script's commands are caught in Script::play; what arrives here comes
        // from the calls around it, such as building the driver or starting the game.
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
