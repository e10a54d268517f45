/*
 * Plays the quickstart guide with a short film and checks how it ends and which events reach the
 * server. A local server collects the uploads, and each check turns them into three signs and
 * clears them. Its clock and the app's are set to the same moment.
 */
#include "menus/home/quickstart_guide_scene.h"

#include "foundation/analytics.h"
#include "foundation/vesk_analytics.h"
#include "tests/ui/app_server.h"
#include "tests/ui/film_stage.h"

class QuickstartGuideTest : public FilmStage
{
protected:
    void SetUp() override
    {
        FilmStage::SetUp();
        Analytics::agreeToPolicy(); // events wait for that
        Clock::getInstance()->setWall(kNow * 1000000);
        // Drops what the setup itself has sent, so that a test starts with no events.
        takeEvents();
    }

    // Those of the guide that reached the server since the last call: entered, stopped, completed.
    std::string takeEvents()
    {
        AppServer::settle();
        VeskAnalytics::trackEvent("end"); // takes along what waits
        AppServer::settle();
        std::string events;
        // The first name is also the beginning of the other two, so the encoded comma after it is
        // needed to tell it apart.
        for (const std::string name : {"vmQuickstartGuide%2C", "vmQuickstartGuideStop", "vmQuickstartGuideComplete"})
            events += uploads_.find(name) == std::string::npos ? "-" : "x";
        uploads_.clear();
        return events;
    }

private:
    static constexpr int64_t kNow = 1772442000;
    // Declared before the server, so that it is destroyed after it: the server's handler writes to
    // it.
    std::string uploads_;
    AppServer server_{[this](const std::string& request) -> std::string {
        if (request.starts_with("POST /service/timestamp ")) return std::to_string(kNow);
        uploads_ += request;
        return "true";
    }};
};

TEST_F(QuickstartGuideTest, GuideEndsByItselfOrByItsButton)
{
    addFilm("guide_en/movie.mp4", 1);
    for (bool skipped : {false, true}) {
        Ref<Scene> guide = QuickstartGuideScene::createScene(QuickstartGuideScene::parentPage);
        push(guide);
        // The back key is ignored while the film runs, so at 0.8 of its 1 second the guide is
        // still there.
        pressBack();
        frames(0.8f);
        EXPECT_EQ(getRunning(), guide);
        // Either the button ends it at 0.8 seconds, or another 0.3 pass the end of the film.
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
    // Without a film the guide leaves at once, and that counts as completed, not as stopped.
    EXPECT_EQ(takeEvents(), "x-x");
}
