#include "games/arithmetic/common/picker.h"

#include <gmock/gmock.h>

#include "tests/engine/scene/stage.h"
#include "tools/play/finger.h"
#include "ui/place.h"

using HalvoGameCommon::DaduviRiri::Picker;
using testing::ElementsAre;

class PickerTest : public SceneStage
{
protected:
    static constexpr Vec2 kPlace{500, 700};

    void SetUp() override
    {
        SceneStage::SetUp();
        picker = place(scene, Picker::create(), kPlace);
        picker->drawWithProperty({2, 9}, [this](int number) { heard.push_back(number); });
        picker->moveTo(2, false);
        wait(0.1f);
    }
    void turn(float up)
    {
        finger.press(0, kPlace);
        for (int step = 1; step <= 10; ++step) finger.move(0, kPlace + Vec2(0, up * float(step) / 10));
        finger.release(0, kPlace + Vec2(0, up));
        wait(0.3f);
    }

    Picker* picker = nullptr;
    std::vector<int> heard;
};

TEST_F(PickerTest, TellsEachNumberThatPassesAndSnapsToTheLast)
{
    turn(290);
    EXPECT_THAT(heard, ElementsAre(3, 4));
    turn(50); // from where it was let go, this would reach 5
    EXPECT_THAT(heard, ElementsAre(3, 4));
    turn(60);
    EXPECT_EQ(picker->getNumber(), 5) << "halfway, the larger one wins";
}

TEST_F(PickerTest, LiesAtItsNumberBeforeItIsDrawn)
{
    picker->moveTo(7, false);
    auto labels = Finger::findAll<Label>(picker);
    auto seven = std::ranges::find(labels, "7", &Label::getString);
    ASSERT_NE(seven, labels.end());
    EXPECT_NEAR(Finger::getMiddle(*seven).y, kPlace.y, 1);
}

TEST_F(PickerTest, StopsAtItsEndsAndWhenDisabled)
{
    turn(-500);
    EXPECT_EQ(picker->getNumber(), 2);
    turn(600), turn(600);
    EXPECT_EQ(picker->getNumber(), 9);
    picker->setEnable(false);
    turn(-240);
    EXPECT_EQ(picker->getNumber(), 9);
}
