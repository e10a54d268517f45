#include "tools/filming/film_maker.h"

#include <gmock/gmock.h>

#include "art/workshop/files.h"
#include "art/workshop/workshop.h"

namespace fs = std::filesystem;

class FilmMakerTest : public testing::Test
{
protected:
    FilmMakerTest()
    {
        fs::create_directories(project / "games/boats/rowing/drawings");
        art::writeFile(project / "games/boats/rowing/guide.voices",
                       "file\ten\nvideo/tutorial/guide_<zh-Hans>/tutorial_guide_rowing.mp3\tRow!\n");
    }
    ~FilmMakerTest() override { fs::remove_all(project); }

    art::Workshop::Result film(const std::string& program)
    {
        std::vector<std::unique_ptr<art::Maker>> makers;
        makers.push_back(std::make_unique<FilmMaker>(program));
        return art::Workshop(project, project / "bundle").run(makers);
    }

    // Is called with: --game rowing FILE
    std::string writeProgram(const std::string& line)
    {
        fs::path program = project / "film.sh";
        art::writeFile(program, "#!/bin/sh\n" + line + "\n");
        fs::permissions(program, fs::perms::owner_all);
        return program;
    }

    fs::path project = testing::TempDir() + "films-" + std::to_string(getpid());
};

TEST_F(FilmMakerTest, AGameThatCannotBeFilmedIsNamed)
{
    EXPECT_THAT(film("/bin/false").mistakes,
                testing::ElementsAre(testing::HasSubstr("games/boats/rowing/guide.voices: rowing can't be filmed")));
}

TEST_F(FilmMakerTest, HalfAFilmIsNoFilm)
{
    EXPECT_EQ(film(writeProgram("echo half >\"$3\"; kill $$")).mistakes.size(), 1u);
    EXPECT_TRUE(art::filesBelow(project / "bundle").empty());
}

TEST_F(FilmMakerTest, AFilmIsMadeAnewAfterItsOwnGameHasChanged)
{
    std::string program = writeProgram("echo film >\"$3\"");
    EXPECT_EQ(film(program).made, 1u);
    EXPECT_EQ(film(program).made, 0u);
    fs::create_directories(project / "games/boats/sailing");
    art::writeFile(project / "games/boats/sailing/levels.tsv", "1");
    EXPECT_EQ(film(program).made, 0u);
    art::writeFile(project / "games/boats/rowing/drawings/boat.svg", "<svg/>");
    EXPECT_EQ(film(program).made, 1u);
}
