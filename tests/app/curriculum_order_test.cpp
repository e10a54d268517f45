// In which order a child learns. What a row of _daily.csv or _mission.csv breaks is said in a line each.

#include <algorithm>
#include <map>

#include "rewards/mission_collection_cc.h"
#include "rewards/mission_sheet.h"
#include "tables/monster_collection_cc.h"
#include "tables/practice_collection_cc.h"
#include "tests/app/curriculum_way.h"

namespace
{

struct Explained {
    const char* first; // a lesson, something to touch, or the way there
    std::vector<std::string> then;
};
const std::vector<Explained> kExplained = {
    {"number_tracing 2", {"counting 2", "basic_counting 2"}},
    {"number_tracing 4", {"counting 4", "basic_counting 5"}},
    {"number_tracing 5", {"counting 5", "basic_counting 6"}},
    {"number_tracing 8", {"counting 8", "basic_counting 10"}},
    {"equation_maker 1", {"light_it_up 0", "quick_adding 1"}}, // 1 + ? = 2 comes after 1 + 1 = 2
    {"fish_tank 2", {"light_it_up 0"}},
    {"cookies 3", {"equation_maker 1", "quick_adding 1"}},
    {"cookies 4", {"equation_maker 2", "quick_subtracting 1"}},
    {"cookies 5", {"same_or_different 8-9", "falling_blocks 1", "quick_adding 2"}}, // two sums with + 0
    {"cookies 6", {"falling_blocks 4", "quick_subtracting 2"}},
    {"shape_tracing 2", {"falling_shapes 1"}},
    {"studygame_shapes 1", {"match_the_shapes 5", "falling_shapes 5-6"}},
    {"studygame_shapes 2", {"match_the_shapes 6"}},
    {"studygame_shapes 3", {"match_the_shapes 7"}},
    {"studygame_addsub 1", {"fruit_stand 9", "word_windows 8", "word_to_equation 12"}},
    {"studygame_addsub 2", {"quick_subtracting 6", "word_windows 9"}},
    {"studygame_addsub 3", {"fish_tank 7", "number_balance 7"}},
    {"studygame_addsub 4",
     {"stacked_addition 3-4", "vertical_adding 2-3", "multi-digit_grid 6", "number_balance 9-10", "quick_adding 10",
      "quick_adding 13", "quick_facts 6", "quick_facts 8", "word_to_equation 10", "word_to_equation 12"}},
    {"studygame_addsub 5",
     {"stacked_subtraction 1-3", "vertical_subtracting 1-2", "multi-digit_grid 7-8", "number_balance 11",
      "quick_subtracting 9", "quick_subtracting 12", "quick_facts 6", "quick_facts 8", "word_to_equation 11"}},
    {"stacked_addition 1", {"multi-digit_grid 2"}},
    {"stacked_addition 2", {"vertical_adding 1"}},
    {"fractionpizza 1", {"fractiondrinks 1", "falling_shapes 7", "tally_catch 10"}},
    {"fractionpizza 2", {"falling_shapes 8", "train_time 4", "fractiondrinks 2"}},
    {"counting 11", {"ferris_wheel 3-4", "train_time 5"}}, // minutes are counted in fives
    {"eggs_for_sale 1", {"multiplication_beads 1", "equation_maker 11", "word_to_equation 15"}},
    {"multiplication_beads 1", {"quick_multiplying 1"}},
    {"multiplication_beads 2", {"quick_multiplying 2"}},
    {"multiplication_beads 3", {"quick_multiplying 3", "froggy_hop 1", "quick_facts 9", "math_kicker 7"}},
    {"multiplication_beads 4", {"quick_multiplying 4"}},
    {"multiplication_beads 5", {"quick_multiplying 5", "froggy_hop 2-3"}},
    {"multiplication_beads 6", {"quick_multiplying 7"}},
    {"multiplication_beads 7", {"quick_multiplying 8", "froggy_hop 4", "quick_division 5"}},
    {"multiplication_beads 8", {"quick_multiplying 9"}},
    {"multiplication_beads 9",
     {"quick_multiplying 10-11", "froggy_hop 5-6", "multiplication_table 1", "quick_division 6-7", "quick_facts 11-12",
      "math_kicker 8-10"}},
    {"studygame_division 1", {"tallydivision 1", "studygame_division 2"}},
    {"studygame_division 2", {"blockdivision 1", "quick_division 1", "equation_maker 12", "quick_facts 10"}},
};

// Levels that wait for a unit of their own theme, while others of their game go on.
const std::vector<std::string> kWaiting = {
    "falling_blocks 10-14", "match_the_shapes 3",  "missing_number 7",       "multi-digit_grid 5", "number_puzzle 2-3",
    "number_train 2",       "number_train 4",      "quick_adding 4",         "quick_adding 10",    "quick_facts 6",
    "quick_subtracting 9",  "same_or_different 4", "same_or_different 7",    "studygame_addsub 1", "tally_catch 8",
    "word_to_equation 4",   "word_to_equation 7",  "word_to_equation 10-11", "word_windows 5-6"};

const std::vector<std::string> kTooMuchToDrag = {"hundred_puzzle 10-13", "multiplication_table 3-10", "matrix 9-10"};

struct Reason {
    const char* why;
    std::vector<std::string> levels;
};
const std::vector<Reason> kOnlyInFreeChoice = {
    {"too much to drag for one star", kTooMuchToDrag},
    {"numbers past one thousand, or columns of three digits, which no course has",
     {"counting 14-15", "number_maker 6-7", "digit_value_blocks 7", "multi-digit_grid 9", "stacked_addition 5",
      "vertical_adding 4-5", "vertical_subtracting 3-4", "same_or_different 15"}},
    {"numerals with English words, for children who learn English too",
     {"same_or_different 6", "same_or_different 13", "same_or_different 16"}},
    {"course H has its hands full with times and shared; these bring other matter",
     {"number_balance 12-13", "keep_the_change 11-13", "train_time 6", "ferris_wheel 5", "falling_shapes 9",
      "match_the_shapes 8", "ruler2 5-7", "word_grocery 17"}},
    {"more of what a neighbouring level has, for those who ask for more",
     {"fish_tank 11", "hundred_puzzle 6-9", "pictograph1 4", "number_train 10", "missing_number 10-11", "patterns 10",
      "fractionpizza 6", "days_and_weeks 10-14", "fractiondrinks 4-5", "math_kicker 7", "math_kicker 10",
      "quick_multiplying 6", "eggs_for_sale 3-5", "quick_division 4", "tallydivision 4-5", "blockdivision 3",
      "blockdivision 5"}},
    {"a test of learning readiness, which no menu offers",
     {"learning_readiness_flowers 1-3", "learning_readiness_ice_cream 1-3", "learning_readiness_under_water 1-3"}},
};

} // namespace

