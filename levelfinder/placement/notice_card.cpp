#include "levelfinder/placement/notice_card.h"

#include "audio/play_sound.h"
#include "foundation/vesk_font_manager.h"
#include "levelfinder/placement/placement_art.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"

namespace LevelFinder
{

static constexpr Size kCard{1420, 1156};
static constexpr float kMiddle = kCard.width / 2, kTitleY = 588, kTextWidth = 1190;

static Node* createButton(const Notice& notice)
{
    VeskPushButton::Property style;
    style.normalImage = getArt("button-profile-modify-pup-up-confirm-normal");
    style.activeImage = getArt("button-profile-modify-pup-up-confirm-touch");
    style.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    style.fontSize = 80;
    style.fontColor = palette::blue;
    style.activeFontColor = Color::white;
    style.pressDepth = 10;
    auto* button = VeskPushButton::create();
    button->setName("done");
    button->drawWithProperty(notice.button, style, [pressed = notice.pressed, done = false](auto) mutable {
        if (std::exchange(done, true)) return;
        playCommonSound("button");
        pressed();
    });
    return button;
}

Node* createNoticeCard(const Notice& notice)
{
    const auto* fonts = VeskFontManager::getInstance();
    Node* card = RoundedRect::create(kCard, 104, palette::paper);
    place(card, Sprite::create(getArt(notice.picture)), {kMiddle, kCard.height - 99}, anchor::top);
    place(card, createLineLabel(notice.title, 100, palette::blue, kTextWidth, fonts->getVeskLightFontName()),
          {kMiddle, kTitleY}, anchor::bottom);
    auto body = getLineStyle(54, palette::blue, kTextWidth, fonts->getVeskRegularFontName());
    body.alignment = 1;
    body.lineSpacing = 1.67f;
    place(card, createLabel(notice.body, body), {kMiddle, kTitleY - notice.bodyGap}, anchor::top);
    place(card, createButton(notice), {kMiddle, 90}, anchor::bottom);
    return card;
}

} // namespace LevelFinder
