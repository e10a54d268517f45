#include "games/measuring/cube_count/cube_count_scene.h"

#include <set>

#include "gamekit/problems/problem_sheet.h"
#include "games/measuring/cube_count/cube_count_number_pad.h"
#include "games/measuring/cube_count/solid_view.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::CubeCount;

class CubeCountTest : public GameOnSheet<CubeCountScene>
{
protected:
    std::string type(const std::vector<std::string>& keys)
    {
        for (const std::string& key : keys) driver->tap("#" + key);
        return all<CubeCountNumberPad>().at(0)->getAnswer();
    }
};

TEST_F(CubeCountTest, EachSolidTakesOneAnswer)
{
    replace("games/cubecount/two.c3t", "0,0,0 0,1,0 0,1,0 what");
    start("CubeCount", "1\t1\t3\tmodels/open03a\n1\t2\t9\tnone\n1\t3\t2\ttwo\n");
    EXPECT_EQ(state().getTotalProblem(), 2);
    EXPECT_EQ(type({"key0", "key0", "key7", "key1", "key2"}), "71");
    EXPECT_EQ(type({"delete"}), "7");
    Vec2 knob = at(named("yaw"));
    driver->drag(knob, knob + Vec2(200, 0));
    EXPECT_EQ(type({"confirm"}), "");
    EXPECT_EQ(misses(), 1);
    EXPECT_FALSE(game->isOpen());
    driver->wait(1);
    EXPECT_EQ(game->getAnswer(), 2);
    answer("2");
    driver->wait(2.2f);
    EXPECT_TRUE(driver->getSolver().isOver());
}

TEST_F(CubeCountTest, TheWritingHandHasThePad)
{
    for (bool leftHanded : {false, true}) {
        launch({.leftHanded = leftHanded});
        driver->startGame("CubeCount", 1);
        EXPECT_EQ(at(named("key5")).x < at(named("yaw")).x, leftHanded);
    }
}

// The cubes of which something shows
static std::set<size_t> see(const Solid& solid, float yaw, float pitch)
{
    auto faces = solid.getFaces(yaw, pitch);
    std::set<size_t> seen;
    for (float x = -3.03f; x < 3; x += 0.1f)
        for (float y = -3.03f; y < 3; y += 0.1f) {
            auto covers = [&](const Solid::Face& face) {
                int sides = 0;
                for (size_t i = 0; i < 4; ++i)
                    sides += (face.corners[(i + 1) % 4] - face.corners[i]).cross(Vec2(x, y) - face.corners[i]) > 0;
                return sides % 4 == 0;
            };
            if (auto top = std::find_if(faces.rbegin(), faces.rend(), covers); top != faces.rend())
                seen.insert(top->cube);
        }
    return seen;
}

TEST(SolidTest, NearCubesHideFarOnes)
{
    Solid pair = Solid::read("0,0,0 0,0,1"), tower = Solid::read("0,0,0 0,1,0");
    EXPECT_THAT(see(pair, 0, 0), testing::ElementsAre(1));
    EXPECT_THAT(see(pair, 180, 0), testing::ElementsAre(0));
    EXPECT_THAT(see(tower, 30, 90), testing::ElementsAre(1));
}

TEST(CubeCountLevelsTest, SolidsStandFirmAndHideCubesFromLevelFiveOn)
{
    for (int level = 1; level <= 12; ++level)
        for (const SheetRow& row : readLevelRows("games/cubecount/levels.tsv", level)) {
            SCOPED_TRACE(row[3]);
            Solid solid = Solid::read(Files::getInstance()->getString("games/cubecount/" + row[3] + ".c3t"));
            EXPECT_EQ(std::to_string(solid.cubes.size()), row[2]);
            for (auto [x, y, z] : solid.cubes)
                EXPECT_TRUE(y == 0 || std::ranges::count(solid.cubes, Solid::Cube{x, y - 1, z}) == 1);
            EXPECT_EQ(see(solid, SolidView::kYaw, SolidView::kPitch).size() < solid.cubes.size(), level >= 5);
        }
}
