#include "games/arithmetic/common/selected_by_drag.h"

#include "tests/engine/scene/stage.h"

class SelectedByDragTest : public SceneStage, public SelectedByDrag
{
protected:
    void SetUp() override
    {
        SceneStage::SetUp();
        for (Node** node : {&cursorMarker, &startMarker, &bubble, &selectionArea})
            scene->addChild(*node = Node::create());
        scene->addChild(outline = DrawNode::create());
        selectionArea->setContentSize({1, 1});
        bubble->setContentSize({300, 100});
    }
};

TEST_F(SelectedByDragTest, CoversWhatItTouchesAlsoWhenDrawnBackwards)
{
    onTouchBegan({600, 600});
    onTouchMoved({400, 500});
    EXPECT_TRUE(chcekCollisionSelectedRect({500, 550}, {20, 20}));
    EXPECT_TRUE(chcekCollisionSelectedRect({390, 550}, {20, 20}));
    EXPECT_FALSE(chcekCollisionSelectedRect({389, 550}, {20, 20}));
    onTouchEnded();
    EXPECT_FALSE(chcekCollisionSelectedRect({500, 550}, {20, 20}));
}

TEST_F(SelectedByDragTest, TheBubbleGoesAheadOfTheFingerButStaysOnTheScreen)
{
    float right = director->getWinSize().width;
    onTouchBegan({900, 600});
    for (auto [x, bubbleX] : {std::pair{800.f, 580.f}, {1000, 1220}, {300, 520}, {right - 300, right - 520}}) {
        onTouchMoved({x, 500});
        EXPECT_EQ(bubble->getPosition(), Vec2(bubbleX, 590));
    }
}
