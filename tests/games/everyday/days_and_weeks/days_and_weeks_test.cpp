#include "games/everyday/days_and_weeks/days_and_weeks_scene.h"
#include "tests/gamekit/played_game.h"
#include "tools/play/stage_view.h"

using namespace DaysAndWeeks;

TEST(DaysAndWeeksBoard, DatesStandUnderTheirWeekdays)
{
    struct Month {
        int year, month, firstCell, days, firstWeekday = 0;
    };
    for (auto [year, month, first, days, firstWeekday] :
         {Month{2024, 2, 4, 29}, {2100, 2, 1, 28}, {2026, 8, 6, 31}, {2026, 8, 5, 31, 1}, {2026, 3, 6, 31, 1}}) {
        auto cards = planBoard(month + 2, year, 1, firstWeekday).cards;
        ASSERT_EQ(cards.size(), 42u);
        for (int cell = 0; cell < 42; ++cell) {
            const CardPlan& card = cards[size_t(cell)];
            bool isDate = cell >= first && cell < first + days;
            EXPECT_EQ(card.index, isDate ? cell - first + 1 : 0);
            EXPECT_TRUE(!isDate || card.column == getWeekDay(year, month, card.index));
            EXPECT_TRUE(isDate || card.startsInPlace());
        }
    }
    EXPECT_THAT(planBoard(1, 2026, 3).picture, testing::HasSubstr("spring"));
    EXPECT_THAT(planBoard(1, 2026, 12).picture, testing::HasSubstr("winter"));
    EXPECT_TRUE(planBoard(15, 2026, 1).cards.empty());
}

TEST(DaysAndWeeksBoard, NoCardLandsSoThatItHidesAnother)
{
    for (int round = 0; round < 20; ++round)
        for (int level : {1, 2, 3}) {
            auto cards = planBoard(level, 2026, 1).cards;
            for (size_t a = 0; a < cards.size(); ++a)
                for (size_t b = 0; b < a; ++b) {
                    Vec2 apart = cards[a].start - cards[b].start;
                    Size size = cards[a].slice.size;
                    ASSERT_GT(std::max(std::abs(apart.x) / size.width, std::abs(apart.y) / size.height), 0.85f)
                        << level;
                }
        }
}

using DaysAndWeeksPlay = PlayedGame;

TEST_F(DaysAndWeeksPlay, TheWeekBeginsAsInTheChildsCountry)
{
    for (const auto& [language, first] :
         std::map<std::string, std::string>{{"en", "Sunday"}, {"de", "Montag"}, {"zh-Hans", "星期一"}}) {
        launch({.language = language});
        driver->startGame("DaysAndWeeks", 1);
        driver->wait(4);
        auto* card = std::ranges::min(all<DaysAndWeeksCard>(), {}, [](auto* one) { return one->getDestPoint().x; });
        EXPECT_EQ(Finger::findAll<Label>(card).at(0)->getString(), first);
    }
}

TEST_F(DaysAndWeeksPlay, ACardFliesBackFromAWrongPlaceAndWaitsBesideTheBoardForTheNextTouch)
{
    start("DaysAndWeeks", 1, 7);
    DaysAndWeeksCard* card = all<DaysAndWeeksCard>().back();
    const Vec2 home = card->getPosition();
    auto carry = [&](Vec2 to) {
        driver->drag({home.x, 100}, to, 0.05f);
        driver->wait(0.5);
    };
    carry({1024, 1300});
    EXPECT_LT(card->getPosition().distance(home), 1);
    carry({900, 450});
    EXPECT_LT(card->getPosition().distance({900, 450}), 1);
    driver->tap(Vec2(1024, 1300));
    driver->wait(0.5);
    EXPECT_LT(card->getPosition().distance(home), 1);
    EXPECT_EQ(misses(), 0);
}

TEST_F(DaysAndWeeksPlay, OnAPhoneCardsAlsoLieBesideTheScene)
{
    launch({.size = {2400, 1080}, .dpi = 420});
    driver->startGame("DaysAndWeeks", 2);
    driver->wait(4);
    for (auto* card : all<DaysAndWeeksCard>()) {
        Node* cover = StageView().getCover(card, card->convertToWorldSpace({440, 0}), 64);
        EXPECT_FALSE(cover) << StageView::describe(cover);
    }
}

TEST_F(DaysAndWeeksPlay, InEnglishTheSongComesBeforeTheEnd)
{
    Driver::Options options;
    options.language = "en";
    launch(options);
    driver->startGame("DaysAndWeeks", 1);
    driver->getSolver().solve();
    driver->wait(7);
    ASSERT_TRUE(named("song"));
    auto words = Finger::findAll<Label>(named("song"));
    ASSERT_EQ(words.size(), 3u);
    EXPECT_EQ(words[0]->getString(), "Thursday");
}
