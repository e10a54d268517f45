/*
 * Connects the game's stages with a single FillSettings. init loads the stored values into it,
 * loadProblems draws the list for the level, and createStage builds a stage from one entry. Cups
 * and the debug panel hold pointers to settings_, so a change in the panel reaches the cups
 * without a rebuild.
 */
#include "games/stage/fraction_drinks/fraction_drinks_scene.h"

#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "games/stage/fraction_drinks/fill_settings_panel.h"

namespace HalvoGameCommon::FractionDrinks
{

static const KitGame<FractionDrinksScene> fractionDrinks("FractionDrinks");

bool FractionDrinksScene::init()
{
    if (!initFrame({.bank = "fractiondrinks.bank",
                    .width = 3072,
                    .startDelay = 0,
                    .debug = StageFrame::Debug::arrows,
                    .debugDelay = 0}))
        return false;
    auto read = [](const char* key, float& value) {
        // The present value goes in as the fallback, so the defaults stay in FillSettings alone.
        value = SimpleUtil::stof(getSetting(key, SimpleUtil::ftos(value)));
    };
    read("startDelay", settings_.startDelay);
    read("fillTimer", settings_.fillTimer);
    read("fillPercentage", settings_.fillPercentage);
    read("nextDelay", settings_.nextDelay);
    if (ParamManager::getInstance()->debugEnabled) addSettingsPanel();
    return true;
}

void FractionDrinksScene::addSettingsPanel()
{
    Vec2 corner = getContentSize();
    Node* panel = place(this, createFillSettingsPanel(&settings_), corner - Vec2(250, 400));
    // Hidden until the "D" button toggles it.
    panel->setVisible(false);
    addDebugButton("D", corner - Vec2(250, 150), anchor::middle, 100,
                   [panel] { panel->setVisible(!panel->isVisible()); });
}

size_t FractionDrinksScene::loadProblems()
{
    problems_ = drawProblems(getLevel());
    return problems_.size();
}

ProblemStage* FractionDrinksScene::createStage(size_t index, Size size, bool continuing)
{
    // The index must be below the count from loadProblems. The stage reads the problem while it is
    // built, but its cups keep the settings pointer.
    return make<FractionDrinks_stage>(problems_[index], &settings_, size, continuing);
}

} // namespace HalvoGameCommon::FractionDrinks