using CurriculumOrder = CurriculumWay;

TEST_F(CurriculumOrder, WhatExplainsComesBeforeWhatItExplains)
{
    for (int language : {french, english}) {
        readWay(language);
        for (const Explained& explained : kExplained)
            for (const GameLevel& later : readLevels(explained.then)) {
                checkLevel("what is explained", later.first, later.second);
                if (GameLevel first = *readLevels({explained.first}).begin(); !isMetBefore(first, later))
                    complain(getUnitOf(later) + ": " + getName(later) + " comes before " + getName(first));
            }
    }
}

TEST_F(CurriculumOrder, LevelsComeAfterThoseThatLeadToThem)
{
    const std::set<GameLevel> waiting = readLevels(kWaiting);
    for (int language : {french, english}) {
        readWay(language);
        for (const auto& [level, place] : firstMet)
            for (GameLevel lower = {level.first, 1}; lower.second < level.second; ++lower.second)
                if (firstMet.contains(lower) && !waiting.contains(lower) && !isMetBefore(lower, level))
                    complain(getUnitOf(level) + ": " + getName(level) + " comes before " + getName(lower));
    }
}

TEST_F(CurriculumOrder, WhatWasLearntComesBack)
{
    readWay(english);
    std::map<int, std::pair<size_t, size_t>> courses; // known and all stops
    for (size_t unit = 0; unit < way.size(); ++unit) {
        std::set<size_t> ago; // how many units the known levels were learnt ago
        size_t known = 0;
        for (const GameLevel& level : way[unit].stops) {
            ago.insert(unit - firstMet.at(level).first);
            known += firstMet.at(level).first < unit;
        }
        size_t all = way[unit].stops.size();
        courses[way[unit].course].first += known;
        courses[way[unit].course].second += all;
        if (unit > 0 && known * 3 < all)
            complain(way[unit].name + " repeats " + std::to_string(known) + " of " + std::to_string(all) + " stops");
        bool isFirstOfCourse = unit == 0 || way[unit - 1].course != way[unit].course; // it looks back further
        if (unit < 8 || isFirstOfCourse) continue; // a small child repeats whatever there is
        if (!ago.contains(1) || !ago.contains(2)) complain(way[unit].name + " repeats nothing of the last two units");
        if (!ago.contains(4) && !ago.contains(5) && !ago.contains(6))
            complain(way[unit].name + " repeats nothing of five units ago");
    }
    for (const auto& [course, stops] : courses)
        if (stops.first * 3 > stops.second * 2)
            complain("course " + std::to_string(course) + " brings too little that is new");
}

