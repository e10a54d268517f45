#include "gamekit/guides/tutorial_mask_cc.h"

#include "engine/widgets/widget.h"
#include "gamekit/guides/click_hand.h"
#include "tests/engine/widgets/stage.h"

using namespace HalvoGameCommon;

class TutorialMaskTest : public engine::Stage
{
protected:
    void SetUp() override
    {
        Stage::SetUp();
        root = Node::create();
        scene->addChild(root);
        places = {{200, 200}, {600, 200}, {1000, 200}};
        for (size_t i = 0; i < places.size(); ++i) {
            auto* widget = Widget::create();
            widget->setContentSize({100, 100});
            widget->setAnchorPoint({0.5f, 0.5f});
            widget->setPosition(places[i]);
            widget->setTouchEnabled(true);
            widget->setClickListener([this, i](Widget*) { clicked += std::to_string(i); });
            root->addChild(widget, i == 2 ? 50001 : 50000);
            buttons.push_back(widget);
        }
        mask = TutorialMaskCC::create(root, true);
        scene->addChild(mask);
    }
    std::string tapAll()
    {
        clicked = "";
        for (Vec2 place : places) tap(place);
        return clicked;
    }
    Node* getHand()
    {
        for (auto& child : mask->getChildren())
            if (dynamic_cast<ClickHand*>(child.get())) return child;
        return nullptr;
    }

    Node* root = nullptr;
    std::vector<Vec2> places;
    std::vector<Widget*> buttons;
    TutorialMaskCC* mask = nullptr;
    std::string clicked;
};

TEST_F(TutorialMaskTest, OnlyTheTargetAndWhatLiesAboveCanBeTouched)
{
    EXPECT_EQ(tapAll(), "2");
    mask->setTarget(buttons[0]);
    EXPECT_EQ(tapAll(), "02");
    mask->setTarget(buttons[1]);
    EXPECT_EQ(tapAll(), "12");
}

TEST_F(TutorialMaskTest, TheHandFollowsItsTarget)
{
    mask->setTarget(buttons[0]);
    EXPECT_FALSE(getHand()->isVisible());
    mask->fingerPress();
    buttons[0]->setPosition(700, 700);
    frame();
    EXPECT_TRUE(getHand()->isVisible());
    EXPECT_EQ(getHand()->getPosition(), Vec2(700, 700));
    mask->setTarget(nullptr);
    EXPECT_FALSE(getHand()->isVisible());
}

TEST_F(TutorialMaskTest, TheHandTracesAgainAndAgain)
{
    mask->setTarget(buttons[0]);
    mask->fingerTrace({{0, 0}, {10, 0}, {1500, 0}}); // 1 s at each end, 1 s on the way
    auto getWay = [this] { return getHand()->getPositionX() - places[0].x; };
    frames(0.9f);
    EXPECT_NEAR(getWay(), 0, 1);
    frames(0.6f);
    EXPECT_NEAR(getWay(), 750, 60);
    frames(0.6f);
    EXPECT_NEAR(getWay(), 1500, 1);
    frames(1.2f);
    EXPECT_NEAR(getWay(), 0, 1);
}
