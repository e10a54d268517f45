#include <set>

#include "foundation/app_kvs_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_util.h"
#include "games/grocery/word_grocery/dezo_rurozir_scene.h"
#include "net/network_manager_cc.h"
#include "tests/engine/services/local_server.h"
#include "tests/gamekit/played_game.h"

namespace DezoRurozir2
{

using Fits = std::function<bool(const Property& goods, const Stock& stock)>;

static Fits is(
    std::string item, std::function<bool(const Property&)> also = [](auto&) { return true; })
{
    return [=](const Property& goods, const Stock&) {
        return (goods.item == item || goods.category == item) && also(goods);
    };
}

static Fits either(Fits first, Fits second)
{
    return [=](const Property& goods, const Stock& stock) { return first(goods, stock) || second(goods, stock); };
}

static Fits beside(std::string item, std::string reference, bool (*stands)(int down, int across))
{
    return [=](const Property& goods, const Stock& stock) {
        return goods.item == item && std::ranges::any_of(stock.goods, [&](const Property& other) {
                   return other.item == reference && stands(goods.row - other.row, goods.column - other.column);
               });
    };
}

static auto sized(int size)
{
    return [size](const Property& goods) { return goods.size == size; };
}

static auto colored(std::string color)
{
    return [color](const Property& goods) { return goods.color == color; };
}

static auto inColumn(int column)
{
    return [column](const Property& goods) { return goods.column == column; };
}

TEST(GroceryShelves, JustWhatFitsTheRequestIsWanted)
{
    const std::tuple<int, const char*, Fits> cases[] = {
        {1, "Give_me_the_soda_can", is("sodacan")},
        {1, "Give_me_the_juice", either(is("juice"), is("lemonade"))},
        {2, "Give_me_the_rectangle", either(is("rectangle"), is("square"))},
        {2, "Give_me_all_of_the_circles", either(is("circle"), is("oval"))},
        {3, "Give_me_the_green_pear", is("pear", colored("green"))},
        {4, "I_need_2_potatoes", is("potato")},
        {4, "I_need_3_circles", either(is("circle"), is("oval"))},
        {5, "I_need_2_toy_cars_and_1_lemon", either(is("car"), is("lemon"))},
        {6, "Give_me_all_of_the_pink_figures", is("figure", colored("pink"))},
        {7, "Give_me_the_smallest_square", is("square", sized(kSmall))},
        {7, "Give_me_all_of_the_big_circles", is("circle", sized(kBig))},
        {8, "Give_me_all_of_the_drinks", is("drink")},
        {8, "Give_me_all_of_the_red_fruits", is("fruit", colored("red"))},
        {9, "Give_me_the_smaller_pink_cupcake", is("cupcake", sized(kMedium))},
        {10, "Give_me_the_biggest_apple_and_the_medium_onion",
         either(is("apple", sized(kBig)), is("onion", sized(kMedium)))},
        {11, "I_need_2_cookies_and_the_smallest_pear", either(is("cookie"), is("pear", sized(kSmall)))},
        {12, "Give_me_the_grey_teddy_bear_with_the_green_hat",
         is("teddybear", [](auto& bear) { return bear.getPath() == "WG_grey_teddybear_greenhat.png"; })},
        {13, "Give_me_the_apple_in_the_top_row", is("apple", [](auto& apple) { return apple.row == 1; })},
        {13, "Give_me_the_apple_on_the_right", is("apple", inColumn(3))},
        {14, "Give_me_the_1st_fruit_and_the_3rd_fruit", either(is("fruit", inColumn(1)), is("fruit", inColumn(3)))},
        {15, "Give_me_the_2nd_drink_and_the_4th_fruit", either(is("drink", inColumn(2)), is("fruit", inColumn(4)))},
        {16, "Give_me_the_pear_below_the_milk",
         beside("pear", "milk", [](int down, int across) { return down > 0 && across == 0; })},
        {16, "Give_me_the_pear_on_the_left_of_the_milk",
         beside("pear", "milk", [](int down, int across) { return down == 0 && across < 0; })},
        {16, "Give_me_the_pear_next_to_the_milk",
         beside("pear", "milk", [](int down, int across) { return std::abs(down) + std::abs(across) == 1; })},
        {16, "Give_me_the_pear_at_the_end_of_the_top_row",
         is("pear", [](auto& pear) { return pear.row == 1 && pear.column != 2; })},
        {17, "Give_me_all_of_the_fruits_except_the_apple",
         is("fruit", [](auto& fruit) { return fruit.item != "apple"; })},
        {17, "Give_me_all_of_the_drinks_except_the_ones_in_the_middle_row",
         is("drink", [](auto& drink) { return drink.row != 2; })},
    };
    for (const auto& [level, spec, fits] : cases)
        for (int draw = 0; draw < 50; ++draw) {
            auto stock = stockShelves(level, spec);
            ASSERT_TRUE(stock) << spec;
            for (const Property& goods : stock->goods) {
                ASSERT_EQ(goods.isAnswer, fits(goods, *stock)) << spec << ": " << goods.getPath();
                ASSERT_NE(goods.item, "tomato") << spec << ": some call it a fruit";
            }
        }
}

TEST(GroceryShelves, RequestsThatCannotBeServedAreRefused)
{
    for (auto [level, spec] : {std::pair{1, "Give_me"},
                               {3, "Give_me_the_yellow_lemon"},
                               {4, "I_need_4_apples"},
                               {11, "I_need_1_toy_car_and_the_biggest_pear"},
                               {14, "Give_me_the_1st_pear_and_the_1st_pear"},
                               {16, "Give_me_the_pear"},
                               {17, ""},
                               {18, "Give_me_the_apple"}})
        EXPECT_FALSE(stockShelves(level, spec)) << spec;
}

struct WordGrocery : PlayedGame {
    void play(int level, const std::string& rows)
    {
        launch({.language = "en", .consented = true});
        replace("exp_DezoRurozir/stage/en.tsv", rows);
        driver->startGame("DezoRurozir", level);
        driver->wait(3);
        scene = all<DezoRurozirScene>()[0];
    }
    void buy(size_t index)
    {
        driver->drag(at(scene->getGoods()[index]), at(named("cart")));
        driver->wait(1);
    }

