#include "ui/earlier/subtitle.h"

#include "tests/ui/film_stage.h"

using SubtitleTest = FilmStage;

TEST_F(SubtitleTest, SubtitlesFollowTheFilm)
{
    files->writeString("1\r\n00:00:00,200 --> 00:00:00,500\r\none\r\nsecond line\r\n\r\n"
                       "2\r\n00:00:00,400 --> 00:00:00,700\r\ntwo",
                       files->getWritablePath() + "film.srt");
    auto* film = MarlopVideoPlayer::create();
    film->setFileName(addFilm("film.mov", 2));
    film->play();
    scene->addChild(film);

    std::string log;
    auto* subtitle = Subtitle::create();
    subtitle->setStatusListener(
        [&](int status, const std::string& text) { log += std::to_string(status) + text + " "; });
    subtitle->setVideoView(film);
    subtitle->setFileName("film.srt");
    scene->addChild(subtitle);
    subtitle->start();
    frames(1);
    EXPECT_EQ(log, "1one 1two 0 ");

    for (auto& [code, seconds] : {std::pair("00:01:02,500", 62.5f), {"01:00:00,004", 3600.004f}, {"00:00:04,5", 4.5f}})
        EXPECT_FLOAT_EQ(Subtitle::getSecondFromTimeCode(code), seconds);
}
