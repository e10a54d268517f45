#include <sys/wait.h>
#include <unistd.h>

#include <charconv>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>

#include "app/davadade_application.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "foundation/vesk_time_converter.h"
#include "tools/localserver/stand_in_server.h"
#include "tools/play/driver.h"
#include "tools/play/entries.h"
#include "tools/play/frame_meter.h"
#include "tools/play/script.h"
#include "tools/sampler/sampler_application.h"

static const char* const kUsage =
    R"(play [options] SCRIPT      runs the app headless and plays a script ("-": what is typed)
  --game NAME --level N     starts that game first (level 1); its key will do as well: number_balance
  --child N                 starts with consent given and a signed-in child at daily level N (1 to 8)
  --games                   lists what can be played: a name, a tab and a level a line
  --scene NAME, --scenes    opens, and lists, the screens that no road in the app leads to
  --sampler                 runs the pages of what the app rarely or never shows, in place of the app
  --seed N                  the same seed gives the same run (1)
  --home DIR                the app's writable folder (a fresh one)
  --store FILE              where the server keeps accounts and children (a fresh one)
  --size WxH                the screen in pixels (2048x1536)
  --dpi N                   its dots an inch (264)
  --language CODE           the app's language, "en" or another one (as stored; Chinese at first)
  --date "YYYY-MM-DD hh:mm" when it begins (2026-03-02 09:00)
  --debug                   the host reports a development build
  --shots DIR               where pictures go (build/shots)
  --offline                 no server answers
  --films                   games at level 1 begin with the film that explains them
  --keypad, --left-handed, --dyslexic   what the child has chosen
  --habits NAMES            "solve" has a child's hands: edge, sloppy, palm, slip, eager, slow, swift, fiddle,
                            hesitate (habits.h)
  --missing                 names every missing picture, sound and text
  --speed                   draws every frame, no larger than 1280x960, and tells of each screen: milliseconds a
                            frame in the worst half second, in all, at most; by how many its first second is late,
                            and the main thread's own of its longest frame; the most megabytes in use

)";

namespace
{

struct Settings {
    Driver::Options driver;
    std::string script, store, game, scene;
    std::string dateFile; // is told when the run has ended
    int level = 1;
    bool sampler = false, missing = false, speed = false, offline = false, help = false;
    bool listsGames = false, listsScenes = false;

    void read(const std::vector<std::string>& words);
};

int readNumber(const std::string& option, const std::string& value)
{
    int number = 0;
    const char* end = value.data() + value.size();
    if (std::from_chars(value.data(), end, number).ptr != end || number < 0 || value.empty())
        throw Driver::Failure(option + " needs a number, not \"" + value + "\"");
    return number;
}

engine::Size readSize(const std::string& value)
{
    constexpr int kMost = 8192;
    int width = 0, height = 0, used = 0;
    bool read = std::sscanf(value.c_str(), "%dx%d%n", &width, &height, &used) == 2 && size_t(used) == value.size();
    if (!read || std::min(width, height) < 1 || std::max(width, height) > kMost)
        throw Driver::Failure("--size needs pixels such as 2400x1080, not \"" + value + "\"");
    return {float(width), float(height)};
}

void Settings::read(const std::vector<std::string>& words)
{
    for (size_t i = 0; i < words.size(); ++i) {
        const std::string& word = words[i];
        auto value = [&] {
            if (i + 1 == words.size()) throw Driver::Failure(word + " needs something behind it");
            return words[++i];
        };
        if (word == "--help")
            help = true;
        else if (word == "--debug")
            driver.debug = true;
        else if (word == "--films")
            driver.films = true;
        else if (word == "--keypad")
            driver.keypad = true;
        else if (word == "--left-handed")
            driver.leftHanded = true;
        else if (word == "--dyslexic")
            driver.dyslexic = true;
        else if (word == "--missing")
            missing = true;
        else if (word == "--sampler")
            sampler = true;
        else if (word == "--speed")
            speed = true;
        else if (word == "--offline")
            offline = true;
        else if (word == "--seed")
            driver.seed = unsigned(readNumber(word, value()));
        else if (word == "--home")
            driver.home = value();
        else if (word == "--store")
            store = value();
        else if (word == "--size")
            driver.size = readSize(value());
        else if (word == "--dpi")
            driver.dpi = readNumber(word, value());
        else if (word == "--language")
            driver.language = value();
        else if (word == "--habits")
            driver.habits = value();
        else if (word == "--date")
            driver.date = value();
        else if (word == "--shots")
            driver.shots = value();
        else if (word == "--game")
            game = value();
        else if (word == "--child")
            driver.child = readNumber(word, value());
        else if (word == "--games")
            listsGames = true;
        else if (word == "--scene")
            scene = value();
        else if (word == "--scenes")
            listsScenes = true;
        else if (word == "--level")
            level = readNumber(word, value());
        else if (word.starts_with("--"))
            throw Driver::Failure("there is no option " + word + "; --help lists them");
        else if (!script.empty())
            throw Driver::Failure("one script at a time, not also \"" + word + "\"");
        else
            script = word;
    }
}

} // namespace

