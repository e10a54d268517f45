#pragma once

#include "app/app_game.h"
#include "app/game_manager_cc.h"
#include "app/game_table.h"
#include "app/problem_bank.h"
#include "app/vesk_game_scene.h"
#include "daily/daily_collection.h"
#include "foundation/language_manager.h"
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/kit_game.h"
#include "tests/foundation/device.h"

class StandInScene : public VeskGameScene
{
public:
    bool init() override { return Layer::init(); }
    void prepareNewGameWithLevel(const Json::Value&) override {}
    void handleStart() override {}
};

struct StandInBank : ProblemBank {
    explicit StandInBank(int currency) : currency(currency) {}
    Json::Value generateParameters(int) override { return {}; }
    const int currency;
};

// Fills the catalogue. The games are forgotten at its end.
class StandInGames
{
protected:
    ~StandInGames()
    {
        getAppGames() = appGamesBefore_;
        HalvoGameCommon::getKitGameMakers() = kitGamesBefore_;
        *kitGames = HalvoGameCommon::HalvoGameInfoManager();
        games->reset();
    }

    void open(int language)
    {
        LanguageManager::getInstance()->changeLanguage(language);
        games->reset();
    }
    // Also those that this build has.
    void forgetGames()
    {
        getAppGames().clear();
        HalvoGameCommon::getKitGameMakers().clear();
        *kitGames = HalvoGameCommon::HalvoGameInfoManager();
    }
    void addKitGame(const std::string& name) { kitGames->add<HalvoGameCommon::HalvoGameScene>(name); }
    void addAppGame(const std::string& name)
    {
        AppGame<StandInScene, StandInBank>(name, [](int currency) { return new StandInBank(currency); });
    }
    // Stands in for every game that isn't there yet; open() offers them.
    void addAllGames()
    {
        auto addAll = [this](const auto& groups) {
            for (const auto& group : groups)
                for (const auto& game : group.games)
                    if (game.kitGame)
                        addKitGame(game.kitGame);
                    else
                        addAppGame(game.gameName);
        };
        addAll(getChoiceGames());
        addAll(getThinkingGames());
        addAppGame("MonsterQuiz");
        kitGames->loadGameVariants();
    }

    enum { english = 0, chinese = 1, french = 2, korean = 8 };
    GameManagerCC* games = GameManagerCC::shared();
    HalvoGameCommon::HalvoGameInfoManager* kitGames = HalvoGameCommon::HalvoGameInfoManager::getInstance();

private:
    const std::map<std::string, AppGameFactories> appGamesBefore_ = getAppGames();
    const std::vector<HalvoGameCommon::KitGameMaker> kitGamesBefore_ = HalvoGameCommon::getKitGameMakers();
};

// A device whose catalogue a test can fill.
class GameCatalogue : public Device, protected StandInGames
{
protected:
    ~GameCatalogue() override { useBuiltBundle(); } // the app's own games are read from it again
    // The lists that the catalogue reads: all kit games, and the levels of some.
    void packGames(const std::string& levels = "")
    {
        std::string list;
        auto addAll = [&list](const auto& groups) {
            for (const auto& group : groups)
                for (const auto& game : group.games)
                    if (game.kitGame)
                        list += std::string(game.kitGame) + "\tDavaDade\t\t" + game.kitGame + "\t\t\t\t\t\n";
        };
        addAll(getChoiceGames());
        addAll(getThinkingGames());
        pack("data/halvogamelist.tsv", list);
        pack("data/game_info.tsv", levels);
    }
};

// While it lives, every game of the packaged tables can be played.
struct AllGames : StandInGames {
    AllGames()
    {
        addAllGames();
        games->reset();
        DailyCollection::collection()->reload();
    }
};
