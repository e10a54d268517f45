/*
 * Checks the controller that stands between the app and its kit games: the sentences it writes,
 * the font it passes on for a variant, and what a kit game learns about the app. The controller,
 * the parameter manager and the app controller are singletons, so what one test sets is still
 * there for the next. A test that lends them a local object therefore takes the pointer back
 * before it returns.
 */
#include "app/halvo_game_controller.h"

#include <gtest/gtest.h>

#include "app/app_controller.h"
#include "app/halvo_shell_info_manager.h"
#include "app/vesk_game_info_cc.h"
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_font_manager.h"

static HalvoGameController* kit()
{
    return HalvoGameController::getInstance();
}

TEST(HalvoGameControllerTest, WritesSentences)
{
    // The second argument chooses the sign, 1 for minus and 3 for division, and the last one is
    // the result. 7 has no sign, so 3 and 2 stand side by side as 32.
    EXPECT_EQ(kit()->makeMathSentence(3, 1, 2, 1), "3-2=1");
    EXPECT_EQ(kit()->makeMathSentence(6, 3, 2, 3), "6÷2=3");
    EXPECT_EQ(kit()->makeMathSentence(3, 7, 2, 4), "32=4");
    EXPECT_EQ(kit()->getStringWithFormat("[button]GO", {}), "[button]GO") << "the key itself";
}

TEST(HalvoGameControllerTest, AGameInTheAppsFontGetsTheOneOfTheLanguage)
{
    kit()->setupHalvoFont();
    HalvoGameCommon::HalvoGameVariantInfo variant;
    for (auto [file, font] : {std::pair("fonts2108/NotoSansCJK-Bold.ttc",
                                        HalvoGameCommon::HalvoFontManager::getInstance()->getHalvoBoldFont()),
                              {"fonts/own.ttf", "fonts/own.ttf"}}) {
        variant.fontFile = file;
        kit()->setGameParams(&variant);
        EXPECT_EQ(HalvoGameCommon::ParamManager::getInstance()->fontPath, font);
    }
    // The variant lives on this function's stack, so the controller must not keep its address.
    kit()->currentVariant = nullptr;
}

TEST(HalvoGameControllerTest, TellsKitGamesOfTheApp)
{
    VeskGameInfoCC cubes;
    cubes.gameName = "CubeCount";
    auto* app = AppController::getInstance();
    EXPECT_EQ(HalvoShellInfoManager::getValue(ShellCommand::gameName, "none"), "none");
    app->currentGameInfo = &cubes;
    EXPECT_EQ(HalvoShellInfoManager::getValue(ShellCommand::gameName, "none"), "CubeCount");
    app->currentGameInfo = nullptr;
    // No game is current from here on. The type of the default chooses the kind of answer: the
    // height comes as a whole number, and a name asked for with a number gives the default.
    EXPECT_EQ(HalvoShellInfoManager::getValue(ShellCommand::titleBarHeight, 7), int(app->titleBarHeight));
    EXPECT_EQ(HalvoShellInfoManager::getValue(ShellCommand::gameName, 7), 7);
}
