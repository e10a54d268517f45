// The tables of games, courses, monsters, missions and practices must agree with each other and
// with the games' own files. What doesn't is said in a line each.

#include "tests/app/curriculum.h"

#include <algorithm>

#include "daily/daily_collection.h"
#include "gamekit/param_manager.h"
#include "rewards/mission_collection_cc.h"
#include "rewards/mission_sheet.h"
#include "tables/monster_collection_cc.h"
#include "tables/practice_collection_cc.h"

TEST_F(Curriculum, EveryGameHasItsLevels)
{
    std::map<std::string, std::vector<std::string>> rows;
    for (const auto& row : readTSV("data/game_info.tsv")) {
        if (row.size() != 4) complain(row[0] + ": " + std::to_string(row.size()) + " cells in game_info.tsv");
        if (!rows.emplace(row[0], row).second) complain(row[0] + " is twice in game_info.tsv");
    }
    for (const char* country : {"CN", "KR", "JP", "US"}) {
        auto money = rows.extract("MoneyGame" + std::string(country));
        if (money.empty())
            complain("MoneyGame" + std::string(country) + " isn't in game_info.tsv");
        else
            rows["MoneyGame"] = money.mapped();
    }
    for (const auto* game : games->getAllGameInfo()) {
        bool isQuiz = game->levelBands == std::vector<int>{1, 0, 0};
        auto row = rows.extract(game->gameName);
        if (row.empty() && !isQuiz) complain(game->gameName + " isn't in game_info.tsv");
        if (row.empty() || row.mapped().size() != 4) continue;
        if (game->levelBands.size() != 5) complain(game->gameName + " needs five counts in game_info.tsv");
        auto notes = VeskUtil::splitWithTrim(row.mapped()[2], '|');
        int told = int(notes.size()) - (notes[0].rfind("(0)", 0) == 0);
        if (told != game->totalLevels)
            complain(game->gameName + ": game_info.tsv tells of " + std::to_string(told) + " levels and counts " +
                     std::to_string(game->totalLevels));
    }
    for (const auto& [name, row] : rows) complain("game_info.tsv: there is no game " + name);
}

TEST_F(Curriculum, MenusCanShowEveryGame)
{
    for (const auto* game : games->getAllGameInfo()) {
        for (const std::string& text : {game->title, game->description})
            if (text.starts_with("[")) complain(game->gameName + ": no text for " + text);
        for (const std::string& picture : {game->freeChoiceThumbnail, game->thinkingThumbnail})
            if (!picture.empty() && !files->exists(picture)) complain(game->gameName + " lacks " + picture);
    }
}

TEST_F(Curriculum, KitGamesAreListedWithTheirFiles)
{
    auto* params = HalvoGameCommon::ParamManager::getInstance();
    const auto before = *params;
    for (const auto* game : games->getAllGameInfo()) {
        if (game->sceneFactory || game->levelBands.size() != 5) continue;
        const auto* variant = game->variantInfo;
        if (!variant) {
            complain(game->gameName + " has no settings.tsv");
            continue;
        }
        for (const auto& line : readTSV(variant->settingsPath))
            if (line.size() > 1 && line[0].rfind("key_", 0) == 0 && line[0].rfind("key_voice", 0) != 0)
                checkText(line[1], variant->settingsPath);

        params->sheetPath = variant->dataSheetPath;
        std::set<int> levels;
        for (const auto& level : variant->gameInfo->enumerateLevelIDs()) levels.insert(VeskUtil::stoi(level));
        levels.erase(0);
        levels.erase(101); // a guided one, too
        if (levels.empty() || int(levels.size()) != game->totalLevels || *levels.rbegin() != game->totalLevels)
            complain(variant->dataSheetPath + " has " + std::to_string(levels.size()) + " levels, the catalogue " +
                     std::to_string(game->totalLevels));
    }
    *params = before;
}

