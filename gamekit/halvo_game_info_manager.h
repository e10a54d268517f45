#pragma once

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "gamekit/halvo_game_info.h"

namespace HalvoGameCommon
{

// A row of data/halvogamelist.tsv: a kit game as one edition of the app has it.
struct HalvoGameVariantInfo {
    std::string kitGameKey, variantKey; // lower case
    std::string descriptorName, dataSheetPath, settingsPath, fontFile;
    HalvoGameInfo* gameInfo = nullptr; // null while the game isn't there
};

// The kit games that there are. Names may be in any case.
class HalvoGameInfoManager
{
public:
    static HalvoGameInfoManager* getInstance();

    HalvoGameInfo* findGameInfo(const std::string& name) const;
    HalvoGameVariantInfo* findGameVariantInfo(const std::string& game, const std::string& variant);

    void add(std::unique_ptr<HalvoGameInfo> info); // the first of a name stays
    template <class Game>
    void add(const std::string& name)
    {
        add(std::make_unique<GameInfo<Game>>(name));
    }
    void loadGameVariants(); // reads the list again; earlier variants stay valid

    HalvoGameInfoManager();

private:
    void registerGames(); // app/kit_games.cpp

    std::map<std::string, std::unique_ptr<HalvoGameInfo>> games_;
    std::vector<std::unique_ptr<HalvoGameVariantInfo>> read_;
    std::map<std::pair<std::string, std::string>, HalvoGameVariantInfo*> variants_;
};

} // namespace HalvoGameCommon
