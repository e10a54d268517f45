#include <gmock/gmock.h>

#include "foundation/json_text.h"
#include "games/prototypes/shadow_box/sb_problem_bank.h"

using namespace ShadowBox;

static Stage draw(const std::string& flags, int shadows, int shapes)
{
    Json::Value set;
    parseJson(R"({"Arrangement": "ROW", "Name_0": [["aaaaaaaaa_one.csb", "aaaaaaaaa_two.csb", "aaaaaaaaa_six.csb"],
        ["bbbbbbbbb_one.csb", "bbbbbbbbb_two.csb", "bbbbbbbbb_six.csb"],
        ["ccccccccc_one.csb", "ccccccccc_two.csb", "ccccccccc_six.csb"]], )" +
                  flags + "}",
              set);
    return drawStage(set, shadows, shapes);
}

TEST(ShadowBoxStages, EveryModeHasDifferentShapesWithTheShadowsAmongThem)
{
    const std::tuple<std::string, int, int> modes[] = {
        {R"("IsButterFly": true)", 3, 6},
        {R"("Random": true, "NumberInArray": 2)", 2, 6},
        {R"("Random": true, "NumberInArray": 2, "ShapeDuplicate": true)", 3, 4},
        {R"("Random": true, "NumberInArray": 3, "IsOnlySet": true)", 3, 6},
        {R"("Random": true, "NumberInArray": 3)", 2, 6},
        {R"("IsLeftRight": true)", 1, 3},
        {R"("IsUpDown": true, "NumberInArray": 2)", 3, 6}};
    for (const auto& [flags, shadows, shapes] : modes)
        for (int round = 0; round < 30; ++round) {
            Stage stage = draw(flags, shadows, shapes);
            ASSERT_EQ(int(stage.shadows.size()), shadows) << flags;
            EXPECT_EQ(int(std::set(stage.candidates.begin(), stage.candidates.end()).size()), shapes) << flags;
            EXPECT_THAT(stage.shadows, testing::IsSubsetOf(stage.candidates)) << flags;
        }
}

TEST(ShadowBoxStages, WingsGoTogetherAndOtherShadowsDiffer)
{
    for (int round = 0; round < 30; ++round) {
        auto butterfly = draw(R"("IsButterFly": true)", 3, 6).shadows;
        EXPECT_EQ(butterfly[1].substr(9), butterfly[2].substr(9));
        auto two = draw(R"("Random": true, "NumberInArray": 2)", 2, 6).shadows;
        EXPECT_NE(two.at(0)[0], two[1][0]);
        EXPECT_NE(two[0].substr(9), two[1].substr(9));
    }
    EXPECT_TRUE(draw(R"("IsLeftRight": true)", 2, 4).shadows.empty()); // too few groups
}
