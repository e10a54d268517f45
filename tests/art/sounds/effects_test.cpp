#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "art/sounds/core/loudness.h"
#include "art/sounds/effects/effect_book.h"
#include "art/sounds/recipes/pitch.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/recipe_mistake.h"

using namespace art::sound;

TEST(Effects, ABrokenRecipeTellsWhereAndWhat)
{
    const std::pair<const char*, const char*> cases[] = {
        {"in Sounds", "a folder ends with /"},
        {"a.mp3 marimba C5", "a row is: name = sounds"},
        {"a.mp3 = trumpet C5", "there is no sound \"trumpet\""},
        {"a.mp3 = marimba", "marimba needs a note"},
        {"a.mp3 = marimba H5", "\"H5\" is not a note"},
        {"a.mp3 = marimba C5 step=fast", "\"fast\" is not a number"},
        {"a.mp3 = marimba C5 speed=2", "there is no setting \"speed\""},
        {"a.mp3 = marimba C5 at=1 at=2", "at is there twice"},
        {"a.mp3 = marimba C5 +  + bell C5", "a sound is missing"},
        {"a{1..3.mp3 = marimba C5", "a { without its }"},
        {"marimba = bell C5", "marimba is an instrument"},
        {"yes = bell C5\nyes = bell D5", "yes is there already"},
        {"yes = bell C5\na.mp3 = yes D5", "yes has notes of its own"},
    };
    for (auto [recipe, mistake] : cases) {
        EffectBook book;
        try {
            book.read("some.sounds", std::string("# first\n") + recipe);
            ADD_FAILURE() << recipe << " was accepted";
        } catch (const art::RecipeMistake& thrown) {
            EXPECT_THAT(thrown.what(), testing::StartsWith("some.sounds:")) << recipe;
            EXPECT_THAT(thrown.what(), testing::HasSubstr(mistake)) << recipe;
        }
    }
}

TEST(Effects, ARowOfFilesClimbs)
{
    const std::pair<const char*, double> cases[] = {{"2", 14}, {"-1", -7}, {"major", 12}, {"pentatonic", 16}};
    for (auto [climb, semitones] : cases) {
        EffectBook book;
        book.read("some.sounds", std::string("in Sounds/\nup{03..10}.mp3 = marimba C5 climb=") + climb);
        ASSERT_EQ(book.effects().size(), 8U);
        EXPECT_EQ(book.effects()[7].file, "Sounds/up10.mp3");
        EXPECT_NEAR(book.effects()[7].score.notes[0].tone.hertz, hertz(12 + semitones), 0.1) << climb;
        EXPECT_NE(book.effects()[6].text, book.effects()[7].text);
    }
}

static EffectBook bookOfAll()
{
    EffectBook book;
    book.read("named.sounds", art::readFile("art/sounds/effects/named.sounds"));
    for (const auto& recipes : art::sourcesOf(".", "art/sounds/effects", ".sounds"))
        if (recipes.filename() != "named.sounds") book.read(recipes.string(), art::readFile(recipes));
    return book;
}

// All effects of the app: heard, equally loud, and without a click at either end.
TEST(Effects, AreFitForChildren)
{
    EffectBook book = bookOfAll();
    ASSERT_FALSE(book.effects().empty());
    for (const Effect& effect : book.effects()) {
        SCOPED_TRACE(effect.place + " " + effect.file);
        Clip clip = play(effect);
        const Signal& sound = clip[0];
        EXPECT_GT(sound.size(), samples(0.04));
        EXPECT_LT(sound.size(), samples(5));
        EXPECT_LT(highestPeak(clip), 0.8);
        EXPECT_NEAR(loudestPart(clip), -21 - effect.softer, 3);
        // A loop's ends meet; any other sound begins and ends in silence.
        bool loops = effect.score.loop > 0;
        EXPECT_NEAR(sound.front(), loops ? sound.back() : 0, 0.05);
        EXPECT_NEAR(sound.back(), 0, loops ? 1 : 0.005);
        Clip start(1, Signal(sound.begin(), sound.begin() + 12));
        EXPECT_LT(highestPeak(start), loops ? 1 : 0.05); // in the first quarter of a millisecond
    }
}

// What sounds together fits together: all that is heard as a note belongs to C major.
TEST(Effects, AreInTheKeyOfC)
{
    std::string foreign;
    EffectBook book = bookOfAll();
    for (const Effect& effect : book.effects())
        for (const Note& note : effect.score.notes) {
            double pitch = 12 * std::log2(note.tone.hertz / hertz(0));
            int key = ((int(std::lround(pitch)) % 12) + 12) % 12;
            if (note.tone.hertz == note.tone.toHertz && !std::set{0, 2, 4, 5, 7, 9, 11}.contains(key)) {
                foreign += effect.place + " " + effect.file + "\n";
                break;
            }
        }
    EXPECT_EQ(foreign, "");
}
