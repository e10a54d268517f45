#include <json/value.h>

#include "app/app_controller.h"
#include "foundation/event_manager.h"
#include "menus/earlier/advanced_mode_selection_scene.h"
#include "menus/modes/mode_selection_scene2.h"
#include "menus/title_scene3.h"
#include "tools/play/entries.h"

// Banners are for a family's account (--child), the launcher's for Korean.
static std::function<Node*()> announce(const char* campaign)
{
    return [campaign]() -> Node* {
        Json::Value events;
        events[0]["code"] = campaign;
        EventManager::getInstance()->registerEvent(events);
        AppController::getInstance()->handleBackToTitle();
        return nullptr;
    };
}

static Scene* createHomeWithKakaoBanner()
{
    Scene* scene = TitleScene3::createScene();
    scene->getChildByName<TitleScene3>("layer")->banners.drawBannerConnectKakao();
    return scene;
}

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
    {"Banner.englishApp", announce("20200529_vesk_english_cn")},
    {"Banner.launcher202302", announce("202302_vevodad_promotion")},
    {"Banner.launcher202305", announce("202305_vevodad_promotion")},
    {"Banner.kakao", createHomeWithKakaoBanner},
});
