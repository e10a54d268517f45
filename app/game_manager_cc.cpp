#include "app/game_manager_cc.h"

#include <algorithm>
#include <numeric>
#include <set>

#include "app/app_game.h"
#include "app/game_table.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/halvo_game_info_manager.h"

using HalvoGameCommon::HalvoGameInfoManager;

enum LanguageType { english = 0, chinese = 1, korean = 8, japanese = 9 };

bool VeskGameInfoCC::isSupportedLang() const
{
    return supportedLanguages.empty() ||
           VeskUtil::vectorIn(supportedLanguages, LanguageManager::getInstance()->getCurrentLanguageType());
}

static std::string thumbnail(const char* kind, const std::string& name)
{
    return std::string("thumbnail/") + kind + "_thumbnail_" + name + ".png";
}

std::map<std::string, AppGameFactories>& getAppGames()
{
    static std::map<std::string, AppGameFactories> games;
    return games;
}

static void setFactories(VeskGameInfoCC* info)
{
    auto found = getAppGames().find(info->gameName);
    if (found == getAppGames().end()) return;
    info->sceneFactory = found->second.createScene;
    info->problemBankFactory = [create = found->second.createBank] { return create(0); };
}

// --- The money game, which has other coins in each language

namespace
{

struct Money {
    int language, currency;
    const char *country, *picture, *challengePicture;
};

} // namespace

static const Money& getMoney()
{
    static const std::vector<Money> all = {{chinese, 0, "CN", "ChineseMoney", "MoneyGame"},
                                           {korean, 2, "KR", "KoreanMoney", "MoneyGame_ko"},
                                           {japanese, 3, "JP", "JapanMoney", "MoneyGame_jp"},
                                           {english, 1, "US", "MoneyGame", "MoneyGame"}};
    int language = LanguageManager::getInstance()->getCurrentLanguageType();
    auto found = std::find_if(all.begin(), all.end(), [&](const Money& money) { return money.language == language; });
    return found == all.end() ? all.back() : *found;
}

static void localizeMoneyGame(VeskGameInfoCC* info, const std::map<std::string, std::vector<int>>& levels)
{
    const Money& money = getMoney();
    info->freeChoiceThumbnail = thumbnail("freechoice_image", money.picture);
    info->missionThumbnail = thumbnail("mission", money.picture);
    info->challengeThumbnail = thumbnail("challenge", money.challengePicture);
    auto game = getAppGames().find(info->gameName);
    if (game != getAppGames().end())
        info->problemBankFactory = [create = game->second.createBank, &money] { return create(money.currency); };
    auto found = levels.find(info->gameName + money.country);
    info->levelBands = found == levels.end() ? std::vector<int>() : found->second;
}

// --- Building

GameManagerCC* GameManagerCC::shared()
{
    LanguageManager::getInstance(); // its missions ask for games when it is made
    static auto* manager = new GameManagerCC;
    return manager;
}

VeskGameInfoCC* GameManagerCC::add(const char* gameName, const char* gameKey)
{
    auto& made = made_[LanguageManager::getInstance()->getAppLanguageCode() + " " + gameKey];
    if (!made) made = std::make_unique<VeskGameInfoCC>();
    VeskGameInfoCC* info = made.get();
    *info = {};
    info->gameName = gameName;
    info->gameKey = gameKey;
    gamesByName_[gameName] = gamesByKey_[gameKey] = info;
    return info;
}

VeskGameInfoCC* GameManagerCC::add(const GameRow& row, const Levels& levels)
{
    VeskGameInfoCC* info = add(row.gameName, row.gameKey);
    const auto* texts = LocalizationManager::getInstance();
    info->title = texts->getStringForKey("[game_title]" + info->gameKey);
    std::string described = info->gameKey;
    VeskUtil::replace(described, "learning_readiness_", ""); // they are played like their brain-power twins
    info->description = texts->getStringForKey("[game_desc]" + described);
    if (row.kitGame) {
        auto* variant = HalvoGameInfoManager::getInstance()->findGameVariantInfo(row.kitGame, "DavaDade");
        if (variant && variant->gameInfo) info->variantInfo = variant;
    } else {
        setFactories(info);
    }
    auto found = levels.find(info->gameName);
    if (found != levels.end()) info->levelBands = found->second;

    info->hintAfterMiss = row.traits.hintAfterMiss;
    info->failEffectOnMiss = row.traits.failEffectOnMiss;
    info->successEffectOnSolve = row.traits.successEffectOnSolve;
    info->needsPhysics = row.traits.needsPhysics;
    info->isLearningReadiness = row.traits.isLearningReadiness;
    if (row.traits.isInFewLanguages) info->supportedLanguages = {english, chinese, korean, japanese};
    return info;
}

void GameManagerCC::addQuizzes()
{
    struct Quiz {
        const char *gameName, *gameKey, *titleKey;
    };
    static const std::vector<Quiz> quizzes = {{"leveltest", "level_test", "leveltest"},
                                              {"LevelFinder", "level_finder", "[user]level_test"},
                                              {"PracticeQuiz", "practice_quiz", "PracticeQuiz"},
                                              {"AIPracticeQuizBasic", "ai_practice_quiz_basic", "PracticeQuiz"},
                                              {"AIPracticeQuizTimed", "ai_practice_quiz_timed", "PracticeQuiz"},
                                              {"MonsterQuiz", "monster_quiz", "MonsterQuiz"}};
    for (const auto& quiz : quizzes) {
        VeskGameInfoCC* info = add(quiz.gameName, quiz.gameKey);
        info->title = LocalizationManager::getInstance()->getStringForKey(quiz.titleKey);
        info->levelBands = {1, 0, 0};
        info->isMonsterGame = info->gameName == "MonsterQuiz";
        setFactories(info);
        if (!info->isMonsterGame) choiceList_.push_back(info);
    }
}

