#include "games/shapes/falling_shapes/falling_shapes.h"

#include "app/halvo_game_controller.h"
#include "engine/drawing/image.h"
#include "foundation/language_manager.h"
#include "gamekit/simple_util.h"
#include "gamekit/speech/spoken_texts.h"
#include "games/shapes/falling_shapes/color_ramp.h"
#include "games/shapes/falling_shapes/falling_shapes_scene.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::FallingShapes
{

using enum ShapeType;
using enum ShapeSize;
using testing::ElementsAre;

class FallingShapesTest : public PlayedGame
{
protected:
    static FallingLevel load(const std::string& rows) { return loadProblems(SimpleUtil::readTSV(rows)); }

    static std::vector<int> findAnswers(const ShapeBoard& board, const FallingShapesProblem& problem)
    {
        std::vector<int> answers;
        for (const auto& [number, block] : board.getBlocks())
            if (problem.isAnswer(block.look)) answers.push_back(number);
        return answers;
    }

    static bool overlaps(const ShapeBoard& board)
    {
        std::set<std::pair<int, int>> taken;
        for (const auto& [number, block] : board.getBlocks())
            for (int x = 0; x < block.look.width(); ++x)
                for (int y = 0; y < block.look.height(); ++y)
                    if (!taken.emplace(block.column + x, block.row + y).second) return true;
        return false;
    }
};

TEST_F(FallingShapesTest, EveryStageHasSomethingToFindAndNoKinThatIsRefused)
{
    start("FallingShapes", 1, 1);
    for (int level = 1; level <= 9; ++level) {
        auto rows = readLevelRows(level);
        for (int round = 0; round < 100; ++round) {
            ShapeBoard board(loadProblems(rows));
            const auto& problems = board.getLevel().problems;
            ASSERT_GE(problems.size(), 3u) << level;
            for (size_t stage = 0; stage < problems.size(); ++stage) {
                const FallingShapesProblem& problem = problems[stage];
                if (board.getLevel().refillOnStart) board.refill(stage);
                ASSERT_FALSE(overlaps(board)) << level;
                for (const auto& [number, block] : board.getBlocks()) {
                    ShapeLook kin = block.look;
                    kin.type = kin.type == square ? rectangle : kin.type == circle ? oval : kin.type;
                    ASSERT_TRUE(!problem.isAnswer(kin) || problem.isAnswer(block.look))
                        << level << problem.questionText;
                }
                auto answers = findAnswers(board, problem);
                ASSERT_FALSE(answers.empty()) << level << problem.questionText;
                for (int number : answers) board.moveDown(number);
            }
        }
    }
}

TEST_F(FallingShapesTest, QuestionsAreHeardWithoutANetwork)
{
    for (const std::string& language : LanguageManager::getInstance()->languageCodes) {
        launch({.language = language});
        driver->startGame("FallingShapes", 1);
        for (int level = 1; level <= 9; ++level)
            for (const FallingShapesProblem& problem : loadProblems(readLevelRows(level)).problems)
                EXPECT_FALSE(
                    getTextClips(problem.speechText.empty() ? problem.questionText : problem.speechText).empty())
                    << problem.questionText;
    }
}

TEST_F(FallingShapesTest, APlantedAnswerIsOneOnABlockOfAnySize)
{
    FallingLevel level;
    level.levelShapes = {rectangle};
    level.levelFills = {FillType::whole};
    level.levelSizes = {size_1x2};
    level.problems.resize(1);
    level.problems[0].types = {triangle, pentagon}; // no pentagon is that tall
    level.problems[0].sizes = {size_1x2};
    for (int round = 0; round < 30; ++round) ASSERT_GE(findAnswers(ShapeBoard(level), level.problems[0]).size(), 2u);
}

TEST_F(FallingShapesTest, TheSheetSaysWhatIsAsked)
{
    start("FallingShapes", 1, 1);
    auto ofSides = [](const std::string& rule) {
        return load("1\ttriangle,square,pentagon,hexagon\twhole\t5x7\t\t\t\tside\t" + rule).problems.at(0).types;
    };
    EXPECT_THAT(ofSides("more_4"), ElementsAre(pentagon, hexagon));
    EXPECT_THAT(ofSides("less_4"), ElementsAre(triangle));
    EXPECT_THAT(ofSides("3_5"), ElementsAre(triangle, pentagon));

    auto kin = load("1\tall\twhole\t5x7\t\t\t\tshape\trectangle\n1\t\t\t\t\t\t\t\tsquare\n1\t\t\t\t\t\t\t\tblob");
    ASSERT_EQ(kin.problems.size(), 2u);
    EXPECT_THAT(kin.problems[0].types, ElementsAre(square));
    EXPECT_THAT(kin.levelShapes, ElementsAre(rectangle, square));
}

TEST_F(FallingShapesTest, EveryPictureIsFilledAsFarAsItsNameSays)
{
    launch();
    // The main grey is what is filled. Lines take a little of it, the more the smaller the part.
    auto measure = [](const ShapeLook& look, int variant) {
        Image* image = Image::load("games/fallingshapes/" + look.getPictureName(variant));
        if (!image) return -1.;
        int filled = 0, inside = 0, width = image->getWidth();
        for (int y = 0; y < image->getHeight(); ++y) {
            int first = width, last = -1;
            for (int x = 0; x < width; ++x) {
                if (image->getAlpha(x, y) < 255) continue;
                first = std::min(first, x);
                last = x;
                filled += std::abs(image->getPixels()[4 * (y * width + x)] - 147) < 15;
            }
            inside += std::max(0, last - first + 1);
        }
        return double(filled) / inside;
    };
    int pictures = 0;
    for (int type = 0; type < int(none); ++type)
        for (ShapeSize size : getAttribute(ShapeType(type)).sizes)
            for (FillType fill : {FillType::whole, FillType::half, FillType::quarter}) {
                ShapeLook look{ShapeType(type), fill, ShapeColor::red, size};
                if (look.normalised().fill != fill) continue;
                for (int variant = 1; variant <= look.countVariants(); ++variant, ++pictures) {
                    double ofItsPart = measure(look, variant) * (1 << int(fill));
                    EXPECT_TRUE(ofItsPart > 0.6 && ofItsPart <= 1) << look.getPictureName(variant) << " " << ofItsPart;
                }
            }
    EXPECT_EQ(pictures, 121);
}

TEST(ColorRamp, MixesBetweenItsStopsAndKeepsBlackAndWhite)
{
    EXPECT_EQ(convertGrey(100, ShapeColor::red).r, 132);
    EXPECT_EQ(convertGrey(147, ShapeColor::green), Color(89, 195, 65));
    EXPECT_EQ(convertGrey(0, ShapeColor::pink), Color::black);
    EXPECT_EQ(convertGrey(255, ShapeColor::pink), Color::white);
}

TEST_F(FallingShapesTest, AWrongBlockStaysAndAllRightOnesAtOnceSolveOneStage)
{
    start("FallingShapes", 1, 3);
    auto problem = all<FallingShapesScene>().at(0)->getProblem();
    std::vector<Vec2> right, wrong;
    for (auto* block : all<FallingShapes>()) (problem.isAnswer(block->getLook()) ? right : wrong).push_back(at(block));
    driver->tap(wrong.at(0));
    driver->wait(1);
    EXPECT_EQ(all<FallingShapes>().size(), 12u);
    EXPECT_EQ(misses(), 0);

    for (auto* block : all<FallingShapes>())
        if (problem.isAnswer(block->getLook())) block->touchUpInsideBlock();
    driver->wait(6);
    EXPECT_EQ(all<FallingShapes>().size(), wrong.size());
    auto* scene = all<FallingShapesScene>().at(0);
    EXPECT_TRUE(scene->isAsking());
    int asked = 0;
    for (auto* block : all<FallingShapes>()) asked += scene->getProblem().isAnswer(block->getLook());
    EXPECT_GT(asked, 0);
    EXPECT_EQ(state().getCurrentProblem(), 1);
}

TEST_F(FallingShapesTest, TheBoardLiesUnderTheChildsOwnHand)
{
    for (bool leftHanded : {false, true}) {
        launch({.leftHanded = leftHanded});
        driver->startGame("FallingShapes", 1);
        driver->wait(1);
        EXPECT_EQ(at(named("question")).x > 1024, leftHanded);
        for (auto* block : all<FallingShapes>()) EXPECT_EQ(at(block).x < 1024, leftHanded);
    }
}

TEST_F(FallingShapesTest, APhonesTitleBarHidesNoBlock)
{
    launch({.size = {2400, 1080}, .dpi = 420});
    driver->startGame("FallingShapes", 5);
    driver->wait(3);
    float top =
        Director::getInstance()->getWinSize().height - float(HalvoGameController::getInstance()->getTitleBarHeight());
    ASSERT_GT(all<FallingShapes>().size(), 20u);
    for (auto* block : all<FallingShapes>())
        EXPECT_LE(block->convertToWorldSpace(Vec2(block->getContentSize())).y, top);
}

} // namespace HalvoGameCommon::FallingShapes
