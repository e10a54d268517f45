#include "games/measuring/ruler_measure/ruler_measure_scene.h"

#include "gamekit/guides/click_hand.h"
#include "gamekit/input/answer_box.h"
#include "gamekit/input/halvo_number_pad_mini.h"
#include "gamekit/param_manager.h"
#include "gamekit/problems/problem_sheet.h"
#include "games/measuring/ruler_measure/play_area.h"
#include "games/measuring/ruler_measure/ruler.h"
#include "games/measuring/ruler_measure/thing_catalogue.h"
#include "tests/gamekit/played_game.h"
#include "users/user_manager_cc.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::RulerMeasure;

class RulerMeasureSceneTest : public PlayedGame
{
protected:
    // Every row of the sheet
    std::vector<ProblemStruct> readAll()
    {
        start("RulerMeasure", 1, 0);
        auto* params = ParamManager::getInstance();
        params->debugEnabled = params->worksheetTest = true;
        std::vector<ProblemStruct> problems;
        for (int level = 1; level <= 7; ++level) {
            auto metric = drawProblems(level, true), mixed = drawProblems(level, false);
            EXPECT_EQ(std::ranges::count(metric, "in", &ProblemStruct::unit), 0);
            EXPECT_GT(std::ranges::count(mixed, "in", &ProblemStruct::unit), 0);
            EXPECT_EQ(metric.size() * 2, readLevelRows(level).size());
            for (auto* set : {&metric, &mixed}) problems.insert(problems.end(), set->begin(), set->end());
        }
        params->debugEnabled = params->worksheetTest = false;
        return problems;
    }
};

TEST_F(RulerMeasureSceneTest, FollowUpsAreTrue)
{
    for (const ProblemStruct& problem : readAll())
        for (const FollowUp& followUp : problem.followUps) {
            auto getLength = [&](std::string key) {
                if (size_t article = key.find("the_"); article != std::string::npos) key.erase(article, 4);
                return problem.things
                    .at(size_t(std::ranges::find(problem.things, key, &Thing::name) - problem.things.begin()))
                    .length;
            };
            if (followUp.isTyped) {
                int first = getLength(followUp.choices.at(0)), second = getLength(followUp.choices.at(1));
                EXPECT_EQ(std::stoi(followUp.answer), followUp.text == "[ruler]sum" ? first + second : first - second);
                continue;
            }
            int sign = followUp.text.starts_with("[ruler]long") ? 1 : -1;
            for (const std::string& other : followUp.choices)
                EXPECT_EQ(sign * (getLength(followUp.answer) - getLength(other)) > 0, other != followUp.answer);
        }
}

TEST_F(RulerMeasureSceneTest, ThingsFitTheRulerAndKeepClearOfTheBoxes)
{
    const std::vector<ProblemStruct> problems = readAll();
    for (const Driver::Options& device : {Driver::Options{}, {.size = {1920, 1080}, .dpi = 420}}) {
        launch(device);
        driver->startGame("RulerMeasure", 1);
        const Size window = Director::getInstance()->getWinSize();
        ProblemSubNode::Style style;
        style.fontName = ParamManager::getInstance()->fontPath;
        for (const ProblemStruct& problem : problems) {
            auto* area = PlayArea::create(problem, {window, 1270, style, HalvoNumberPadMini::create(window)});
            Size ruler = area->getRuler()->getContentSize();
            for (size_t i = 0; i < problem.things.size(); ++i) {
                const Thing& thing = problem.things[i];
                SCOPED_TRACE(thing.id + " " + std::to_string(thing.length) + problem.unit);
                EXPECT_EQ(drawLook(thing.id).thickness > 0, thing.id == "line") << "not in the catalogue";
                EXPECT_LT(float(thing.length) * problem.getPointsPerUnit(), std::max(ruler.width, ruler.height));
                Rect box = area->getThing(i)->getBoundingBox();
                EXPECT_LE(box.maxY(), 1270);
                for (Node* answer : area->getAnswers()) EXPECT_FALSE(box.intersects(answer->getBoundingBox()));
            }
        }
    }
}

TEST_F(RulerMeasureSceneTest, ThingsAreAsLongAsTheySay)
{
    start("RulerMeasure", 1, 0);
    const std::tuple<const char*, bool, float> cases[] = {
        {"red clip", true, 600}, {"spoon", false, 600},  {"vesk math coin", false, 600}, {"bottle 01", false, 646},
        {"giftbox", false, 679}, {"candy01", true, 600}, {"woodblock02", false, 600},    {"line", false, 600}};
    for (auto [id, horizontal, span] : cases) {
        Node* thing = createThing(drawLook(id), 600, horizontal);
        Rect drawn = thing->getChildren().front()->getBoundingBox();
        for (const auto& part : thing->getChildren()) drawn = drawn.unite(part->getBoundingBox());
        EXPECT_NEAR(horizontal ? drawn.minX() : drawn.minY(), 0, 0.1) << id;
        EXPECT_NEAR(horizontal ? drawn.maxX() : drawn.maxY(), span, 0.1) << id;
    }
}

