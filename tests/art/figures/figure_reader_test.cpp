/*
 * Feeds short recipes to FigureReader and checks the figures that come out or the message it
 * throws. read puts the text into a temporary file, since the reader takes files, and returns the
 * finished figures. written takes a figure on through the skeleton writer and the engine's own
 * parsers, so a test can look at bones, curves and pictures as they arrive there.
 */
#include "art/figures/figure_reader.h"

#include <gtest/gtest.h>

#include "art/figures/sheet.h"
#include "art/figures/skeleton_writer.h"
#include "art/workshop/files.h"
#include "engine/animation/atlas.h"
#include "engine/animation/skeleton_data.h"
#include "tests/art/temporary_folder.h"

using namespace art;
namespace fs = std::filesystem;

namespace
{

std::vector<Figure> read(const std::string& recipe)
{
    TemporaryFolder folder;
    fs::path file = folder.path / "try.recipe";
    writeFile(file, recipe);
    FigureReader reader;
    // The second argument is the name that messages give, so they don't contain the path of the
    // temporary folder.
    reader.add(file, "try.recipe");
    return reader.finish();
}

// As the engine sees it.
engine::SkeletonData::Content written(const Figure& figure)
{
    // The order matters: writeSkeleton fills the sheet, arrange gives the pictures their places,
    // and only then can the atlas tell where they are. "page.png" is just a name here; no picture
    // is written.
    Sheet sheet;
    std::string text = writeSkeleton(figure, sheet);
    sheet.arrange();
    return engine::SkeletonData::Content::parse(text, engine::Atlas::parse(sheet.atlas("page.png")));
}

} // namespace

TEST(FigureReader, SaysWhatIsWrongAndWhere)
{
    // Pairs of a recipe and the beginning of its message, with the line where the mistake is. When
    // it lies inside a pattern, the line that uses the pattern comes first and the pattern's own
    // line second.
    const std::pair<const char*, const char*> cases[] = {
        {"bone a", "try.recipe:1: a line begins with folder, atlas, skeleton, scene, character or pattern"},
        {"skeleton s like p", "try.recipe:1: there is no pattern \"p\""},
        {"pattern p\n  bone $what\nskeleton s like p", "try.recipe:3: p wants what="},
        {"pattern p\n  bone a\nskeleton s like p colour=red", "try.recipe:3: p has no use for colour="},
        {"pattern p\n  bone a $how\nskeleton s like p how=wide", "try.recipe:3, try.recipe:2: \"wide\" isn't"},
        {"skeleton s\n  shot s.png", "try.recipe:2: a shot wants its size"},
        {"skeleton s\n  part a disc", "try.recipe:2: a part wants its size (120x90)"},
        {"skeleton s\n  part a 9x9", "try.recipe:2: a has no layers"},
        {"skeleton s\n  bone a on b", "try.recipe:2: there is no part \"b\" yet"},
        {"skeleton s\n  bone a\n  bone a", "try.recipe:3: there is a part \"a\" already"},
        {"skeleton s\n  bone a wide", "try.recipe:2: \"wide\" isn't understood here"},
        {"skeleton s\n  bone a\n  animation go", "try.recipe:3: an animation wants its length in seconds"},
        {"skeleton s\n  bone a\n  animation go 1\n    b bob", "try.recipe:4: there is no part \"b\""},
        {"skeleton s\n  bone a\n  animation go 1\n    a dance", "try.recipe:4: there is no move \"dance\""},
        {"skeleton s\n  bone a\n  animation go 1\n    a bob 0.5-2", "try.recipe:4: the move must lie within"},
        {"skeleton s\n  bone a\n  animation go 1\n    a bob; a hop", "try.recipe:3: go: two moves of a want the same"},
        {"skeleton s\n  part a 9x9; disc\n  animation go 1; a look shut", "try.recipe:3: a has no look \"shut\""},
    };
    for (const auto& [recipe, message] : cases) {
        try {
            read(recipe);
            // Reached only if read didn't throw.
            ADD_FAILURE() << "accepted: " << recipe;
        } catch (const std::exception& mistake) {
            // Position 0 means that the message begins with the expected words; it may go on after
            // them.
            EXPECT_EQ(std::string(mistake.what()).find(message), 0u) << mistake.what();
        }
    }
}

