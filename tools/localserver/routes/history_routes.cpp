#include "tools/localserver/merging/play_history.h"
#include "tools/localserver/routes/routes.h"

namespace localserver
{

// A game is told of before the child's record is uploaded.
static Child getChild(const Exchange& it)
{
    std::string id = it.get("userId");
    require(!id.empty());
    return it.store->findChild(id).value_or(Child{id, "", {}, {}});
}

static void report(Exchange& it)
{
    Child child = getChild(it);
    it.data = PlayHistory(child.history).report(getTime(), getNumber(it.fields, "timezoneOffset"));
}

static void addGames(Exchange& it)
{
    Child child = getChild(it);
    PlayHistory(child.history).add(it.fields, it.get("installId"));
    if (!it.store->wasRemoved(child.id)) it.store->save(child);
    if (it.fields.isMember("getHistory")) report(it);
}

Routes getHistoryRoutes()
{
    return {{"user/setHistory", addGames}, {"user/getHistory", report}, {"user/getGameStats", succeed}};
}

} // namespace localserver
