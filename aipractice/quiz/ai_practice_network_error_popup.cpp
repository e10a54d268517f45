/*
 * Builds a popup with an icon, a title, a description and two buttons, one to quit the game and
 * one to go on. `answered` changes only the two texts: a general error if a reply came, a
 * connection alert if none did. The first press on either button uses the popup up, since both
 * share pressed_ and nothing here resets it.
 */
#include "aipractice/quiz/ai_practice_network_error_popup.h"

#include "aipractice/quiz/quiz_art.h"
#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/fitted_text.h"
#include "ui/text/line_label.h"

namespace AIPracticeQuiz
{

static constexpr Size kSize{1354, 1354};

bool AIPracticeNetworkErrorPopup::init(Node* parent, bool answered)
{
    constexpr float kRadius = 104, kAboveIcon = 128, kTitleLift = 23, kBelowTitle = 35;
    constexpr Size kDescription{1010, 186};
    if (!VeskPopupViewCC::init(parent, kSize)) return false;
    setName("networkError");
    addChild(RoundedRect::create(kSize, kRadius, {249, 199, 22}));
    Vec2 middle = getMiddle(this);
    place(this, Sprite::create(getPicture("ai_image_offline_noti_icon")), {middle.x, kSize.height - kAboveIcon},
          anchor::top);

    Node* title = createLineLabel(getAppText(answered ? "Error" : "alert_internet_connection_title"), 100, palette::ink,
                                  kDescription.width);
    place(this, title, middle + Vec2(0, kTitleLift));
    VeskLabelV2::Property style = getLineStyle(60, palette::ink);
    style.size.width = kDescription.width;
    style.alignment = 1;
    // Hangs from the lower edge of the title's box, so it keeps its distance if the title's height
    // changes.
    place(this,
          createFittedText(getAppText(answered ? "[msg]wrong" : "alert_internet_connection_desc"), style, kDescription),
          {middle.x, title->getBoundingBox().minY() - kBelowTitle}, anchor::top);

    addButton("[button]quit", {177, 182, 255}, -1, [] { AppController::getInstance()->handleGameQuit(); });
    addButton("[button]OK", palette::green, 1, [this] {
        // Read at the press, not when the popup is built, so the owner can set it after create().
        if (onOK) onOK();
        dismiss(true);
    });
    return true;
}

void AIPracticeNetworkErrorPopup::addButton(const std::string& titleKey, Color color, float side,
                                            std::function<void()> pressed)
{
    constexpr Size kButton{574, 216};
    constexpr float kGap = 36, kBottom = 78, kBorder = 14, kDepth = 8, kFontSize = 80;
    auto* button = VeskShiftButtonCC::create(kButton, kBorder, kDepth, color, palette::darkInk, palette::ink);
    button->setTitle(getAppText(titleKey), VeskFontManager::getInstance()->getVeskFontName(), kFontSize, palette::ink);
    button->addPressedCallback([this, pressed] {
        // exchange() returns the old value: false for the first press, true for every later one,
        // on this button or the other. So quit and OK cannot both run, nor either of them twice.
        if (std::exchange(pressed_, true)) return;
        GameSoundManager::shared()->playGeneralSelectEffect();
        pressed();
    });
    // `side` is -1 for the left button and 1 for the right. Their middles fall at (1354 - 610) / 2
    // = 372 and (1354 + 610) / 2 = 982, which leaves the gap of 36 between their edges at 659 and
    // 695.
    place(this, button, {(kSize.width + side * (kGap + kButton.width)) / 2, kBottom}, anchor::bottom);
}

} // namespace AIPracticeQuiz