TEST_F(RulerMeasureSceneTest, AHandShowsThatTheRulerMovesAndItCantBeLost)
{
    start("RulerMeasure", 4, 6);
    EXPECT_EQ(all<ClickHand>().size(), 1u);
    Node* ruler = named("ruler");
    interruptDrag(ruler->convertToWorldSpace({50, 190}), {2000, 20});
    EXPECT_LT(ruler->getPosition().distance({2048 - ruler->getContentSize().width, ruler->getContentSize().height}), 1);
    driver->wait(6);
    EXPECT_TRUE(all<ClickHand>().empty());
}

TEST_F(RulerMeasureSceneTest, EveryLevelIsWonInInchesToo)
{
    for (int level = 1; level <= 7; ++level) {
        SCOPED_TRACE(level);
        level % 2 ? launch({.language = "en"}) : launch({.size = {2400, 1080}, .dpi = 420, .language = "en"});
        UserManagerCC::getInstance()->setUsingMetricOnly(false);
        driver->startGame("RulerMeasure", level);
        std::set<std::string> units;
        driver->getSolver().onTouching = [&](bool) {
            units.insert(all<RulerMeasureScene>().at(0)->getProblem().unit);
            return false;
        };
        driver->getSolver().solveAll();
        EXPECT_THAT(units, testing::Contains("in"));
    }
}

TEST_F(RulerMeasureSceneTest, TheKeypadHidesNeitherItsBoxNorTheThing)
{
    for (const Driver::Options& device : {Driver::Options{},
                                          {.size = {1920, 1080}, .dpi = 420, .leftHanded = true},
                                          {.size = {2400, 1080}, .dpi = 420}})
        for (int level : {1, 4, 6, 7}) {
            SCOPED_TRACE(testing::Message() << device.size.width << ", level " << level);
            launch(device);
            driver->startGame("RulerMeasure", level);
            PlayArea* area = all<PlayArea>().at(0);
            size_t last = area->getAnswers().size() - 1;
            Node* box = area->getAnswers()[last]->getAnswerBox();
            driver->tap(at(box));
            driver->wait(0.3f);
            Rect pad = StageView::getWorldBox(named("key5")->getParent());
            EXPECT_FALSE(pad.intersects(StageView::getWorldBox(box)));
            EXPECT_FALSE(pad.intersects(StageView::getWorldBox(area->getThing(last))));
        }
}

TEST_F(RulerMeasureSceneTest, TheKeypadLeavesTheLengthsInSightThatAreCompared)
{
    for (const Driver::Options& device : {Driver::Options{}, {.size = {1920, 1080}, .dpi = 420, .leftHanded = true}})
        for (int level : {5, 7}) {
            SCOPED_TRACE(testing::Message() << device.size.width << ", level " << level);
            launch(device);
            driver->startGame("RulerMeasure", level);
            PlayArea* area = all<PlayArea>().at(0);
            AnswerBox* box = nullptr;
            for (int moves = 0; moves < 6 && !box; ++moves) {
                driver->getSolver().step();
                driver->wait(1.5);
                if (!area->getRuler()->isVisible()) box = all<ProblemSubNode>().back()->getAnswerBox();
            }
            ASSERT_TRUE(box);
            driver->tap(at(box));
            driver->wait(0.3f);
            Rect pad = StageView::getWorldBox(named("key5")->getParent());
            for (ProblemSubNode* question : all<ProblemSubNode>())
                EXPECT_FALSE(pad.intersects(StageView::getWorldBox(question->getAnswerBox())));
        }
}

TEST_F(RulerMeasureSceneTest, AThingCantBeDraggedOutOfSight)
{
    start("RulerMeasure", 2, 1);
    Node* thing = all<PlayArea>().at(0)->getThing(0);
    const Rect seen{0, 0, 2048, 1440};
    for (Vec2 corner : {Vec2(2040, 1530), Vec2(5, 1530), Vec2(5, 5), Vec2(2040, 5)}) {
        driver->drag(at(thing), corner);
        Rect box = StageView::getWorldBox(thing);
        EXPECT_EQ(box.unite(seen), seen);
    }
}
