#include "games/counting/basic_counting/basic_counting_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

namespace HalvoGameCommon::BasicCounting
{

using BasicCountingProblems = GameFiles;

TEST_F(BasicCountingProblems, TheLastRowSetsTheLevelAndNoDrawnNumberComesTwice)
{
    packSheet("1\tTRUE\trandom\t3\t\t2\n1\t\t\t\t\t2\n2\t\ttenframe\t\t\t9\n1\t\tfixed\t\t\t2~3\n");
    Level level = drawLevel(1);
    EXPECT_THAT(level.counts, testing::ElementsAre(2, 2, 3));
    EXPECT_EQ(level.layout, Layout::fixed);
    EXPECT_EQ(level.cardCount, 3);
    EXPECT_TRUE(level.showsDots);
}

TEST_F(BasicCountingProblems, CardsHoldTheAnswerAndStartAtOne)
{
    for (int draw = 0; draw < 400; ++draw) {
        int answer = 1 + draw % 5, count = 1 + draw % 6;
        std::vector<int> cards = drawCards(answer, count);
        EXPECT_THAT(cards, testing::Contains(answer));
        EXPECT_GE(cards.front(), 1);
        EXPECT_EQ(cards.back() - cards.front(), count - 1);
    }
}

TEST_F(BasicCountingProblems, TreatsLieInRowsAndFrames)
{
    auto seven = layOutTreats(7, Layout::tenFrame), thirteen = layOutTreats(13, Layout::tenFrame);
    EXPECT_LT(seven[0].distance({592, 1118.4f}), 0.1);
    EXPECT_LT(seven[5].distance({592, 897.6f}), 0.1);
    auto three = layOutTreats(3, Layout::fixed);
    EXPECT_LT(three[0].distance({808, three[1].y}), 0.1);
    EXPECT_LT(three[1].distance({1024, three[1].y}), 0.1);
    EXPECT_LT(thirteen[0].distance({107.83f, 1102.76f}), 0.1);
    EXPECT_LT(thirteen[10].distance({1197.98f, 1102.76f}), 0.1);
}

TEST_F(BasicCountingProblems, UpToTwelveScatteredTreatsAreAllInSight)
{
    for (int draw = 0; draw < 600; ++draw) {
        auto places = layOutTreats(1 + draw % 12, Layout::random);
        for (size_t i = 0; i < places.size(); ++i) {
            EXPECT_TRUE(engine::Rect(124, 640, 1800, 690).contains(places[i]));
            for (size_t k = 0; k < i; ++k) EXPECT_GT(places[i].distance(places[k]), 160);
        }
    }
}

TEST(BasicCountingLevels, NeverAskForTheSameNumberTwiceRunning)
{
    HalvoGameCommon::ParamManager::getInstance()->sheetPath = "games/basiccounting/levels.tsv";
    for (int draw = 0; draw < 200; ++draw) {
        Level level = drawLevel(1 + draw % 10);
        EXPECT_EQ(level.counts.size(), 5u);
        EXPECT_EQ(std::ranges::adjacent_find(level.counts), level.counts.end()) << "level " << 1 + draw % 10;
    }
}

} // namespace HalvoGameCommon::BasicCounting
