#include <gtest/gtest.h>

#include "app/davadade_application.h"
#include "app/game_table.h"
#include "audio/audio_manager.h"
#include "engine/scene/director.h"
#include "engine/services/files.h"
#include "engine/sound/sound_decoder.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"
#include "tools/play/driver.h"
#include "tools/play/solver.h"
#include "ui/tutorials/tutorial_video_scene.h"

extern "C" {
#include <libavformat/avformat.h>
}

class Films : public testing::Test
{
protected:
    static Driver::Options getOptions()
    {
        Driver::Options options;
        options.consented = options.films = true;
        return options;
    }
    Driver driver{std::make_unique<DavaDadeApplication>(), getOptions()};
};

static double getSeconds(const std::string& sound)
{
    auto bytes = std::make_shared<const std::string>(engine::Files::getInstance()->getString(sound));
    auto decoder = engine::SoundDecoder::open(bytes);
    return decoder ? decoder->getSeconds() : 0;
}

static double getFilmSeconds(const std::string& game)
{
    std::string file = TutorialVideoScene::getTutorialFile(VeskUtil::stringToLower(game));
    AVFormatContext* film = nullptr;
    if (avformat_open_input(&film, engine::Files::getInstance()->getFullPath(file).c_str(), nullptr, nullptr) < 0)
        return 0;
    avformat_find_stream_info(film, nullptr);
    double seconds = double(film->duration) / AV_TIME_BASE;
    avformat_close_input(&film);
    return seconds;
}

// The voice begins with the film, in English behind the game's opening words.
static void checkFilm(const std::string& game)
{
    constexpr double kLongest = 15, kOpeningWords = 2;
    SCOPED_TRACE(game);
    double film = getFilmSeconds(game);
    ASSERT_GT(film, 0) << "build the target tutorials";
    EXPECT_LT(film, kLongest);
    for (const std::string& code : LanguageManager::getInstance()->languageCodes) {
        LanguageManager::getInstance()->applyLanguage(LanguageManager::getLanguageType(code));
        double voice = getSeconds(TutorialVideoScene::getGuideSoundFile(game));
        EXPECT_GT(voice, 0) << code;
        EXPECT_LT(voice + (code == "en" ? kOpeningWords : 0), film) << code;
    }
}

TEST_F(Films, ExplainEveryGame)
{
    for (const auto& group : getChoiceGames())
        for (const GameRow& game : group.games) checkFilm(game.gameName);
    for (const auto& group : getThinkingGames())
        for (const GameRow& game : group.games) checkFilm(game.gameName);
}

TEST_F(Films, LeadIntoTheGame)
{
    auto isHeard = [] { return AudioManager::getInstance()->isEffectHeard(); };
    driver.startGame("Counting");
    driver.see("#label");
    driver.gone("#close", 0);
    driver.wait(1);
    EXPECT_TRUE(isHeard());
    driver.gone("#label", 15);
    EXPECT_FALSE(isHeard()) << "the voice has ended before the film";
    driver.getSolver().solve();

    driver.goHome();
    driver.startGame("Counting");
    driver.wait(1);
    driver.tap("#close");
    driver.gone("#label", 1);
    EXPECT_FALSE(isHeard());
    driver.getSolver().solve();
}
