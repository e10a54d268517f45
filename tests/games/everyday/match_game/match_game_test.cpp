#include "foundation/vesk_util.h"
#include "games/everyday/match_game/match_game_card.h"
#include "games/everyday/match_game/match_game_problem_bank.h"
#include "tests/gamekit/played_game.h"

using namespace MatchGame;

TEST(MatchGameCards, EveryStageIsFourTruePairs)
{
    for (int round = 0; round < 17 * 20; ++round) {
        std::map<int, int> counts;
        for (const std::string& card : MatchGameProblemBank::prepareProblemForLevel(round % 17)) {
            auto parts = VeskUtil::split(card, '_');
            int value = std::stoi(parts[1]), a = 0, b = 0;
            char sign = 0;
            ++counts[value];
            if (parts.size() < 3) continue;
            std::istringstream(parts[2]) >> a >> sign >> b;
            EXPECT_EQ(sign == '+' ? a + b : a - b, value) << card;
            EXPECT_LE(a, round % 17 == 9 ? 5 : 10) << card;
        }
        EXPECT_THAT(counts, testing::AllOf(testing::SizeIs(4), testing::Each(testing::Pair(testing::_, 2))));
    }
    EXPECT_TRUE(MatchGameProblemBank::prepareProblemForLevel(17).empty());
}

TEST(MatchGameCards, NumbersInWords)
{
    const std::map<int, std::string> words{
        {13, "Thirteen"}, {40, "Forty"}, {300, "Three Hundred"}, {345, "Three Hundred and\n Forty-Five"}};
    for (const auto& [number, word] : words) EXPECT_EQ(numberToWord(number), word);
}

using MatchGamePlay = PlayedGame;

TEST_F(MatchGamePlay, AWrongPairTurnsBackWithoutAMissAndLetsNoThirdCardTurn)
{
    start("MatchGame", 3, 9);
    auto cards = all<MatchGameCard>();
    std::ranges::sort(cards, {}, &MatchGameCard::getValue);
    for (size_t i : {0u, 2u, 4u}) driver->tap(at(cards[i]));
    EXPECT_TRUE(cards[0]->isFaceUp() && cards[2]->isFaceUp());
    EXPECT_FALSE(cards[4]->isFaceUp());
    driver->wait(1.5);
    EXPECT_EQ(std::ranges::count_if(cards, &MatchGameCard::isFaceUp), 0);
    EXPECT_EQ(misses(), 0);
}
