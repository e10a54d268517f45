#include "gamekit/buttons/button_utility.h"

#include "tests/engine/widgets/stage.h"

using namespace HalvoGameCommon;

class ButtonUtilityTest : public engine::Stage
{
protected:
    void SetUp() override
    {
        Stage::SetUp();
        widget = Widget::create();
        widget->setContentSize({200, 100});
        widget->setAnchorPoint({0.5f, 0.5f});
        widget->setPosition({500, 500});
        widget->setTouchEnabled(true);
        widget->setTouchEventListener([this](Widget* sender, TouchEvent event) {
            ButtonUtility::touchWidgetScale(
                sender, event, [this] { told += "!"; }, 0.5f, 2, [this] { told += "("; }, [this] { told += ")"; });
        });
        scene->addChild(widget);
    }

    Widget* widget = nullptr;
    std::string told;
};

TEST_F(ButtonUtilityTest, ClicksUnlessTheFingerLeaves)
{
    constexpr Vec2 kInside{500, 500}, kOutside{900, 500};
    press(kInside);
    frames(0.2f);
    EXPECT_FLOAT_EQ(widget->getScale(), 1);
    lift();
    EXPECT_EQ(told, "()!");
    frames(0.2f);
    EXPECT_FLOAT_EQ(widget->getScale(), 2);

    told = "";
    press(kInside), moveTo(kOutside), moveTo(kInside), lift();
    EXPECT_EQ(told, "()");
    told = "";
    press(kInside), cancel();
    EXPECT_EQ(told, "()");
    told = "";
    widget->setLeastTouchSize({600, 100});
    tap({750, 500});
    EXPECT_EQ(told, "()!");
}
