#pragma once

#include "tests/engine/video/film_maker.h"
#include "tests/ui/app_screen.h"

// With films that the test makes.
class FilmStage : public AppScreen
{
protected:
    void SetUp() override
    {
        AppScreen::SetUp();
        files->addSearchPath(files->getWritablePath());
    }
    void TearDown() override
    {
        files->removeSearchPath(files->getWritablePath());
        AppScreen::TearDown();
    }

    std::string addFilm(const std::string& file, float seconds)
    {
        std::string path = files->getWritablePath() + file;
        files->createDirectory(path.substr(0, path.rfind('/')));
        EXPECT_TRUE(makeFilm(path, std::vector<Color>(size_t(seconds * 25), Color::red)));
        return path;
    }
    void push(Scene* next)
    {
        director()->pushScene(next);
        frame();
    }
    static Scene* getRunning() { return director()->getRunningScene(); }
};
