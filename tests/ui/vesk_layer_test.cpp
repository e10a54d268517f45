#include "ui/vesk_layer.h"

#include "tests/ui/app_screen.h"

struct Shown : VeskLayerModal {
    void backKeyPressed() override { ++backKeys; }
    int backKeys = 0;
};

class VeskLayerTest : public AppScreen
{
};

TEST_F(VeskLayerTest, BackKeyGoesToTheUpperOfAtMostTwoPopups)
{
    Shown first, second, third;
    auto expectKeys = [&](std::vector<int> keys) {
        EXPECT_EQ(keys, std::vector({layer->backKeys, first.backKeys, second.backKeys, third.backKeys}));
    };
    director()->getEventDispatcher()->dispatchKeyReleased(Key::none);
    pressBack();
    expectKeys({1, 0, 0, 0});
    layer->setChildModal(&first);
    pressBack();
    expectKeys({1, 1, 0, 0});
    first.setChildModal(&second);
    second.setChildModal(&third);
    pressBack();
    expectKeys({1, 1, 1, 0});
    second.leaveParentModal();
    pressBack();
    expectKeys({1, 2, 1, 0});
}

TEST_F(VeskLayerTest, LinksEndWithEitherSide)
{
    Shown popup;
    {
        Shown replaced, below;
        layer->setChildModal(&replaced);
        layer->setChildModal(&below);
        below.setChildModal(&popup);
        replaced.leaveParentModal();
        pressBack();
        EXPECT_EQ(popup.backKeys, 1);
    }
    popup.leaveParentModal();
    pressBack();
    EXPECT_EQ(layer->backKeys, 1);
}

TEST_F(VeskLayerTest, OnlyTheRunningSceneResumes)
{
    auto* above = make<Base>();
    Scene* next = Scene::create();
    next->addChild(above);
    director()->pushScene(next);
    frame();
    director()->getEventDispatcher()->dispatchCustomEvent("event_come_to_foreground");
    EXPECT_EQ(above->resumes, 1);
    EXPECT_EQ(layer->resumes, 0);
}