static void reportMissing(bool byName)
{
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

static void list(const Settings& settings)
{
    Driver driver(createApplication(false), settings.driver);
    if (settings.listsGames)
        for (const GameEntry& game : getGameEntries())
            for (int level : game.levels) std::printf("%s\t%d\n", game.name.c_str(), level);
    if (settings.listsScenes)
        for (const SceneEntry& scene : getSceneEntries()) std::puts(scene.name.c_str());
}

// As large as the window that the app opens on a desktop, seen as the same screen
static void fitToWindow(Driver::Options& options)
{
    constexpr engine::Size kWindow{1280, 960};
    float scale = std::min(kWindow.width / options.size.width, kWindow.height / options.size.height);
    options.size = options.size * scale;
    options.dpi = int(float(options.dpi) * scale);
}

// False when a line failed. At a keyboard mistakes end nothing.
static bool play(Script& script, const Settings& settings)
{
    StandInServer server(settings.store);
    server.serve();
    if (!settings.offline) server.offer();
    Driver::Options options = settings.driver;
    options.consented |= !settings.game.empty() || !settings.scene.empty();
    FrameMeter meter;
    if (settings.speed) {
        options.meter = &meter;
        fitToWindow(options);
    }
    Driver driver(createApplication(settings.sampler), options);
    if (!settings.game.empty()) driver.startGame(settings.game, settings.level);
    if (!settings.scene.empty()) driver.openScene(settings.scene);

    bool atKeyboard = settings.script == "-" && isatty(STDIN_FILENO), worked = true;
    if (atKeyboard) std::fputs("Ready for commands; Ctrl+D ends.\n", stderr);
    for (bool over = false; !over;) {
        try {
            script.play(driver);
            over = true;
        } catch (const Driver::Failure& failure) {
            std::fprintf(stderr, "%s\n", failure.what());
            over = !atKeyboard;
            worked = false;
        }
    }
    if (!worked && !atKeyboard) std::fprintf(stderr, "It looks like this: %s\n", driver.shot("failed").c_str());
    reportMissing(settings.missing);
    meter.print();
    if (!settings.dateFile.empty())
        std::ofstream(settings.dateFile) << VeskTimeConverter::convert_time_to_GMT_timestamp(
            engine::Clock::getInstance()->getMicroseconds() / 1000000);
    return worked || atKeyboard;
}

// Each launch is a process of its own, so that only files outlast a restart.
static bool playWithRestarts(Script& script, Settings settings)
{
    char name[] = "/tmp/davadade-XXXXXX";
    if (!mkdtemp(name)) throw Driver::Failure("can't make a folder for the app's files");
    std::filesystem::path folder = name;
    if (settings.driver.home.empty()) settings.driver.home = folder / "home";
    if (settings.store.empty()) settings.store = folder / "server.db";
    settings.dateFile = folder / "date";

    bool worked = false;
    do {
        pid_t launch = fork();
        if (launch == 0) std::exit(play(script, settings) ? 0 : 1);
        int status = 0;
        worked = launch > 0 && waitpid(launch, &status, 0) == launch && status == 0;
        if (WIFSIGNALED(status)) std::fprintf(stderr, "the app was ended by signal %d\n", WTERMSIG(status));

        std::getline(std::ifstream(settings.dateFile), settings.driver.date);
        settings.game = settings.scene = settings.driver.language = "";
        settings.driver.child = 0;
        ++settings.driver.seed; // or it would draw the same ids again
    } while (worked && script.skipPastRestart());
    std::filesystem::remove_all(folder);
    return worked;
}

int main(int count, char** words)
{
    std::vector<std::string> arguments(words + 1, words + count);
    try {
        Settings settings;
        settings.read(arguments);
        if (settings.listsGames || settings.listsScenes) {
            list(settings);
            return 0;
        }
        if (settings.help || settings.script.empty()) {
            std::fprintf(settings.help ? stdout : stderr, "%s%s", kUsage, Script::kCommands);
            return settings.help ? 0 : 2;
        }
        std::ifstream file;
        bool typed = settings.script == "-";
        if (!typed) file.open(settings.script);
        if (!typed && !file) throw Driver::Failure("can't read " + settings.script);
        Script script(typed ? std::cin : file, settings.script);
        if (!typed) {
            settings = {};
            settings.read(script.readOptions());
            settings.read(arguments);
            script.check();
        }
        return (script.hasRestart() ? playWithRestarts(script, settings) : play(script, settings)) ? 0 : 1;
    } catch (const Driver::Failure& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
