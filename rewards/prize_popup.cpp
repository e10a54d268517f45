#include "rewards/prize_popup.h"

#include "audio/game_sound_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/vesk_popup_view_cc.h"
#include "ui/text/vesk_label.h"

static VeskLabel* createLine(const std::string& text, const std::string& font, float size)
{
    constexpr Size kBox{1600, 140};
    constexpr Color kColor{197, 252, 242};
    auto* line = VeskLabel::createLabelToFitWidth(text, size, kBox, font, kColor, Align::center);
    line->setAnchorPoint({0.5f, 0.5f});
    return line;
}

static Node* createRays(const std::string& picture, float turn)
{
    constexpr float kScale = 4, kTurnSeconds = 5;
    auto* rays = Sprite::create(picture);
    rays->setScale(kScale);
    rays->runAction(act::repeatForever(act::rotateBy(kTurnSeconds, turn)));
    return rays;
}

VeskPopupViewCC* createPrizePopup(Node* prize, const std::string& title, const std::string& subtitle)
{
    constexpr Size kSize{1222, 1198};
    constexpr float kPrize = kSize.height - 360, kTitle = kSize.height - 760, kSubtitle = kSize.height - 900,
                    kButton = 112.8f;
    auto* fonts = VeskFontManager::getInstance();
    auto* popup = VeskPopupViewCC::create(nullptr, kSize);
    popup->slidesFromTop = true;
    auto add = [popup](Node* node, float y) { place(popup, node, {kSize.width / 2, y}); };
    add(createRays("daily/daily_monster_effect_01.png", 90), kPrize);
    add(createRays("daily/daily_monster_effect_02.png", -90), kPrize);
    if (prize) add(prize, kPrize);
    add(createLine(title, fonts->getVeskFontName(), 100), kTitle);
    add(createLine(subtitle, fonts->getVeskSemiBoldFontName(), 60), kSubtitle);

    auto* button = VeskShiftButtonCC::create({416, 94}, 10, 6, palette::green, palette::darkInk, palette::ink);
    button->setTitle(getAppText("[button]Continue"));
    button->addPressedCallback([popup] {
        GameSoundManager::shared()->playGeneralSelectEffect();
        popup->dismiss(true);
    });
    add(button, kButton);
    return popup;
}
