#include "ui/quickstart_guide_scene.h"

#include "engine/services/http.h"
#include "foundation/vesk_analytics.h"
#include "tests/engine/services/local_server.h"
#include "tests/ui/film_stage.h"

class QuickstartGuideTest : public FilmStage
{
protected:
    void SetUp() override
    {
        FilmStage::SetUp();
        NetworkManagerCC::getInstance()->setServerAddress(server.url(""));
        takeEvents();
    }
    void TearDown() override
    {
        takeEvents();
        FilmStage::TearDown();
    }

    // Those of the guide that reached the server since the last call: entered, stopped, completed.
    std::string takeEvents()
    {
        settle();
        VeskAnalytics::trackEvent("end"); // takes along what waits
        settle();
        std::string events;
        for (const std::string name : {"vmQuickstartGuide%2C", "vmQuickstartGuideStop", "vmQuickstartGuideComplete"})
            events += uploads_.find(name) == std::string::npos ? "-" : "x";
        uploads_.clear();
        return events;
    }

private:
    static void settle()
    {
        // A reply may bring the next request about.
        for (int quiet = 0; quiet < 2; ++quiet) {
            while (HttpClient::getInstance()->getPendingCount() > 0) {
                std::this_thread::sleep_for(std::chrono::milliseconds(2));
                quiet = 0;
            }
            director()->getScheduler()->runQueued();
        }
    }

    std::string uploads_;
    LocalServer server{[this](const std::string& request) {
        if (request.starts_with("POST /service/timestamp ")) return LocalServer::answer("5");
        uploads_ += request;
        return LocalServer::answer("true");
    }};
};

TEST_F(QuickstartGuideTest, GuideEndsByItselfOrByItsButton)
{
    addFilm("guide_en/movie.mp4", 1);
    for (bool skipped : {false, true}) {
        Ref<Scene> guide = QuickstartGuideScene::createScene(QuickstartGuideScene::parentPage);
        push(guide);
        pressBack();
        frames(0.8f);
        EXPECT_EQ(getRunning(), guide);
        if (skipped)
            tap({1900, 1450});
        else
            frames(0.3f);
        frame();
        EXPECT_NE(getRunning(), guide);
        EXPECT_EQ(director()->getStackSize(), 1);
        EXPECT_EQ(takeEvents(), skipped ? "xx-" : "x-x");
    }
    setLanguage("ko"); // has no film
    Ref<Scene> guide = QuickstartGuideScene::createScene(QuickstartGuideScene::titlePage);
    push(guide);
    frames(0.1f);
    EXPECT_NE(getRunning(), guide);
    EXPECT_EQ(takeEvents(), "x-x");
}
