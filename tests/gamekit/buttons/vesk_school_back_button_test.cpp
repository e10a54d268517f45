#include "gamekit/buttons/vesk_school_back_button.h"

#include "app/halvo_game_controller.h"
#include "tests/ui/screen.h"

using HalvoGameCommon::VeskSchoolBackButton;

using VeskSchoolBackButtonTest = Screen;

TEST_F(VeskSchoolBackButtonTest, GoesBackOncePerScene)
{
    std::string told;
    auto add = [&](const char* name) {
        auto* button = put(VeskSchoolBackButton::create(picture(100, 100)), {500, 500});
        button->setBackListener([&told, name] { told += name; });
        return button;
    };
    auto pressKey = [](Key key) { director()->getEventDispatcher()->dispatchKeyReleased(key); };
    auto* first = add("a");
    pressKey(Key::none);
    EXPECT_EQ(told, "");
    pressKey(Key::back);
    tap({500, 500});
    EXPECT_EQ(told, "a");

    first->removeFromParent();
    auto* second = add("b");
    bool allowed = false;
    second->setGoBackCheck([&] { return allowed; });
    tap({500, 500});
    pressKey(Key::back);
    allowed = true;
    HalvoGameController::getInstance()->completed = true;
    pressKey(Key::back);
    EXPECT_EQ(told, "a");
    tap({500, 500});
    EXPECT_EQ(told, "ab");
    HalvoGameController::getInstance()->completed = false;
}
