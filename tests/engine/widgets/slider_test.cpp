#include "engine/widgets/slider.h"

#include "tests/engine/widgets/stage.h"

namespace engine
{

using SliderTest = Stage;

TEST_F(SliderTest, KnobTurnsAFingersWayIntoWholeValues)
{
    Slider* slider = Slider::create();
    slider->loadBarTexture(picture(360, 40));
    slider->loadProgressBarTexture(picture(360, 40));
    slider->loadKnobTexture(picture(60, 60));
    slider->setMaxPercent(360);
    slider->setPosition(500, 500);
    slider->setRotation(-90);
    scene->addChild(slider);
    std::vector<int> values;
    int grips = 0;
    slider->setEventListener([&](Slider* s, Slider::Event event) {
        if (event == Slider::Event::knobTouched) ++grips;
        if (event == Slider::Event::valueChanged) values.push_back(s->getPercent());
    });
    slider->setPercent(180);

    press({500, 600}); // the bar
    lift();
    EXPECT_EQ(grips, 0);
    press({510, 520}); // the knob, not in its middle
    moveTo({400, 520});
    EXPECT_EQ(grips, 1);
    EXPECT_TRUE(values.empty());
    moveTo({400, 537});
    moveTo({400, 2000});
    EXPECT_EQ(values, (std::vector<int>{197, 360}));
}

TEST_F(SliderTest, GaugeFillsFromTheLeft)
{
    struct Gauge : Slider {
        float getFilledWidth()
        {
            Node* progress = getInternalChildByTag(kNoTag);
            EXPECT_EQ(progress->getBoundingBox().minX(), 0);
            return progress->isVisible() ? progress->getBoundingBox().maxX() : 0;
        }
    };
    for (bool scale9 : {true, false}) {
        Gauge* gauge = make<Gauge>();
        gauge->setScale9Enabled(scale9);
        gauge->setContentSize({400, 20});
        gauge->setPercent(30); // and then a picture
        gauge->loadProgressBarTexture(picture(34, 20));
        gauge->setContentSize({400, 20});
        EXPECT_FLOAT_EQ(gauge->getFilledWidth(), 120) << scale9;
        gauge->setPercent(0);
        EXPECT_EQ(gauge->getFilledWidth(), 0) << scale9;
    }
}

} // namespace engine
