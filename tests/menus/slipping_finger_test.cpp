#include "daily/level_map.h"
#include "menus/free_choice/free_choice_scene.h"
#include "menus/mode_selection_scene3.h"
#include "parents/parents_scene4.h"
#include "tests/menus/running_app.h"
#include "thinking/thinking_practice_scene.h"

struct SlippingFingerTest : RunningApp {
    SlippingFingerTest() : RunningApp({.size = {1280, 720}, .dpi = 320}) {}
};

TEST_F(SlippingFingerTest, OpensWhatItHasPressed)
{
    constexpr float kSlip = 104; // 3.9 mm on a small phone
    child().dailyInfo.dailyLevel = 1;
    FreeChoiceScene::isFirstEntry = false;
    struct {
        Scene* (*create)();
        const char *pressed, *opened;
    } cases[] = {
        {ModeSelectionScene3::createScene, "#freeChoice", "#Counting"},
        {FreeChoiceScene::createScene, "#Counting", "#level1"},
        {ThinkingPracticeScene::createScene, "#category3", "#Flowers"},
        {[] { return Daily::LevelMap::createScene(0); }, "#A0", "#stop"},
        {[] { return ParentsScene4::createScene("", ParentsScene4::Profile); }, "#settingTab", "#language"},
    };
    for (auto& c : cases)
        for (Vec2 slip : {Vec2(0, kSlip), Vec2(-kSlip, 0)}) {
            open(c.create);
            Vec2 point = driver->getPointOf(c.pressed);
            driver->drag(point, point + slip, 0.25f);
            driver->wait(1.5f);
            EXPECT_TRUE(sees(c.opened)) << c.pressed;
        }
}
