#include "ui/buttons/on_off_switch.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"

VeskSwitchButton* createOnOffSwitch(bool on, std::function<void(bool)> changed, const std::string& offKey,
                                    const std::string& onKey)
{
    constexpr Color kOff{214, 209, 187}, kOn{255, 204, 36};
    auto* button =
        VeskSwitchButton::create("menu_ui/myinfo_button_setting_Off.png", "menu_ui/myinfo_button_setting_On.png");
    button->setTitle(getAppText(offKey), getAppText(onKey), 30, {70, 50},
                     VeskFontManager::getInstance()->getVeskFontName(), kOff, kOn);
    button->setTitleOffset({20, 0}, {-20, 0});
    button->setSelected(on);
    button->addEventListener([changed = std::move(changed)](VeskSwitchButton*, VeskSwitchButton::EventType event) {
        changed(event == VeskSwitchButton::ON);
    });
    return button;
}