void GameManagerCC::addChoiceGames(const Levels& levels)
{
    for (const auto& [group, rows] : getChoiceGames())
        for (const auto& row : rows) {
            VeskGameInfoCC* info = add(row, levels);
            std::string pictures = row.pictures ? row.pictures : row.gameName;
            info->freeChoiceThumbnail = thumbnail("freechoice_image", pictures);
            info->missionThumbnail = thumbnail("mission", pictures);
            if (!row.pictures) info->challengeThumbnail = thumbnail("challenge", pictures);
            if (group == GameChoiceGroupEnum::notOffered) continue;
            info->promptSound = "game_prompt/prompt_" + info->gameKey + ".mp3";
            if (row.traits.isHidden) continue;
            info->choiceGroup = group;
            choiceList_.push_back(info);
        }
}

void GameManagerCC::addThinkingGames(const Levels& levels)
{
    for (const auto& [group, rows] : getThinkingGames())
        for (const auto& row : rows) {
            VeskGameInfoCC* info = add(row, levels);
            info->isThinkingGame = true;
            info->thinkingGroup = group;
            info->thinkingThumbnail = thumbnail("thinking", VeskUtil::stringToLower(info->gameName));
            info->hintAfterMiss = info->failEffectOnMiss = false;
        }
}

void GameManagerCC::reset()
{
    gamesByName_.clear();
    gamesByKey_.clear();
    choiceList_.clear();

    Levels levels;
    std::set<std::string> isNew, isUpdated;
    for (auto& row : VeskUtil::readTSV(Files::getInstance()->getString("data/game_info.tsv"))) {
        row.resize(4);
        auto& counts = levels[row[0]];
        counts.clear();
        for (const auto& count : VeskUtil::splitWithTrim(row[1], ','))
            counts.push_back(std::max(0, VeskUtil::stoi(count)));
        if (row[3] == "new") isNew.insert(row[0]);
        if (row[3] == "updated") isUpdated.insert(row[0]);
    }

    addChoiceGames(levels);
    addThinkingGames(levels);
    addQuizzes();
    gamesByName_["MoneyGame"]->localizeHook = [levels](VeskGameInfoCC* info) { localizeMoneyGame(info, levels); };
    refreshLocalizedString();
    for (auto& [name, info] : gamesByName_) {
        info->totalLevels = std::accumulate(info->levelBands.begin(), info->levelBands.end(), 0);
        info->isNew = isNew.count(name) > 0;
        info->isUpdated = isUpdated.count(name) > 0;
        if (info->missionThumbnail.empty()) info->missionThumbnail = thumbnail("mission", name);
        bool isListed = info->isThinkingGame || std::count(choiceList_.begin(), choiceList_.end(), info) > 0;
        if (!isListed) choiceList_.push_back(info);
    }
}

void GameManagerCC::refreshLocalizedString()
{
    for (auto& [name, info] : gamesByName_)
        if (info->localizeHook) info->localizeHook(info);
}

// --- Asking

VeskGameInfoCC* GameManagerCC::getGameInfo(const std::string& nameOrKey) const
{
    auto found = gamesByName_.find(nameOrKey);
    if (found != gamesByName_.end()) return found->second;
    found = gamesByKey_.find(nameOrKey);
    return found == gamesByKey_.end() ? nullptr : found->second;
}

std::vector<VeskGameInfoCC*> GameManagerCC::getAllGameInfo() const
{
    std::vector<VeskGameInfoCC*> games;
    for (auto& [name, info] : gamesByName_) games.push_back(info);
    return games;
}

template <class Condition>
static std::vector<VeskGameInfoCC*> selectPlayable(const std::vector<VeskGameInfoCC*>& games, Condition isWanted)
{
    std::vector<VeskGameInfoCC*> selected;
    std::copy_if(games.begin(), games.end(), std::back_inserter(selected),
                 [&](const VeskGameInfoCC* info) { return info->canPlay() && isWanted(info); });
    return selected;
}

std::vector<VeskGameInfoCC*> GameManagerCC::getGameInfoInGroup(GameChoiceGroupEnum group) const
{
    return selectPlayable(choiceList_, [group](const VeskGameInfoCC* info) { return info->choiceGroup == group; });
}

std::vector<VeskGameInfoCC*> GameManagerCC::getAllThinkingGameInfo() const
{
    return selectPlayable(getAllGameInfo(), [](const VeskGameInfoCC* info) { return info->isThinkingGame; });
}

std::vector<VeskGameInfoCC*> GameManagerCC::getThinkingGameInfoInGroup(GameThinkingGroupEnum group) const
{
    return selectPlayable(getAllGameInfo(), [group](const VeskGameInfoCC* info) {
        return info->isThinkingGame && info->thinkingGroup == group;
    });
}

VeskGameScene* GameManagerCC::createGameScene(const VeskGameInfoCC* info) const
{
    return info && info->sceneFactory ? info->sceneFactory() : nullptr;
}