TEST_F(Curriculum, AppGamesHaveFilesForTheirLevels)
{
    struct Source {
        std::string game, file; // # in its name: one file a level
        size_t column = 0;      // of the level
    };
    const std::vector<Source> sources = {{"VavarEdov", "VavarEdov/stage/vavaredov_stages.tsv", 1},
                                         {"DazuvoRazed", "dazuvorazed/stage/dazuvorazed_stages.tsv"},
                                         {"FishTank", "FishTank/stage/fishtank_stages.tsv"},
                                         {"MissingNumber", "MissingNumber/stage/missingnumber_stages.tsv", 1},
                                         {"DezoRurozir", "exp_DezoRurozir/stage/en.tsv"},
                                         {"VazoZirizu", "exp_Vazozirizu/stage/vazozirizu_stages.tsv", 1},
                                         {"MoneyGame", "exp_MoneyGame/stage/moneygame_stages.tsv", 1},
                                         {"WordWindows", "MultipleChoice_WP/MCWP.#.json"},
                                         {"WordToEquation", "WordToEquation/WTE_#.json"},
                                         {"LineMatching", "exp_LineMatching/Problems/LM_#.json"}};
    for (const auto& source : sources) {
        std::set<int> levels;
        auto sharp = source.file.find('#');
        if (sharp == std::string::npos) {
            for (const auto& row : readTSV(source.file))
                if (row.size() > source.column) levels.insert(VeskUtil::stoi(row[source.column]));
        } else {
            for (int level = 1; level < 100; ++level)
                if (files->exists(std::string(source.file).replace(sharp, 1, std::to_string(level))))
                    levels.insert(level);
        }
        int total = games->getGameInfo(source.game)->totalLevels;
        for (int level = 1; level <= total; ++level)
            if (!levels.count(level)) complain(source.file + " lacks level " + std::to_string(level));
    }
}

TEST_F(Curriculum, CoursesFitTheMapAndTheChild)
{
    auto* plan = DailyCollection::collection();
    auto* monsters = MonsterCollectionCC::sharedCollection();
    MissionSheet tutorial;
    tutorial.loadMissionInfoFromCSV("1");
    std::set<std::string> unitIds, monsterIds;
    for (const auto& row : readCSV("data/_daily.csv"))
        if (row[0] != "courseNo") checkLevel(row[3], row[5], VeskUtil::stoi(row[6]), VeskUtil::stoi(row[0]));

    for (int language : {french, english}) {
        open(language);
        plan->reload();
        const auto courses = plan->getDailyCourseV();
        if (courses.size() != 8) complain(std::to_string(courses.size()) + " courses");
        for (const auto& course : courses) {
            bool isLong = course.number >= 4 && course.number <= 7; // so is its map
            if (course.units.size() != (isLong ? 12u : 11u))
                complain("course " + std::to_string(course.number) + " has " + std::to_string(course.units.size()) +
                         " units");
            for (const auto& unit : course.units) {
                bool isFirst = &unit == &course.units.front();
                std::vector<DailyItem> items;
                for (const auto& step : unit.steps) items.insert(items.end(), step.items.begin(), step.items.end());
                for (size_t i = 0; i < items.size(); ++i) {
                    checkLevel(unit.unitName, items[i].game, items[i].level, course.number);
                    if (i > 0 && items[i].game == items[i - 1].game)
                        complain(unit.unitName + ": " + items[i].game + " twice in a row");
                }
                size_t stops = items.size() + (isFirst ? tutorial.stages.size() : 0);
                if (stops < 10 || stops > 15) complain(unit.unitName + " has " + std::to_string(stops) + " stops");
                auto again = std::count_if(items.begin(), items.end(), [](const auto& item) { return item.flagA; });
                auto retry = std::count_if(items.begin(), items.end(), [](const auto& item) { return item.flagB; });
                if (again < 1 || again > 5 || retry < 1 || retry > 5)
                    complain(unit.unitName + " is played again with " + std::to_string(again) + " or " +
                             std::to_string(retry) + " games");
            }
        }
        if (language != english) continue;
        for (const auto& course : courses)
            for (const auto& unit : course.units) {
                bool isFirst = &unit == &course.units.front();
                if (!unitIds.insert(unit.unitName).second) complain("two units " + unit.unitName);
                if (!isFirst && !monsterIds.insert(unit.unitId).second) complain("two units end with " + unit.unitId);
                if (isFirst != (unit.unitId == "T.M.0") || isFirst != (unit.unitName.find("M.0") != std::string::npos))
                    complain(unit.unitName + " ends with " + unit.unitId);
                if (!monsters->getFirstMonsterInformationCC(unit.unitId))
                    complain("there is no monster " + unit.unitId);
            }
    }
    for (const auto* monster : monsters->getMonsterV(MonsterCategoryEnum::daily))
        if (!monsterIds.count(monster->monsterId)) complain("no unit ends with " + monster->monsterId);
}

