#include "rewards/monsters/monster_on_map.h"

#include "engine/drawing/sprite_frame.h"
#include "tests/rewards/monsters/monster_hunt.h"

struct MonsterOnMapTest : MonsterHunt {
    void SetUp() override
    {
        MonsterHunt::SetUp();
        monster = MonsterOnMap::create();
        monster->setPosition(1000, 600);
        Director::getInstance()->getRunningScene()->addChild(monster);
    }
    int count(const std::string& name) const
    {
        return int(std::ranges::count(monster->getChildren(), name, [](auto& child) { return child->getName(); }));
    }

    MonsterOnMap* monster = nullptr;
};

TEST_F(MonsterOnMapTest, EachMoveTellsOnceThatItHasEnded)
{
    const std::pair<void (MonsterOnMap::*)(MonsterOnMap::Done), float> moves[] = {
        {&MonsterOnMap::animatePopup, 1.8f},
        {&MonsterOnMap::animateCaptured, 2.04f},
        {&MonsterOnMap::animateFlee, 4},
        {&MonsterOnMap::animateFleeForDailyAdventure, 1},
    };
    for (auto [move, seconds] : moves) {
        int ends = 0;
        monster->setCurrent();
        (monster->*move)([&] {
            ++ends;
            monster->setPast(true);
        });
        driver->wait(seconds - 0.1f);
        EXPECT_EQ(ends, 0) << seconds;
        driver->wait(0.2f);
        EXPECT_EQ(ends, 1) << seconds;
        driver->wait(3);
        EXPECT_EQ(ends, 1) << seconds;
        EXPECT_EQ(count("standing"), 0);
        EXPECT_EQ(count("success"), 1);
    }
}

TEST_F(MonsterOnMapTest, ItStandsOnceAndWearsItsIcon)
{
    monster->setCurrent();
    EXPECT_TRUE(driver->see("#standing")->getChildren().empty());
    monster->setCategory("geometry");
    monster->setCurrent();
    monster->animateFlee({});
    EXPECT_EQ(count("standing"), 1);
    EXPECT_EQ(driver->see("#standing")->getChildren().size(), 1u);
}

TEST_F(MonsterOnMapTest, ItFindsItsFramesAfterTheCacheWasEmptied)
{
    auto* cache = SpriteFrameCache::getInstance();
    monster->animateHiding();
    cache->clear();
    monster->animatePopup({});
    for (auto name : {"ani1_00051.png", "ani2_00051.png", "ani2Effect_00051.png", "ani3_1_00048.png"})
        EXPECT_TRUE(cache->find(name)) << name;
    EXPECT_GT(monster->getChildren().back()->getContentSize().height, 0);
}
