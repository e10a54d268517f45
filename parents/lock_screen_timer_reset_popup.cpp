#include "parents/lock_screen_timer_reset_popup.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"

bool LockScreenTimerResetPopup::init(Node* parent)
{
    constexpr Size kSize{1420, 966};
    constexpr float kMiddle = kSize.width / 2;
    if (!VeskPopupViewCC::init(parent, kSize)) return false;
    std::string font = VeskFontManager::getInstance()->getVeskRegularFontName();

    setName("timerResetNotice");
    addChild(RoundedRect::create(kSize, 104, palette::paper));
    place(this, Sprite::create("ui/icon-check.png"), {kMiddle, kSize.height - 168});
    place(this, createLineLabel(getAppText("Notice"), 80, palette::blue, 800, font), {kMiddle, kSize.height - 344});

    auto style = getLineStyle(54, palette::blue, 1200, font);
    style.alignment = 1;
    style.lineSpacing = 1.67f;
    place(this, createLabel(getAppText("[timer]reset_timer_desc"), style), {kMiddle, kSize.height - 475});

    VeskPushButton::Property look;
    look.normalImage = "ui/button2_normal.png";
    look.activeImage = "ui/button2_active.png";
    look.fontName = font;
    look.fontSize = 80;
    look.fontColor = palette::blue;
    look.pressDepth = 10;
    auto* ok = VeskPushButton::create();
    ok->drawWithProperty(getAppText("[button]OK"), look, [this](auto) {
        dismissCallback = closeCallback;
        dismiss(true);
    });
    place(this, ok, {kMiddle, 180});
    return true;
}