TEST(FigureReader, ARecipeBecomesASkeletonThatMoves)
{
    // One recipe with many short forms: <cat|dog> makes two skeletons, {1..4} four stars and
    // {in,again} two animations with the same moves. For the second skeleton the second word of
    // each <...> counts.
    auto figures = read(R"(folder Menu
skeleton <cat|dog>
    skins day night
    bone root @0,10
    part body 40x60 on root @5,0 pivot=bottom; disc {white|navy}
    part star_{1..4} 10x10 ring=100 from=0 coarse=2; disc <red|blue>
    look body shut; disc black
    animation {in,again} 2
        body pop 0-0.5; body beat 50 x2 1-2
        star_* alpha 0=0 2=1 line
        body look shut 1-1.5
        event ding 0.5
)");
    // Stops the test here if the number is wrong, because the next lines take figures[1].
    ASSERT_EQ(figures.size(), 2u);
    EXPECT_EQ(figures[1].file, "Menu/dog");
    auto dog = written(figures[1]);
    EXPECT_TRUE(dog.skins.count("night"));

    const auto* in = dog.findAnimation("again");
    ASSERT_TRUE(in);
    EXPECT_FLOAT_EQ(in->length, 2);
    EXPECT_EQ(in->events.at(0).name, "ding");
    // Gives a channel's value at a time, or its value in the setup if no curve of the animation
    // moves it.
    auto at = [&](float time, int place) {
        for (const auto& [moved, curve] : in->curves)
            if (moved == place) return curve.sample(time);
        return dog.setup[place];
    };
    int scale = dog.boneChannel(dog.findBone("body"), engine::kBoneScaleX);
    // pop takes the scale from 0 to 1 in the first half second, and it rests there until 1. Then
    // two beats of 50 percent share the second from 1 to 2, so they peak at 1.25 and 1.75 with
    // 1.5.
    EXPECT_FLOAT_EQ(at(0, scale), 0);
    EXPECT_FLOAT_EQ(at(0.7f, scale), 1);
    EXPECT_FLOAT_EQ(at(1.25f, scale), 1.5f);
    EXPECT_FLOAT_EQ(at(1.75f, scale), 1.5f);
    // This channel holds an index into the list of pictures. The look is shut from 1 to 1.5, so
    // 1.2 finds it shut and 1.6 finds the usual picture again.
    int picture = dog.slotChannel(dog.findSlot("body"), engine::kSlotPicture);
    EXPECT_EQ(dog.pictures.at(size_t(at(1.2f, picture))), "body shut");
    EXPECT_EQ(dog.pictures.at(size_t(at(1.6f, picture))), "body");

    int second = dog.findBone("star_2");
    // Four stars on a ring of 100 stand 90 degrees apart, which puts the second at the very
    // bottom. The sine isn't exact, hence the tolerance.
    EXPECT_NEAR(dog.setup[dog.boneChannel(second, engine::kBoneY)], -100, 1e-3);
    // Its pivot is its foot: the picture's middle stands 30 above it.
    EXPECT_EQ(dog.findPiece(nullptr, int(dog.setup[picture]))->toBone.ty, 30);
}

TEST(FigureReader, PatternsTakeTheWordsFromFurthestOut)
{
    // Words given further out win: the skeleton's red beats the blue of animal, and the 20 of pet
    // beats its 10, while legs keeps its 4 because nobody else sets it. Words are put in as text,
    // so $size0x9 becomes 200x9. The patterns may stand below the skeleton that uses them.
    auto figures = read("skeleton cat like pet color=red\n"
                        "pattern pet size=20\n"
                        "    like animal\n"
                        "pattern animal color=blue size=10 legs=4\n"
                        "    part $name_{1..$legs} $size0x9 ; disc $color-20\n");
    ASSERT_EQ(figures.size(), 1u);
    ASSERT_EQ(figures[0].parts.size(), 4u);
    EXPECT_EQ(figures[0].parts[3].name, "cat_4");
    EXPECT_EQ(figures[0].parts[3].looks[0].width, 200);
    EXPECT_EQ(figures[0].parts[3].looks[0].layers[0], "disc red-20");
}
