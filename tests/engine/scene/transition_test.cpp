#include "engine/scene/transition.h"

#include "engine/engine.h"
#include "tests/engine/drawing/canvas.h"

TEST_F(Canvas, AScenePassesWithoutWhatLiesBeyondItsEdges)
{
    auto createScene = [](Color color, float left) {
        auto* scene = Scene::create();
        auto* field = ColorLayer::create(color, {200, 48});
        field->setPosition(left, 0);
        scene->addChild(field);
        return scene;
    };
    constexpr Color kRed{255, 0, 0}, kBlue{0, 0, 255};
    Director* director = Director::getInstance();
    director->runScene(createScene(kRed, 0));
    director->runFrame(0);
    Ref<TransitionScene> slide = transition::slideInFromRight(0.5f, createScene(kBlue, -100));
    director->pushScene(slide);
    director->runFrame(0);
    director->runFrame(0.1f);
    show(slide);
    EXPECT_EQ(at(2, 24), kRed);
    EXPECT_EQ(at(62, 24), kBlue);
}
