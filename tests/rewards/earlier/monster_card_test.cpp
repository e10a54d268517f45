#include "rewards/earlier/monster_card.h"

#include <set>

#include "engine/drawing/texture.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "rewards/earlier/monster_animation_view.h"
#include "rewards/monsters/monster_figure.h"
#include "tables/monster_collection_cc.h"
#include "tests/rewards/monsters/monster_hunt.h"

struct MonsterCardTest : MonsterHunt {
    template <class T>
    T* show(T* node)
    {
        node->setPosition(800, 500);
        Director::getInstance()->getRunningScene()->addChild(node, 10);
        return node;
    }
};

TEST_F(MonsterCardTest, EveryMonsterHasItsOwnLooks)
{
    auto* files = Files::getInstance();
    std::set<std::string> portraits;
    const auto& all = MonsterCollectionCC::sharedCollection()->getMonsterAll();
    for (const auto* monster : all) {
        std::string name = formatText("s%02d_%02d", monster->pictureNumber, monster->pictureVariant);
        for (const std::string& file :
             {"Menu/daily/spine/monster/" + name + ".json", "MonsterSystem/MonsterCard/" + name + ".png",
              formatText("Menu/monster/hidden_m%02d.png", monster->pictureNumber),
              Monster::getCategoryIconPath(monster->pictureCategory)})
            EXPECT_TRUE(files->exists(file)) << file;
        portraits.insert(files->getString("thumbnail/monster/" + monster->monsterId + ".jpg"));
    }
    portraits.erase("");
    EXPECT_EQ(portraits.size(), all.size());
    EXPECT_EQ(Monster::createFigure(99, 1, Monster::Skin::card)->getData(),
              Monster::createFigure("A.M.1", Monster::Skin::map)->getData());
}

TEST_F(MonsterCardTest, OnlyAMonsterThatWasMetTurnsOver)
{
    auto* card = show(MonsterCard::create(findMonster("A.M.2")));
    card->setName("card");
    driver->tap("#card");
    driver->wait(0.5f);
    driver->gone(getAppText("[monster]CHALLENGE"), 0);

    meet("A.M.2", false);
    card->refresh();
    driver->tap("#card");
    driver->see(getAppText("[monster]CHALLENGE"));

    meet("A.M.2", true);
    card->refresh();
    driver->gone(getAppText("[monster]CHALLENGE"), 0);
    driver->tap("#card");
    driver->see("03-02-2026");
}

TEST_F(MonsterCardTest, FramesRunAtOneSpeedHoweverOftenTheyAreStarted)
{
    constexpr int kFrames = 33;
    auto* view = show(make<MonsterAnimationView>());
    ASSERT_TRUE(view->initWithMonsterIndex(1));
    view->badge = Sprite::create(Monster::getCategoryIconPath("number"));
    view->startAnimating();
    view->stopAnimating();
    view->startAnimating();
    view->startAnimating();
    auto* picture = static_cast<Sprite*>(view->getChildren()[0].get());
    EXPECT_TRUE(picture->isVisible());
    EXPECT_EQ(view->badge->getParent(), view);

    std::set<Texture*> shown;
    auto watch = [&](int sixtieths) {
        for (int i = 0; i < sixtieths; ++i, driver->wait(1.f / 60)) shown.insert(picture->getTexture());
        return int(shown.size());
    };
    EXPECT_NEAR(watch(30), 12, 2);
    EXPECT_EQ(watch(120), kFrames);
}
