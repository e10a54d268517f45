#pragma once

#include <json/value.h>
#include <set>

#include "foundation/json_text.h"
#include "foundation/vesk_util.h"
#include "tests/app/all_games.h"

using Rows = std::vector<std::vector<std::string>>;

struct DeviceWithBundle : Device {
    DeviceWithBundle() { useBuiltBundle(); }
};

class Curriculum : public DeviceWithBundle, protected StandInGames
{
protected:
    Curriculum()
    {
        addAllGames();
        open(english);
        parseJson(files->getString("localization/en.json"), texts);
    }
    ~Curriculum() override
    {
        std::string lines;
        for (const auto& complaint : complaints) lines += "\n  " + complaint;
        EXPECT_TRUE(complaints.empty()) << lines;
    }

    void complain(const std::string& what) { complaints.insert(what); }
    void checkText(const std::string& key, const std::string& asker)
    {
        if (!texts.isMember(key)) complain(asker + ": no text for " + key);
    }

    Rows readCSV(const std::string& file) { return VeskUtil::readCSV(files->getString(file)); }
    Rows readTSV(const std::string& file) { return VeskUtil::readTSV(files->getString(file)); }

    // Which of the five bands a level lies in, from 0: A, B and C, D and E, F and G, H.
    int getBand(const VeskGameInfoCC* game, int level)
    {
        int band = 0;
        for (int count : game->levelBands) {
            if (level <= count) return band;
            level -= count;
            ++band;
        }
        return band;
    }
    void checkLevel(const std::string& asker, const std::string& key, int level, int course = 8)
    {
        const VeskGameInfoCC* game = games->getGameInfo(key);
        if (!game) return complain(asker + ": there is no game " + key);
        std::string name = key + " " + std::to_string(level);
        if (level < 0 || level > game->totalLevels)
            complain(asker + ": " + name + ", but there are " + std::to_string(game->totalLevels) + " levels");
        else if (getBand(game, level) > course / 2)
            complain(asker + ": " + name + " is too hard for course " + std::to_string(course));
    }

    Json::Value texts;
    std::set<std::string> complaints;
};
