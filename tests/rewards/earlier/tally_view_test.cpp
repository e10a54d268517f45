#include "rewards/earlier/tally_view.h"

#include "engine/drawing/texture.h"
#include "tests/rewards/running_game.h"
#include "tools/play/finger.h"

using TallyViewTest = RunningGame;

TEST_F(TallyViewTest, WhatHasNoPictureLooksLikeTheFirst)
{
    driver->goHome();
    auto* view = TallyView::create();
    Director::getInstance()->getRunningScene()->addChild(view);
    auto* costume = static_cast<Sprite*>(Finger::findNamed(view, "costume"));
    Ref<Texture> plain = costume->getTexture();

    view->setCostumeAndVehicle(3, 0);
    EXPECT_NE(costume->getTexture(), plain.get());
    EXPECT_FALSE(Finger::findNamed(view, "vehicle"));
    view->setCostumeAndVehicle(99, 2);
    EXPECT_EQ(costume->getTexture(), plain.get());
    EXPECT_EQ(view->costumeNumber, 99);

    view->setVehicleOnly(2);
    EXPECT_FALSE(costume->isVisible());
    EXPECT_TRUE(Finger::findNamed(view, "vehicle"));
}
