#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "art/sounds/core/loudness.h"
#include "art/sounds/core/sound_file.h"
#include "art/sounds/music/band.h"
#include "art/sounds/recipes/pitch.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/recipe_mistake.h"
#include "tests/art/temporary_folder.h"

using namespace art::sound;

static const std::string kHead = "file a.mp3\ntempo 120\nchords C | Am\n";

TEST(Music, ABrokenTuneTellsWhereAndWhat)
{
    const std::pair<std::string, const char*> cases[] = {
        {"tempo 90\nchords C\nharp | 1", "a.tune: a tune needs a file"},
        {"file a.mp3\nchords C", "a.tune: a tune needs a tempo"},
        {"file a.mp3\ntempo 90\nchords C | H", "a.tune:3: \"H\" is not a chord"},
        {kHead + "tuba | 1", "a.tune:4: there is no \"tuba\""},
        {kHead + "harp", "a.tune:4: harp has nothing to play"},
        {kHead + "harp loud=3 | 1", "a.tune:4: there is no setting \"loud\""},
        {kHead + "harp | 1 | | 5", "a.tune:4: a bar is empty"},
        {kHead + "harp | 1 2", "a.tune:4: a chord has the notes 1, 3, 5"},
        {kHead + "harp | C5 X5", "a.tune:4: \"X5\" is not a note"},
    };
    for (const auto& [recipe, mistake] : cases) {
        try {
            Tune tune = readTune("a.tune", recipe);
            Band band(tune);
            ADD_FAILURE() << recipe << " was accepted";
        } catch (const art::RecipeMistake& thrown) {
            EXPECT_THAT(std::string(thrown.what()), testing::StartsWith(mistake)) << recipe;
        }
    }
}

TEST(Music, PlayersFollowTheChords)
{
    Tune tune = readTune("a.tune",
                         "file a.mp3\ntempo 60\nchords C F | Am\nharp octave=4 | 1&5 . . .\n| 10 - G4 .\nbell | C5 x2");
    Score score = Band(tune).score();
    struct Expected {
        double at, length;
        int pitch;
    };
    // The chord held through the first bar changes with the harmony, in the same octave.
    const Expected notes[] = {{0, 2, 0},  {0, 2, 7}, {2, 2, 5},  {2, 2, 0},
                              {4, 1, 24}, {6, 2, 7}, {0, 4, 12}, {4, 4, 12}};
    ASSERT_EQ(score.notes.size(), std::size(notes));
    for (size_t i = 0; i < std::size(notes); ++i) {
        SCOPED_TRACE(i);
        EXPECT_NEAR(score.notes[i].at, notes[i].at, 0.01);
        EXPECT_NEAR(score.notes[i].tone.length, notes[i].length, 1e-9);
        EXPECT_NEAR(score.notes[i].tone.hertz, hertz(notes[i].pitch), 0.01);
    }
    EXPECT_EQ(score.loop, 8);
}

TEST(Music, AllTunesAreSoftAndGoRoundWithoutAStep)
{
    auto recipes = art::sourcesOf(".", "art/sounds/music", ".tune");
    ASSERT_FALSE(recipes.empty());
    for (const auto& recipe : recipes) {
        SCOPED_TRACE(recipe);
        Tune tune = readTune(recipe.string(), art::readFile(recipe));
        Clip music = playMusic(Band(tune).score());
        EXPECT_NEAR(averageLoudness(music), -32, 0.5);
        EXPECT_LT(loudestPart(music), -24);
        EXPECT_GE(music[0].size(), samples(20));
        EXPECT_LE(music[0].size(), samples(90));
        for (const Signal& side : music) EXPECT_NEAR(side.back(), side.front(), 0.01);
    }
}

TEST(Music, ALoopKeepsItsLengthAndItsEndsInTheFile)
{
    Clip hum(1, Signal(samples(1.2345)));
    for (size_t i = 0; i < hum[0].size(); ++i)
        hum[0][i] = float(0.3 * std::sin(2 * M_PI * 300 * double(i) / double(hum[0].size())));
    TemporaryFolder folder;
    auto file = folder.path / "hum.mp3";
    writeMusic(file, hum);
    Clip read = readSound(file).clip;
    ASSERT_EQ(read[0].size(), hum[0].size());
    for (size_t i : {size_t(0), size_t(100), hum[0].size() - 100, hum[0].size() - 1})
        EXPECT_NEAR(read[0][i], hum[0][i], 0.03) << i;
}
