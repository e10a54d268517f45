#include "foundation/json_text.h"
#include "gamekit/guides/click_hand.h"
#include "games/everyday/line_matching/line_matching_scene.h"
#include "tests/gamekit/played_game.h"

using namespace LineMatching;

struct LineMatchingPlay : PlayedGame {
    const GameObject& object(size_t i) { return dynamic_cast<LineMatchingScene*>(root())->getObjects()[i]; }
    void join(size_t from, size_t to)
    {
        driver->drag(at(object(from).box), at(object(to).box), 0.3f);
        driver->wait(1);
    }
};

TEST_F(LineMatchingPlay, EachBoxOfEveryLevelFitsItsPartnersAlone)
{
    launch();
    auto meaning = [](const std::string& picture) { return picture.substr(picture.rfind('_')); };
    for (int level = 1; level <= 8; ++level) {
        Json::Value file = LineMatchingProblemBank().generateParameters(level);
        for (const char* set : {"Set_0", "Set_1"}) {
            auto pictures = drawPictures(file[set], file["ObjectCount"].asInt());
            ASSERT_FALSE(pictures.empty()) << level;
            for (size_t a = 0; a < pictures.size(); ++a)
                for (size_t b = 0; b < a; ++b)
                    EXPECT_EQ(meaning(pictures[a]) == meaning(pictures[b]), belongTogether(int(a), int(b))) << level;
        }
    }
}

TEST(LineMatchingSets, CategoriesFillARowUpAndASetWithTooLittleHasNoPictures)
{
    Json::Value set;
    ASSERT_TRUE(parseJson(R"({"UseObjectCount": 2, "BasicCategory": [{"nor": "a"}, {"nor": "b"}],
        "MultipleCategory": [{"maxNum": 1, "0": "m0", "1": "m1"}], "EssentialCategory": [{"0": "e0", "1": "e1"}]})",
                          set));
    auto pictures = drawPictures(set, 8);
    auto member = testing::StartsWith("m");
    ASSERT_THAT(pictures, testing::ElementsAre("a", "b", member, "e0", "a", "b", member, "e1"));
    EXPECT_NE(pictures[2], pictures[6]);
    set.removeMember("EssentialCategory");
    EXPECT_TRUE(drawPictures(set, 8).empty());
}

TEST_F(LineMatchingPlay, ALineMayNotSkipTheMiddleASetMissesOnceAndTheHintShowsPartnersToJoin)
{
    start("LineMatching", 7, 5);
    join(1, 9);
    EXPECT_EQ(misses(), 1);
    join(1, 4);
    EXPECT_EQ(misses(), 1);
    EXPECT_TRUE(object(1).dots[0].isFree);
    dynamic_cast<VeskGameScene*>(root())->showHint();
    for (size_t i = 0; i < 12; ++i) EXPECT_EQ(object(i).box->getNumberOfRunningActions(), i % 4 == 1) << i;
    join(5, 1);
    EXPECT_FALSE(object(5).dots[0].isFree);
    EXPECT_TRUE(object(5).dots[1].isFree);
    join(5, 9);
    dynamic_cast<VeskGameScene*>(root())->showHint();
    for (size_t i = 0; i < 12; ++i) EXPECT_EQ(object(i).box->getNumberOfRunningActions(), i % 4 == 0) << i;
}

TEST_F(LineMatchingPlay, TheNextLineNeedNotWaitForTheLastOneToGrow)
{
    start("LineMatching", 5, 5);
    for (size_t i : {0u, 1u, 2u, 3u}) {
        driver->drag(at(object(i).box), at(object(i + 4).box), 0.2f);
        driver->wait(0.1f);
        EXPECT_FALSE(object(i).dots[0].isFree);
    }
}

TEST_F(LineMatchingPlay, AHandThatRestsOnABoxIsInNobodysWay)
{
    start("LineMatching", 5, 5);
    const Vec2 thumb = at(object(0).box);
    for (bool isFirst : {true, false}) {
        size_t i = isFirst ? 1 : 2;
        if (isFirst) driver->press(thumb, 1);
        driver->press(at(object(i).box));
        if (!isFirst) driver->press(thumb, 1);
        for (float way : {0.3f, 0.6f, 1.f}) {
            driver->moveTo(at(object(i).box).lerp(at(object(i + 4).box), way));
            driver->moveTo(thumb + Vec2(way, 0), 1);
        }
        if (isFirst) driver->release(1);
        driver->release();
        if (!isFirst) driver->release(1);
        EXPECT_FALSE(object(i).dots[0].isFree);
    }
    EXPECT_EQ(misses(), 0);
}

TEST_F(LineMatchingPlay, WhoDrawsWhatTheHandShowsJoinsThreeBoxes)
{
    start("LineMatching", 7, 1);
    Node* hand = all<HalvoGameCommon::ClickHand>().at(0);
    std::vector<std::pair<Vec2, Vec2>> strokes;
    bool isDown = false;
    for (int i = 0; i < 84; ++i, driver->wait(0.05f)) {
        Vec2 tip = hand->getParent()->convertToWorldSpace(hand->getPosition());
        if (!std::exchange(isDown, hand->isVisible()) && isDown) strokes.emplace_back(tip, tip);
        if (isDown) strokes.back().second = tip;
    }
    for (auto [from, to] : strokes) {
        driver->drag(from, to, 0.3f);
        driver->wait(1);
    }
    int joined = 0;
    for (size_t i = 0; i < 12; ++i) joined += int(std::ranges::count(object(i).dots, false, &Dot::isFree));
    EXPECT_EQ(joined, 4);
    EXPECT_EQ(misses(), 0);
}

TEST_F(LineMatchingPlay, ALevelWithAValueOfTheWrongTypeEndsAtOnce)
{
    launch();
    replace("exp_LineMatching/Problems/LM_2.json", R"({"ObjectCount": "eight", "ProblemCount": 8})");
    driver->startGame("LineMatching", 2);
    driver->wait(4);
    EXPECT_TRUE(driver->getSolver().isOver());
}
