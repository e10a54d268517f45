#include "engine/widgets/video_player.h"

#include <filesystem>
#include <fstream>
#include <unistd.h>

#include "engine/services/audio_engine.h"
#include "tests/engine/drawing/canvas.h"
#include "tests/engine/video/film_maker.h"
#include "tests/engine/widgets/stage.h"

namespace engine
{

using Event = VideoPlayer::Event;

static std::string pathFor(const std::string& name)
{
    return testing::TempDir() + name + "-" + std::to_string(getpid()) + ".mov";
}

class VideoPlayerTest : public Stage
{
protected:
    void SetUp() override
    {
        Stage::SetUp();
        player = VideoPlayer::create();
        player->setEventListener([this](VideoPlayer*, Event event) { events.push_back(event); });
        scene->addChild(player);
    }
    void TearDown() override
    {
        player = nullptr;
        Stage::TearDown();
        std::filesystem::remove(path);
    }

    void play(float seconds, float soundSeconds = 0)
    {
        ASSERT_TRUE(makeFilm(path, std::vector<Color>(size_t(seconds * 25), Color::red), soundSeconds));
        player->setFileName(path);
        player->play();
    }
    using Events = std::vector<Event>;
    Ref<VideoPlayer> player;
    Events events;
    std::string path = pathFor("player");
};

TEST_F(VideoPlayerTest, CompletesWhenTheClockSaysSo)
{
    play(1);
    frames(0.9f);
    EXPECT_EQ(events, Events{Event::playing});
    EXPECT_NEAR(player->getPositionMilliseconds(), 900, 40);
    frames(0.2f);
    EXPECT_EQ(events, (Events{Event::playing, Event::completed}));
    frames(1);
    EXPECT_EQ(events.size(), 2u);
}

TEST_F(VideoPlayerTest, LetsTheSoundRunOut)
{
    play(0.4f, 1);
    frames(0.9f);
    EXPECT_EQ(events, Events{Event::playing});
    frames(0.2f);
    EXPECT_EQ(events.back(), Event::completed);
}

TEST_F(VideoPlayerTest, CompletesWhatItCanNotPlay)
{
    std::ofstream(path) << "no film at all";
    for (const std::string& file : {path, std::string("no/such.mp4"), std::string()}) {
        events.clear();
        player->setFileName(file);
        player->play();
        EXPECT_EQ(events, Events{Event::playing});
        frames(0.1f);
        EXPECT_EQ(events, (Events{Event::playing, Event::completed})) << file;
    }
}

TEST_F(VideoPlayerTest, StandsStillWhilePaused)
{
    play(1, 1);
    frames(0.5f);
    player->pause();
    int position = player->getPositionMilliseconds();
    frames(5);
    EXPECT_EQ(player->getPositionMilliseconds(), position);
    player->resume();
    frames(0.4f);
    EXPECT_EQ(events, (Events{Event::playing, Event::paused, Event::playing}));
    frames(0.2f);
    EXPECT_EQ(events.back(), Event::completed);
}

TEST_F(VideoPlayerTest, StopsWithItsSoundWhenItLeavesTheStage)
{
    play(1, 1);
    frames(0.2f);
    int sound = AudioEngine::getInstance()->play(path); // the next one after the film's
    EXPECT_TRUE(AudioEngine::getInstance()->isPlaying(sound - 1));
    player->removeFromParent();
    EXPECT_FALSE(AudioEngine::getInstance()->isPlaying(sound - 1));
    AudioEngine::getInstance()->stop(sound);
    scene->addChild(player);
    frames(2);
    EXPECT_EQ(events, Events{Event::playing});
}

TEST_F(VideoPlayerTest, MayBeRemovedByItsListener)
{
    player->setEventListener([this](VideoPlayer* sender, Event event) {
        if (event == Event::completed) sender->removeFromParent();
        player = nullptr;
    });
    play(0.2f);
    frames(0.5f);
    EXPECT_EQ(scene->getChildrenCount(), 0);
}

class VideoPlayerLook : public Canvas
{
};

TEST_F(VideoPlayerLook, FillsItsSize)
{
    std::string path = pathFor("look");
    ASSERT_TRUE(makeFilm(path, std::vector<Color>(10, Color::blue)));
    Scene* scene = Scene::create();
    Director::getInstance()->runScene(scene);
    auto* player = VideoPlayer::create(); // the film is 64 by 48
    player->setAnchorPoint({});
    player->setContentSize({64, 24});
    player->setFileName(path);
    player->play();
    scene->addChild(player);
    Director::getInstance()->runFrame(0.02f);

    show(player);
    EXPECT_GT(at(4, 12).b, 220);
    EXPECT_GT(at(60, 12).b, 220);
    EXPECT_EQ(at(32, 30), Color::black);
    std::filesystem::remove(path);
}

} // namespace engine
