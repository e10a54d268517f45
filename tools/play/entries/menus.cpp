#include "menus/modes/advanced_mode_selection_scene.h"
#include "menus/modes/mode_selection_scene2.h"
#include "tools/play/entries.h"

static const MoreScenes menus({
    {"ModeSelectionScene2", ModeSelectionScene2::createScene},
    {"AIFirstAnimation",
     [] {
         Scene* scene = ModeSelectionScene2::createScene();
         auto* menu = scene->getChildByName<ModeSelectionScene2>("layer");
         menu->scheduleOnce([menu](float) { menu->showAIFirstAnimation(); }, 1.5f);
         return scene;
     }},
    {"AdvancedModeSelectionScene", AdvancedModeSelectionScene::createScene},
});