    DezoRurozirScene* scene = nullptr;
};

TEST_F(WordGrocery, EveryLanguageAsksForTheSameGoodsAndAllArePictured)
{
    launch();
    auto getRows = [](const std::string& language) {
        return VeskUtil::readTSV(Files::getInstance()->getString("exp_DezoRurozir/stage/" + language + ".tsv"));
    };
    auto english = getRows("en");
    for (const char* language : {"zh-Hans", "ko", "ja", "fr", "de", "es", "pt"}) {
        auto rows = getRows(language);
        ASSERT_EQ(rows.size(), english.size());
        for (size_t i = 0; i < rows.size(); ++i)
            EXPECT_TRUE(rows[i][1] == english[i][1] && rows[i][2] != english[i][2]) << rows[i][1];
    }
    std::set<std::string> pictures;
    for (const auto& row : english)
        for (int draw = 0; draw < 30; ++draw) {
            auto stock = stockShelves(std::stoi(row[0]), row[1]);
            ASSERT_TRUE(stock) << row[1];
            for (const Property& goods : stock->goods) pictures.insert({goods.getPath(), goods.getShadowPath()});
        }
    for (const std::string& picture : pictures)
        EXPECT_TRUE(Files::getInstance()->exists("exp_DezoRurozir/Arts/" + picture)) << picture;
}

TEST_F(WordGrocery, OneTooManyIsAMissAndQuittingLeavesOneEvent)
{
    play(5, "5\tI_need_1_apple_and_1_pear\tAn apple and a pear\n");
    buy(0);
    buy(1);
    EXPECT_EQ(misses(), 1);
    EXPECT_FALSE(scene->getGoods()[1]->isInCart);

    VeskAnalytics::dropAll(); // what other games have left
    std::mutex mutex;
    std::string uploads;
    LocalServer server([&](const std::string& request) {
        std::lock_guard lock(mutex);
        uploads += request;
        return LocalServer::answer(request.starts_with("POST /service/timestamp") ? "1772442000" : "true");
    });
    NetworkManagerCC::getInstance()->setServerAddress(server.url(""));
    scene->handleQuit();
    scene->handleQuit();
    driver->wait(2);
    std::lock_guard lock(mutex);
    EXPECT_THAT(uploads,
                testing::ContainsRegex("record%2C1%26I_need_1_apple_and_1_pear%26S[0-9]+%5EF[0-9]+%2Cresult%2C-1"));
    EXPECT_EQ(uploads.find("ExtraDezoRurozir"), uploads.rfind("ExtraDezoRurozir"));
}

TEST_F(WordGrocery, WhatIsBoughtCanBeCountedInTheCart)
{
    const std::string order = "5\tI_need_3_apples_and_3_pears\tApples and pears\n";
    play(5, order + order);
    for (size_t i : {0, 1, 3, 4, 5}) buy(i);
    std::vector<Vec2> places;
    for (size_t i : {0, 1, 3, 4, 5}) {
        Vec2 place = at(scene->getGoods()[i]);
        for (Vec2 other : places) EXPECT_GT(place.distance(other), 100);
        places.push_back(place);
    }
    auto* bought = scene->getGoods()[0];
    buy(2);
    driver->wait(2);
    EXPECT_EQ(misses(), 0);
    EXPECT_EQ(state().perfectCount, 1);
    EXPECT_TRUE(named("cart")->getBoundingBox().contains(bought->getPosition())) << "it stays for the next order";
}

TEST_F(WordGrocery, EightGoodsStandApartInTheCart)
{
    play(1, "1\tGive_me_the_apple\tThe apple\n");
    Grocery::Cart cart;
    cart.addTo(scene, 900);
    for (int i = 0; i < 8; ++i) {
        auto* goods = Grocery::Goods::create("WG_apple_red.png", "WG_apple_shadow.png");
        scene->addChild(goods);
        cart.take(goods, 0.1f);
    }
    driver->wait(0.5f);
    for (Node* goods : cart.getLoad())
        for (Node* other : cart.getLoad()) EXPECT_TRUE(goods == other || at(goods).distance(at(other)) > 100);
}

TEST_F(WordGrocery, ASlipOverTheCartBuysNothing)
{
    play(16, "16\tGive_me_the_pear_at_the_end_of_the_top_row\tThe pear\n");
    auto* goods = *std::ranges::min_element(scene->getGoods(), {}, [](Node* node) { return at(node).x + at(node).y; });
    Vec2 home = at(goods);
    for (auto [way, isTaken] : {std::pair{-100, false}, {-140, true}}) {
        driver->drag(home, home + Vec2(0, float(way)));
        EXPECT_EQ(goods->isInCart, isTaken) << way;
        driver->wait(1);
        EXPECT_LT(at(goods).distance(home), 1) << way;
    }
    EXPECT_EQ(misses(), 1);
}

TEST_F(WordGrocery, WhatIsGivenToTheCustomerGoesIntoTheCart)
{
    play(1, "1\tGive_me_the_apple\tThe apple\n");
    auto* apple = scene->getGoods()[0];
    driver->drag(at(apple), at(all<Grocery::Customer>().at(0)));
    EXPECT_TRUE(apple->isInCart);
    EXPECT_EQ(misses(), 0);
}

TEST_F(WordGrocery, TheHintFadesWhatIsNotAskedFor)
{
    play(1, "1\tGive_me_the_apple\tThe apple\n");
    auto countClear = [&] { return std::ranges::count(scene->getGoods(), 255, &Node::getOpacity); };
    scene->showHint();
    EXPECT_EQ(countClear(), 1);
    EXPECT_EQ(scene->getGoods()[0]->getOpacity(), 255);
    scene->hideHint();
    EXPECT_EQ(countClear(), 3);
}

TEST_F(WordGrocery, UnderAutomatedTestingAllRowsPlayByThemselves)
{
    launch({.debug = true});
    AppKVSManager::setAutomatedTestingEnabled(true);
    driver->startGame("DezoRurozir", 1);
    driver->see("8 / 8", 120);
}

} // namespace DezoRurozir2
