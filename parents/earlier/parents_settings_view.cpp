#include "parents/earlier/parents_settings_view.h"

#include "app/app_controller.h"
#include "audio/music_manager_cc.h"
#include "foundation/device_info.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"
#include "parents/common/account_rules.h"
#include "parents/common/looks.h"
#include "ui/buttons/on_off_switch.h"

using namespace parents;

static constexpr Size kSize{1978, 580};
static constexpr float kMiddle = kSize.width / 2, kRowWidth = 1800;

static void switchMusic(bool on)
{
    AppController::getInstance()->setBGMOn(on);
    if (on)
        MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::title);
    else
        MusicManagerCC::getInstance()->fadeOutBGM();
    AppController::getInstance()->saveDefaults();
}

static Node* createDataSwitch()
{
    auto* button = createOnOffSwitch(isDataCollectionOn(), {}, "[button]NO", "[button]YES");
    button->addEventListener([](VeskSwitchButton* self, VeskSwitchButton::EventType event) {
        self->setSelected(switchDataCollection(self, event == VeskSwitchButton::ON));
    });
    return button;
}

bool ParentsSettingsView::init()
{
    setContentSize(kSize);
    place(this, createStretched("menu_ui/parents_setting_bg.png", kSize), getMiddle(this));
    place(this, createLine(getAppText("Settings"), {semiBold, 40}), {125, kSize.height - 56}, anchor::topLeft);
    addRow("language", "Language", 380, createLanguageButton());
    addRow("bgm", "Background Music", 250, createOnOffSwitch(AppController::getInstance()->getBGMOn(), switchMusic));
    addRow("data_collection", "Data Collection", 90, createDataSwitch());
    for (float y : {320.f, 160.f}) place(this, Sprite::create("menu_ui/parents_setting_dotline.png"), {kMiddle, y});
    place(this, createLine("App Version: " + DeviceInfo::getAppVersion(), {bold, 30, {128, 128, 128}}), {kMiddle, -22});
    return true;
}

void ParentsSettingsView::addRow(const std::string& name, const std::string& titleKey, float y, Node* control)
{
    Node* icon = place(this, Sprite::create("menu_ui/myinfo_image_setting_" + name + ".png"),
                       {kMiddle - kRowWidth / 2, y}, anchor::left);
    place(this, createLine(getAppText(titleKey), {semiBold, 26}, {360, 60}), {icon->getBoundingBox().maxX() + 60, y},
          anchor::left);
    place(this, control, {kMiddle + kRowWidth / 2, y}, anchor::right)->setName(name);
}

Node* ParentsSettingsView::createLanguageButton()
{
    std::string language = LanguageManager::getInstance()->getCurrentLanguageString();
    auto* button =
        createImageButton("", "menu_ui/myinfo_button_setting_Language_normal.png", relayTo(languageCallback));
    button->loadTexturePressed("menu_ui/myinfo_button_setting_Language_touch.png");
    button->setTitle(language, VeskUtil::hasUnicode(language) ? "Helvetica" : Pen{bold, 30}.getFont(), 30,
                     palette::ink);
    button->setTitleOffset({-28, 0});
    return button;
}
