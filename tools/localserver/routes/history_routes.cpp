#include "tools/localserver/merging/play_history.h"
#include "tools/localserver/routes/routes.h"

namespace localserver
{

static std::string getChildId(const Exchange& it)
{
    std::string id = it.get("userId");
    require(!id.empty());
    return id;
}

static void report(Exchange& it)
{
    Json::Value history = it.store->getHistory(getChildId(it));
    it.data = PlayHistory(history).report(getTime(), getNumber(it.fields, "timezoneOffset"));
}

static void addGames(Exchange& it)
{
    std::string id = getChildId(it);
    Json::Value history = it.store->getHistory(id);
    PlayHistory(history).add(it.fields, it.get("installId"), getTime());
    if (!it.store->wasRemoved(id)) it.store->saveHistory(id, history);
    if (it.fields.isMember("getHistory")) report(it);
}

Routes getHistoryRoutes()
{
    return {{"user/setHistory", addGames}, {"user/getHistory", report}, {"user/getGameStats", succeed}};
}

} // namespace localserver
