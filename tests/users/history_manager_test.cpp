#include <thread>

#include "engine/services/http.h"
#include "tests/engine/services/local_server.h"
#include "tests/users/children.h"

class History : public Children
{
protected:
    History() { NetworkManagerCC::getInstance()->setServerAddress(server.url("")); }
    void TearDown() override
    {
        settle();
        Children::TearDown();
    }

    // The reply to the request that is on its way.
    void reply(bool succeeds)
    {
        verdict = succeeds;
        while (HttpClient::getInstance()->getPendingCount() > 0)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        verdict = kWaiting;
        frame();
    }
    void settle(bool succeeds = false)
    {
        while (HttpClient::getInstance()->getPendingCount() > 0) reply(succeeds);
    }
    Json::Value getGames(const std::string& userId) const { return history->getJsonAll(userId)["gameHistory"]; }

    static constexpr int kWaiting = -1;
    std::atomic<int> verdict = kWaiting;
    LocalServer server{[this](const std::string&) {
        while (verdict == kWaiting) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return LocalServer::answer(verdict ? R"({"result":true,"data":{"dailyStepToday":3}})" : "");
    }};
    HistoryManager* history = HistoryManager::getInstance();
};

TEST_F(History, GamesWaitAcrossRestartsAndEachChildSendsItsOwn)
{
    std::string first = child()->id;
    history->addGameHistory("Cookies", 2, true);
    history->addGameHistory("Cookies", 3, false, true);
    std::string second = addChild("Ann")->id;
    history->addGameHistory("Cookies", 1, true);
    settle();
    restart();

    bool fetched = false;
    history->fetchHistory(second, [&](bool succeeded, Json::Value&) { fetched = succeeded; });
    settle(true);
    EXPECT_TRUE(fetched);
    EXPECT_EQ(history->serverHistory["dailyStepToday"], 3);
    restart();
    EXPECT_EQ(history->getJsonAll(second),
              json(R"({"gameHistory":{},"gameFinishDateTime":[],"dailyStepDateTime":[]})"));
    EXPECT_EQ(history->getJsonAll(first),
              json(R"({"gameHistory":{"Cookies^2":{"sc":1,"fc":0,"dt":"2024-01-01 10:00:00"},
        "Cookies^3":{"sc":0,"fc":1,"dt":"2024-01-01 10:00:00"}},
        "gameFinishDateTime":["2024-01-01 10:00:00","2024-01-01 10:00:00"],"dailyStepDateTime":["2024-01-01 10:00:00"]})"));
}

TEST_F(History, AGameThatEndsMeanwhileGoesWithTheNextRequest)
{
    history->addGameHistory("Cookies", 1, true);
    history->addGameHistory("Cookies", 1, false);
    EXPECT_EQ(HttpClient::getInstance()->getPendingCount(), 1);
    reply(true);
    EXPECT_EQ(getGames(child()->id), json(R"({"Cookies^1":{"sc":0,"fc":1,"dt":"2024-01-01 10:00:00"}})"));
    EXPECT_EQ(history->getJsonAll(child()->id)["gameFinishDateTime"].size(), 1u);
    reply(true);
    EXPECT_TRUE(getGames(child()->id).empty());
}
