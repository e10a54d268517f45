#include <cstdio>
#include <cstdlib>

#include "app/davadade_application.h"
#include "app/game_manager_cc.h"
#include "art/workshop/workshop.h"
#include "engine/scene/director.h"
#include "foundation/vesk_util.h"
#include "tools/filming/film_file.h"
#include "tools/filming/film_maker.h"
#include "tools/filming/filming_driver.h"
#include "tools/play/entries.h"
#include "tools/play/player.h"
#include "tools/play/solver.h"

static constexpr char kUsage[] = R"(filming PROJECT BUNDLE     films how each game is played, where that has changed
filming --game NAME FILE   films one game
)";

static void playForFilm(FilmingDriver& driver)
{
    constexpr float kMoment = 0.1f, kLongestStart = 60, kLook = 2, kJoy = 1.7f;
    Solver& solver = driver.getSolver();
    Player::Film film = solver.getPlayer().getFilm();
    for (float waited = 0; !solver.getPlayer().isReady() && waited < kLongestStart; waited += kMoment)
        driver.wait(kMoment);
    driver.startCamera();
    driver.wait(kLook);
    for (int problem = 1; problem <= film.problems; ++problem) {
        if (problem == film.problems && film.moves > 0)
            for (int touches = solver.getTouches(), moves = 0; moves < film.moves; touches = solver.getTouches()) {
                solver.step();
                driver.wait(kMoment);
                moves += solver.getTouches() > touches;
            }
        else
            solver.solve();
    }
    for (float waited = 0; waited < kJoy && !solver.isOver(); waited += kMoment) {
        if (film.moves == 0 && solver.getPlayer().isReady()) break;
        driver.wait(kMoment);
    }
}

static void filmGame(const std::string& lowerCaseName, const std::string& path)
{
    constexpr engine::Size kScreen{1236, 927}, kFilm{1218, 926};
    Driver::Options options;
    options.dpi = int(float(options.dpi) * kScreen.height / options.size.height);
    options.size = kScreen;
    options.consented = options.neat = true;
    FilmFile film(path, int(kFilm.width), int(kFilm.height));
    FilmingDriver driver(std::make_unique<DavaDadeApplication>(), options, film);
    for (const GameEntry& game : getGameEntries())
        if (VeskUtil::stringToLower(game.name) == lowerCaseName) {
            GameManagerCC::shared()->getGameInfo(game.name)->isThinkingGame = false; // brain power shows no films
            driver.startGame(game.name);
        }
    playForFilm(driver);
    film.finish();
}

static bool filmAll(const std::string& program, const std::string& project, const std::string& bundle)
{
    setenv("LP_NUM_THREADS", "0", 0); // a core a film is quickest
    const char* home = std::getenv("HOME");
    art::Shelf shelf(home ? std::string(home) + "/.cache/davadade-workshop" : "");
    std::vector<std::unique_ptr<art::Maker>> makers;
    makers.push_back(std::make_unique<FilmMaker>(program));
    auto result = art::Workshop(project, bundle, shelf, "films").run(makers);
    if (result.made + result.removed > 0) std::printf("films: %zu made, %zu removed\n", result.made, result.removed);
    for (const std::string& mistake : result.mistakes) std::fprintf(stderr, "%s\n", mistake.c_str());
    return result.mistakes.empty();
}

int main(int count, char** words)
{
    std::vector<std::string> arguments(words + 1, words + count);
    if (arguments.size() == 2) return filmAll(words[0], arguments[0], arguments[1]) ? 0 : 1;
    if (arguments.size() != 3 || arguments[0] != "--game") {
        std::fputs(kUsage, stderr);
        return 2;
    }
    try {
        filmGame(VeskUtil::stringToLower(arguments[1]), arguments[2]);
    } catch (const std::exception& mistake) {
        std::fprintf(stderr, "%s\n", mistake.what());
        return 1;
    }
    return 0;
}
