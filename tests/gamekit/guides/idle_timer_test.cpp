#include "gamekit/guides/idle_timer.h"

#include "gamekit/input_lock.h"
#include "tests/engine/widgets/stage.h"

using namespace HalvoGameCommon;
using IdleTimerTest = engine::Stage;

TEST_F(IdleTimerTest, PromptsWhileNothingIsTouched)
{
    std::string told;
    auto* idle = IdleTimer::create(4, [&] { told += "?"; });
    scene->addChild(idle);
    setInputLocked(scene, true); // it also hears of touches that others swallow
    tap({500, 500});
    frames(5);
    EXPECT_EQ(told, "");

    idle->start(1);
    frames(5.5f);
    EXPECT_EQ(told, "??");
    press({500, 500});
    frames(10);
    cancel();
    frames(3.8f);
    EXPECT_EQ(told, "??");
    frames(0.4f);
    EXPECT_EQ(told, "???");

    idle->removeFromParent();
    tap({500, 500});
    frames(5);
    EXPECT_EQ(told, "???");
}