TEST_F(CurriculumOrder, ASmallChildMeetsFewGamesAtATime)
{
    readWay(english);
    std::set<std::string> games;
    for (size_t unit = 0; unit < way.size(); ++unit) {
        size_t known = games.size();
        for (const GameLevel& level : way[unit].stops) games.insert(level.first);
        if (unit < 2 ? games.size() > 6 : games.size() > known + 2)
            complain(way[unit].name + " brings " + std::to_string(games.size() - known) + " new games");
    }
}

TEST_F(CurriculumOrder, NoUnitHasALevelTwice)
{
    const std::set<GameLevel> wholeTheme = readLevels({"days_and_weeks 1-2"}); // no other game has their unit's
    for (int language : {french, english}) {
        readWay(language);
        for (size_t unit = 2; unit < way.size(); ++unit) { // the first two repeat the little that there is
            std::set<GameLevel> levels;
            for (const GameLevel& level : way[unit].stops)
                if (!levels.insert(level).second && !wholeTheme.contains(level))
                    complain(way[unit].name + ": " + getName(level) + " twice");
        }
    }
}

TEST_F(CurriculumOrder, SignsOfComparisonWaitForCourseC)
{
    for (int language : {french, english}) {
        readWay(language);
        for (const UnitOfWay& unit : way)
            for (const GameLevel& level : unit.stops)
                if (level.first == "feeding_time" && unit.course < 3)
                    complain(unit.name + ": " + getName(level) + " asks for <, = or >");
    }
}

TEST_F(CurriculumOrder, MissionsAskWhatWasTaughtBeforeTheirMonstersQuiz)
{
    readWay(english);
    std::map<std::pair<std::string, int>, size_t> unitOfQuiz;
    auto* monsters = MonsterCollectionCC::sharedCollection();
    for (size_t unit = 1; unit < way.size(); ++unit)
        for (const auto* quiz : monsters->getAssessmentsForMonsterID(way[unit].name))
            unitOfQuiz[{quiz->quizKey, quiz->gameLevel}] = unit;
    for (const auto* mission : MissionCollectionCC::sharedCollection()->getMissions()) {
        if (mission->missionId == "1") continue;
        MissionSheet sheet;
        sheet.loadMissionInfoFromCSV(mission->missionId);
        const auto* quiz = monsters->getAssessmentsForMonsterID(sheet.stages.back().key).at(0);
        auto taught = unitOfQuiz.find({quiz->quizKey, quiz->gameLevel});
        if (taught == unitOfQuiz.end()) {
            complain("mission " + mission->missionId + " ends with a quiz that no unit has");
            continue;
        }
        for (const auto& row : readCSV("data/_mission.csv"))
            if (GameLevel level = {row[6], VeskUtil::stoi(row[7])}; row[0] == mission->missionId && level.second >= 0)
                if (!firstMet.contains(level) || firstMet.at(level).first > taught->second)
                    complain("mission " + mission->missionId + ": " + getName(level) + " isn't taught by " +
                             way[taught->second].name);
    }
}

TEST_F(CurriculumOrder, PracticesPlayWhatTheirCourseTeaches)
{
    readWay(english);
    const std::set<GameLevel> tooLong = readLevels(kTooMuchToDrag);
    const PracticeCollectionCC practices;
    for (int course = 1; course <= 8; ++course)
        for (const auto& practice : practices.getCourse(course)->units)
            for (const auto& item : practice.items) {
                GameLevel level = {item.game, item.level};
                if (firstMet.contains(level) && way[firstMet.at(level).first].course > course)
                    complain(practice.id + ": " + getName(level) + " isn't taught before " + getUnitOf(level));
                if (tooLong.contains(level)) complain(practice.id + ": " + getName(level) + " is too much to drag");
            }
}

TEST_F(CurriculumOrder, EveryLevelIsPlayedOrHasAReason)
{
    readWay(english);
    std::set<GameLevel> free;
    for (const Reason& reason : kOnlyInFreeChoice) free.merge(readLevels(reason.levels));
    for (const GameLevel& level : free)
        if (firstMet.contains(level)) complain(getUnitOf(level) + ": " + getName(level) + " is for free choice");
    for (const auto* game : games->getAllGameInfo()) {
        bool isForBrainPower = game->levelBands == std::vector<int>{4, 4, 4, 0, 0};
        if (game->levelBands.size() != 5 || isForBrainPower) continue;
        for (GameLevel level = {game->gameKey, 1}; level.second <= game->totalLevels; ++level.second)
            if (!firstMet.contains(level) && !free.contains(level))
                complain(getName(level) + " is never played, and kOnlyInFreeChoice has no reason");
    }
}
