#include "parents/lock_screen_view.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "parents/lock_screen_timer.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"

static constexpr float kSide = 1355, kMiddle = kSide / 2;

bool LockScreenView::init(Node* parent)
{
    Size window = Director::getInstance()->getWinSize();
    if (!VeskPopupViewCC::init(parent, window)) return false;
    auto* fonts = VeskFontManager::getInstance();

    auto* panel = place(this, RoundedRect::create({kSide, kSide}, 104, {82, 197, 255}), Vec2(window) / 2);
    panel->setName("restScreen");
    addCountdown(panel);
    place(panel, Sprite::create("lockscreen/lockscreen_monster.png"), {kMiddle, kSide - 483}, anchor::bottom);
    place(panel, createLineLabel(getAppText("[timer]rest_title"), 120, {249, 255, 242}, 1000), {kMiddle, 691});

    auto style = getLineStyle(50, palette::ink, 1200);
    style.alignment = 1;
    style.lineSpacing = 1.44f;
    place(panel,
          createLabel(getAppText("[timer]rest_description") + "\n" + getAppText("[timer]rest_description2"), style),
          {kMiddle, 494});

    auto* ok = VeskShiftButtonCC::create({574, 216}, 10, 6, {255, 217, 47}, palette::darkInk, palette::ink);
    ok->setTitle(getAppText("[button]OK"), fonts->getVeskSemiBoldFontName(), 100, palette::ink);
    ok->addPressedCallback([this] {
        dismissCallback = closeCallback;
        dismiss(true);
    });
    place(panel, ok, {kMiddle, 186});
    return true;
}

void LockScreenView::addCountdown(Node* panel)
{
    auto* plate =
        place(panel, Sprite::create("lockscreen/lockscreen_timer_bg.png"), {kSide - 62, kSide - 62}, anchor::topRight);
    auto style = getLineStyle(54, Color::white, 232, VeskFontManager::getInstance()->getVeskRegularFontName());
    countdownLabel_ = place(plate, createLabel("", style), getMiddle(plate));
    if (!LockScreenTimer::checkBreakTime()) return;

    auto redraw = [this] { countdownLabel_->changeText(LockScreenTimer::getInstance()->getBreakTimeToString()); };
    redraw();
    countdownLabel_->runAction(act::repeatForever(act::sequence({act::delay(1), act::call(redraw)})));
}

void LockScreenView::stopTimer()
{
    countdownLabel_->stopAllActions();
    countdownLabel_->changeText("00:00");
}
