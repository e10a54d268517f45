#include "gamekit/halvo_game_info_manager.h"

#include "gamekit/simple_util.h"

namespace HalvoGameCommon
{

HalvoGameInfoManager* HalvoGameInfoManager::getInstance()
{
    static HalvoGameInfoManager manager;
    return &manager;
}

HalvoGameInfoManager::HalvoGameInfoManager()
{
    registerGames();
    loadGameVariants();
}

void HalvoGameInfoManager::add(std::unique_ptr<HalvoGameInfo> info)
{
    std::string key = SimpleUtil::stringToLower(info->getGameName());
    games_.try_emplace(key, std::move(info));
}

HalvoGameInfo* HalvoGameInfoManager::findGameInfo(const std::string& name) const
{
    auto found = games_.find(SimpleUtil::stringToLower(name));
    return found == games_.end() ? nullptr : found->second.get();
}

void HalvoGameInfoManager::loadGameVariants()
{
    constexpr size_t kCells = 9;
    variants_.clear();
    for (auto& row : SimpleUtil::readTSV(Files::getInstance()->getString("data/halvogamelist.tsv"))) {
        if (row.size() < kCells) continue;
        read_.emplace_back(new HalvoGameVariantInfo{SimpleUtil::stringToLower(row[0]),
                                                    SimpleUtil::stringToLower(row[1]), row[3], row[5], row[6],
                                                    row.size() > kCells ? row[kCells] : "", findGameInfo(row[3])});
        variants_.try_emplace({read_.back()->kitGameKey, read_.back()->variantKey}, read_.back().get());
    }
}

HalvoGameVariantInfo* HalvoGameInfoManager::findGameVariantInfo(const std::string& game, const std::string& variant)
{
    auto found = variants_.find({SimpleUtil::stringToLower(game), SimpleUtil::stringToLower(variant)});
    return found == variants_.end() ? nullptr : found->second;
}

} // namespace HalvoGameCommon
