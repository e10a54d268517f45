#include "games/shapes/shape_matching/card_slot_builder.h"
#include "games/shapes/shape_matching/shape_matching_card.h"
#include "games/shapes/shape_matching/shape_matching_scene.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::ShapeMatching
{

using ShapeMatchingTest = PlayedGame;

TEST_F(ShapeMatchingTest, EveryCardHasOnePartnerOnlyAndItsPicture)
{
    start("ShapeMatching", 1, 1);
    const std::vector<std::pair<std::string, std::string>> kin = {
        {"square", "rectangle"}, {"square", "rhombus"}, {"circle", "oval"}, {"cube", "rectangular_prism"}};
    for (int level = 1; level <= 8; ++level) {
        auto sheet = readProblems(level, 1, EmptyNumber::next);
        for (int round = 0; round < 50; ++round)
            for (const ProblemStruct& problem : loadProblems(sheet)) {
                ASSERT_LE(problem.cardSets.size(), 4u);
                std::set<std::string> shapes, contents;
                for (const auto& [first, second] : problem.cardSets) {
                    ASSERT_TRUE(shapes.insert(first.shape).second) << level;
                    for (const std::string& content : {first.content, second.content}) {
                        ASSERT_TRUE(!content.empty() && contents.insert(content).second) << level << content;
                        ASSERT_TRUE(!content.ends_with(".png") || Files::getInstance()->exists(getImagePath(content)))
                            << content;
                    }
                }
                for (const auto& [special, general] : kin)
                    ASSERT_FALSE(shapes.contains(special) && shapes.contains(general)) << level << special;
            }
    }
}

TEST_F(ShapeMatchingTest, NoCardIsDealtOntoAnother)
{
    start("ShapeMatching", 1, 3);
    const Size card = all<ShapeMatchingCard>().at(0)->getContentSize();
    const Rect cloth{0, 0, 2048, 1440};
    for (int round = 0; round < 100; ++round) {
        std::vector<Rect> taken;
        for (Vec2 slot : CardSlotBuilder::deal(4, cloth.size, ShapeMatchingCard::defaultSize)) {
            Rect box(slot - Vec2(card) / 2, card);
            EXPECT_EQ(box.unite(cloth), cloth);
            for (const Rect& other : taken) EXPECT_FALSE(other.intersects(box));
            taken.push_back(box);
        }
    }
}

TEST(CardSets, OptionsMakeTheCards)
{
    auto problems = loadProblems({{1, {{"1", "", "1", "cube", "image", "", "small", "30", "faces", "2", "large"}}},
                                  {2, {{"1", "", "", "cube"}}},
                                  {3, {{"1", "", "9", "oval", "image", "", "", "random", "image", "", "", "random"}}}});
    ASSERT_EQ(problems.size(), 2u);
    const auto& [cube, faces] = problems[0].cardSets.at(0);
    EXPECT_EQ(cube, (CardInfo{"cube", "image", "1", "", 30, 0.5f, "matchinggame_cube_1.png"}));
    EXPECT_EQ(faces.content, "6 Faces");
    const auto& [first, second] = problems[1].cardSets.at(0);
    EXPECT_EQ(first.content, "matchinggame_oval_1_large.png");
    EXPECT_NE(first.rotation, second.rotation);
}

TEST_F(ShapeMatchingTest, OnlyACardLetGoOnItsPartnerMatches)
{
    start("ShapeMatching", 1, 3);
    auto* scene = all<ShapeMatchingScene>().at(0);
    auto cards = scene->getCards();
    for (size_t i = 0; i < cards.size(); ++i) cards[i]->setPosition(300 + 480 * float(i), 700);
    auto carry = [&](Vec2 to) {
        driver->press(at(cards[3]));
        driver->moveTo(to);
        driver->release();
        driver->wait(2);
    };

    interruptDrag(at(cards[3]), at(cards[2]));
    EXPECT_FALSE(cards[3]->isMatched || cards[3]->isLinked() || cards[2]->isLinked());
    carry(at(cards[0]));
    EXPECT_FALSE(cards[3]->isMatched || cards[0]->isMatched);
    carry(at(cards[2]));
    EXPECT_EQ(all<ShapeMatchingCard>().size(), 2u);
    EXPECT_FALSE(scene->isPlayingMatch());
    EXPECT_EQ(misses(), 0);
}

} // namespace HalvoGameCommon::ShapeMatching
