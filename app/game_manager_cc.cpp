#include "app/game_manager_cc.h"

#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"

bool VeskGameInfoCC::isSupportedLang() const
{
    return supportedLanguages.empty() ||
           VeskUtil::vectorIn(supportedLanguages, LanguageManager::getInstance()->getCurrentLanguageType());
}

GameManagerCC* GameManagerCC::shared()
{
    static auto* manager = new GameManagerCC;
    return manager;
}

VeskGameInfoCC* GameManagerCC::getGameInfo(const std::string& nameOrKey) const
{
    auto found = gamesByName_.find(nameOrKey);
    return found == gamesByName_.end() ? nullptr : found->second.get();
}

VeskGameScene* GameManagerCC::createGameScene(const VeskGameInfoCC* info) const
{
    return info && info->sceneFactory ? info->sceneFactory() : nullptr;
}

void GameManagerCC::add(std::unique_ptr<VeskGameInfoCC> info)
{
    gamesByName_[info->gameName] = std::move(info);
}