TEST_F(Curriculum, MonstersHaveNamesAndQuizzes)
{
    std::set<std::pair<std::string, int>> quizzes;
    for (const auto& row : readCSV("MonsterQuiz/Problems/problemSheet.csv"))
        if (row.size() > 1) quizzes.emplace(row[0], VeskUtil::stoi(row[1]));
    const std::set<std::string> keys = {
        "drag", "form", "click", "keypad", "double_digit", "multiple_choice", "basic_arithmetics"};
    for (const auto* first : MonsterCollectionCC::sharedCollection()->getMonsterAll())
        for (const auto* monster :
             MonsterCollectionCC::sharedCollection()->getAssessmentsForMonsterID(first->monsterId)) {
            checkText(monster->nameKey, monster->monsterId);
            checkText(monster->descKey, monster->monsterId);
            std::string quiz = monster->quizKey + " " + std::to_string(monster->gameLevel);
            if (monster->gameKey != "monster_quiz") complain(monster->monsterId + " plays " + monster->gameKey);
            if (!keys.count(monster->quizKey) || !quizzes.count({monster->quizKey, monster->gameLevel}))
                complain(monster->monsterId + ": there is no quiz " + quiz);
        }
}

TEST_F(Curriculum, MissionsFitTheirMaps)
{
    auto* missions = MissionCollectionCC::sharedCollection();
    std::set<std::string> ids, monsterIds;
    for (const auto& row : readCSV("data/_mission.csv")) {
        if (row[0] == "id") continue;
        ids.insert(row[0]);
        int level = VeskUtil::stoi(row[7]);
        if (level >= 0)
            checkLevel("mission " + row[0], row[6], level, VeskUtil::stoi(row[2]) * 2);
        else
            monsterIds.insert(row[6]);
    }
    for (int language : {french, english}) {
        open(language);
        missions->loadMissionCollectionFromCSV();
        for (const auto& id : ids)
            if (!missions->findMissionDescription(id))
                complain("mission " + id + " can't be played in language " + std::to_string(language));
    }
    for (const auto* mission : missions->getMissions()) {
        std::string name = "mission " + mission->missionId;
        checkText(mission->missionId == "1" ? "[mission]title1" : "mission_" + mission->missionId, name);
        MissionSheet sheet;
        sheet.loadMissionInfoFromCSV(mission->missionId);
        sheet.laodMapCoordsFromCSV(sheet.coordsPath);
        if (sheet.mapPositions.size() != sheet.stages.size() + 2)
            complain(name + ": " + sheet.coordsPath + " has " + std::to_string(sheet.mapPositions.size()) +
                     " points for " + std::to_string(sheet.stages.size()) + " stages");
        if (!files->exists(sheet.mapImagePath)) complain(name + ": there is no map " + sheet.mapImagePath);
        for (const auto& stage : sheet.stages) {
            bool isLast = &stage == &sheet.stages.back();
            if (stage.gameInfo->isMonsterGame != (isLast && mission->missionId != "1"))
                complain(name + " must end with its only monster, the first one without");
        }
    }
    for (const auto* monster : MonsterCollectionCC::sharedCollection()->getMonsterV(MonsterCategoryEnum::mission))
        if (!monsterIds.erase(monster->monsterId)) complain("no mission has " + monster->monsterId);
    for (const auto& id : monsterIds) complain("there is no monster " + id);
}

TEST_F(Curriculum, PracticesHaveTitlesAndGames)
{
    const PracticeCollectionCC practices;
    for (int number = 1; number <= 8; ++number) {
        const PracticeCourse* course = practices.getCourse(number);
        if (course->number != number) complain("no practices for course " + std::to_string(number));
        size_t topics = 0;
        for (const auto& category : course->categories) topics += category.units.size();
        if (topics != course->units.size())
            complain("practices of course " + std::to_string(number) + " without a topic");
        for (const auto& unit : course->units) {
            checkText(unit.id, "practice");
            for (const auto& item : unit.items) checkLevel(unit.id, item.game, item.level, number);
            for (size_t i = 1; i < unit.items.size(); ++i)
                if (unit.items[i].game == unit.items[i - 1].game)
                    complain(unit.id + ": " + unit.items[i].game + " twice in a row");
        }
    }
}
