#include "engine/video/film.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

#include "tests/engine/video/film_maker.h"

using engine::Color;
using engine::Film;

class FilmTest : public testing::Test
{
protected:
    void TearDown() override { std::filesystem::remove(path); }

    static bool shows(const Film& film, Color color)
    {
        const uint8_t* p = film.getPixels() + 4 * (film.getWidth() * 20 + 30);
        auto near = [](int a, int b) { return std::abs(a - b) < 24; };
        return near(p[0], color.r) && near(p[1], color.g) && near(p[2], color.b) && p[3] == 255;
    }

    std::string path = testing::TempDir() + "film-" + std::to_string(getpid()) + ".mov";
};

TEST_F(FilmTest, ShowsEachPictureInItsTime)
{
    std::vector<Color> pictures(50, Color::red);
    for (size_t i = 25; i < 50; ++i) pictures[i] = Color::green;
    pictures[49] = Color::blue;
    ASSERT_TRUE(makeFilm(path, pictures));

    auto film = Film::open(path);
    ASSERT_TRUE(film);
    EXPECT_EQ(film->getWidth(), 64);
    EXPECT_EQ(film->getHeight(), 48);
    EXPECT_FALSE(film->hasSound());
    EXPECT_TRUE(film->goTo(0));
    EXPECT_TRUE(shows(*film, Color::red));
    EXPECT_FALSE(film->goTo(0.03)) << "still the same picture";
    EXPECT_TRUE(film->goTo(0.99));
    EXPECT_TRUE(shows(*film, Color::red));
    EXPECT_TRUE(film->goTo(1.001));
    EXPECT_TRUE(shows(*film, Color::green));
    film->goTo(1.97);
    EXPECT_TRUE(shows(*film, Color::blue));
    EXPECT_FALSE(film->isOver(1.97));
    EXPECT_TRUE(film->isOver(2.001));
}

TEST_F(FilmTest, OpensNothingElse)
{
    EXPECT_FALSE(Film::open(""));
    EXPECT_FALSE(Film::open(path));
    std::ofstream(path) << "no film at all";
    EXPECT_FALSE(Film::open(path));
}
