/*
 * Writes the scenes of one recipe and reads them back with the engine's parser. The character
 * gives no scene of its own, so scenes[0] is the ball and scenes[1] the cannon that carries it.
 * Both are written with the same ScenePictures, which lets the tests see that a shared drawing is
 * stored once.
 */
#include "art/figures/scene_writer.h"

#include <gtest/gtest.h>

#include "art/figures/figure_reader.h"
#include "art/workshop/files.h"
#include "engine/animation/scene_file.h"
#include "tests/art/temporary_folder.h"

using namespace art;
namespace fs = std::filesystem;

// A ball hangs in a cannon; both files know its parts by the same ids.
static const char* const kRecipe = R"(folder games
character ball
    part shine 20x20 @5,0; disc
    animation charge 0.5; shine turn 0=0 0.5=90
scene ball
    starts wait
    use ball as nodeBall
    animation wait 1 frame=10; nodeBall.shine y 0=-8 1=-8
    animation charge 0.5 frame=100; nodeBall play charge
scene cannon
    part barrel 100x200 pivot=bottom; panel
    use ball on barrel @0,50
)";

class SceneWriterTest : public testing::Test
{
protected:
    void SetUp() override
    {
        TemporaryFolder folder;
        fs::path file = folder.path / "try.recipe";
        writeFile(file, kRecipe);
        FigureReader reader;
        reader.add(file, "try.recipe");
        for (const Figure& figure : reader.finish())
            scenes.push_back(engine::SceneFile::parse(writeScene(figure, pictures)));
    }
    // Samples the shine's curve in the ball's scene at a frame, not at a second. Without such a
    // curve it gives NAN, which equals nothing, so the check fails instead of passing by chance.
    float at(float frame, engine::SceneChannel channel) const
    {
        for (const auto& move : scenes[0].moves)
            if (move.id == "shine" && move.channel == channel) return move.curve.sample(frame);
        return NAN;
    }

    ScenePictures pictures;
    std::vector<engine::SceneFile> scenes;
};

TEST_F(SceneWriterTest, EachAnimationHasValuesOfItsOwn)
{
    EXPECT_EQ(scenes[0].ranges.at("charge").from, 100);
    // Half a second is 30 frames, counted from the 100 that the recipe sets.
    EXPECT_EQ(scenes[0].ranges.at("charge").to, 130);
    // Frame 50 lies in "wait", which doesn't turn the shine.
    EXPECT_FLOAT_EQ(at(50, engine::SceneChannel::turn), 0);
    EXPECT_FLOAT_EQ(at(130, engine::SceneChannel::turn), -90); // clockwise
    // "wait" runs from frame 10 to 70 and holds -8 to its end. "charge" doesn't move y, so at its
    // first frame the value must be 0 again and not the -8 left over.
    EXPECT_FLOAT_EQ(at(70, engine::SceneChannel::y), -8);
    EXPECT_FLOAT_EQ(at(100, engine::SceneChannel::y), 0);
}

TEST_F(SceneWriterTest, PlacesGoFromTheCornerOfTheCarrier)
{
    const auto& barrel = scenes[1].root.children.at(0);
    EXPECT_EQ(barrel.anchor, engine::Vec2(0.5f, 0));
    const auto& ball = barrel.children.at(0);
    // The recipe says @0,50 from the barrel's pivot, the middle of its bottom edge. The barrel is
    // 100 wide, so from its left corner that is 50 to the right and 50 up.
    EXPECT_EQ(ball.position, engine::Vec2(50, 50));
    EXPECT_EQ(ball.children.at(0).picture, scenes[0].root.children.at(0).children.at(0).picture);
    // The recipe's place is 5,0; the -8 comes from "wait", the animation the scene starts with.
    EXPECT_EQ(scenes[0].root.children.at(0).children.at(0).position, engine::Vec2(5, -8));
    // Three nodes show pictures, but the two shines share one.
    EXPECT_EQ(pictures.all().size(), 2u);
}
