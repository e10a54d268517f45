#include "engine/animation/skeleton.h"
#include "games/memory/flowers/flower_bed.h"
#include "games/memory/flowers/flower_layouts.h"
#include "games/memory/flowers/flowers_problems.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::Flowers;

class FlowersTest : public PlayedGame
{
protected:
    static FlowerBed* bed() { return all<FlowerBed>().at(0); }
    static Skeleton* figure(Node* object) { return Finger::findAll<Skeleton>(object).at(0); }
    bool happens(float seconds, const std::function<bool()>& isSo)
    {
        for (float waited = 0; waited < seconds; waited += 0.05f) {
            if (isSo()) return true;
            driver->wait(0.05f);
        }
        return false;
    }
};

TEST_F(FlowersTest, ItsLevelsLightAsManyAsTheCatalogueSays)
{
    start("Flowers", 1, 0);
    const int lengths[] = {2, 3, 3, 4, 4, 4, 5, 5, 5, 6, 6, 7};
    for (int draw = 0; draw < 240; ++draw) {
        int level = draw % 12 + 1, length = lengths[level - 1];
        auto problems = generateProblems(level);
        ASSERT_EQ(problems.size(), 1u) << level;
        const auto& objects = problems[0].objects;
        ASSERT_GT(int(objects.size()), length) << level;
        for (int i = 0; i < int(objects.size()); ++i) EXPECT_EQ(objects[size_t(i)].isInSequence, i < length) << level;
        EXPECT_EQ(std::ranges::any_of(objects, &ObjectInfo::isMoving), level == 11);
    }
}

TEST_F(FlowersTest, NoTwoPlacesOfALayoutOverlap)
{
    launch();
    for (auto* sheet : {"games/flowers/flowers_layout.tsv", "lrflowers/stage/learningreadinessflowers_layout.tsv"}) {
        auto layouts = readLayouts(sheet);
        EXPECT_GE(layouts.size(), 15u);
        for (const auto& [number, layout] : layouts)
            for (const auto& [id, a] : layout) {
                EXPECT_TRUE(Rect(130, 130, 1788, 1180).contains(a)) << number;
                for (const auto& [other, b] : layout)
                    EXPECT_TRUE(id == other || std::max(std::abs(a.x - b.x), std::abs(a.y - b.y)) > 260) << number;
            }
    }
}

TEST_F(FlowersTest, LightsItsSequenceInOrderAndCountsNoEarlyTap)
{
    start("Flowers", 2, 1.5f);
    for (BedObject* lit : bed()->getSequence()) {
        ASSERT_TRUE(happens(1.6f, [&] { return figure(lit)->getOpacity() == 255; }));
        for (BedObject* other : bed()->getObjects()) EXPECT_EQ(figure(other)->getOpacity(), other == lit ? 255 : 127);
        driver->tap(at(bed()->getSequence()[0]));
    }
    ASSERT_TRUE(happens(2, [] { return bed()->isOpen(); }));
    EXPECT_EQ(bed()->getTapCount(), 0u);

    for (size_t tapped : {0, 0, 1}) { // the same one twice
        driver->tap(at(bed()->getSequence()[tapped]));
        driver->wait(0.4f);
    }
    driver->wait(1);
    EXPECT_EQ(misses(), 1);
    EXPECT_TRUE(driver->getSolver().isOver());
}

TEST_F(FlowersTest, PulsesForAnIdleChildWhileItsBugsShake)
{
    start("Flowers", 11, 2);
    ASSERT_TRUE(happens(15, [] { return bed()->isOpen(); }));
    EXPECT_FALSE(happens(4.5f, [] { return bed()->isPulsing(); }));
    EXPECT_TRUE(happens(1.5f, [] { return bed()->getObjects()[0]->getScale() < 1; }));
    driver->tap(at(bed()->getSequence()[0]));
    EXPECT_FALSE(happens(4.5f, [] { return bed()->isPulsing(); }));
    EXPECT_TRUE(std::ranges::any_of(bed()->getObjects(), [](Node* object) {
        return figure(object)->getCurrent(0)->animation.starts_with("shake");
    }));
}
