#include "menus/earlier/challenge_icon.h"

#include "engine/widgets/button.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"

static const std::string kPictures = "practice_system/challenge_image_game-icon_";
static constexpr int kFrameZ = -9; // behind the button's own picture

ChallengeIcon* ChallengeIcon::create(const std::string& picture, std::function<void()> tapped)
{
    return make<ChallengeIcon>(picture, std::move(tapped));
}

bool ChallengeIcon::init(const std::string& picture, std::function<void()> tapped)
{
    setVisible(false);
    ring = place(this, Sprite::create(kPictures + "effect.png"), {0, 0});
    ring->setVisible(false);
    auto* pressed = VeskButtonCC::createImageButton(picture);
    pressed->addPressedBlock(std::move(tapped));
    button = place(this, pressed, {0, 0});
    return true;
}

void ChallengeIcon::setTitle(const std::string& title)
{
    place(button, createLineLabel(title, 80, palette::darkInk, button->getContentSize().width - 70),
          getMiddle(button) + Vec2(0, 10));
}

void ChallengeIcon::setCaption(const std::string& caption)
{
    auto [width, height] = button->getContentSize();
    constexpr float kFrame = 16;
    auto* frame = RoundedRect::create({width + 2 * kFrame, height + 2 * kFrame}, 2 * kFrame, Color::white);
    place(button, frame, getMiddle(button), anchor::middle, kFrameZ);
    caption_ = place(this, createLineLabel(caption, 44, Color::white, width), {0, -height / 2 - 36}, anchor::top);
    caption_->setVisible(false);
}

void ChallengeIcon::drop()
{
    setVisible(true);
    button->setPositionY(400);
    button->runAction(act::sequence({act::moveBy(0.1f, {0, -470}), act::moveBy(0.1f, {0, 70})}));
}

void ChallengeIcon::showRing()
{
    if (!button->isTouchEnabled()) return;
    if (caption_) caption_->setVisible(true);
    ring->setVisible(true);
    ring->setOpacity(0);
    ring->runAction(act::fadeIn(0.3f));
    ring->runAction(act::repeatForever(act::rotateBy(1, 120)));
}

void ChallengeIcon::check()
{
    setVisible(true);
    button->setTouchEnabled(false);
    place(button, Sprite::create(kPictures + "thumbnail_finished.png"), getMiddle(button))->setName("finished");
    ring->setVisible(false);
    if (caption_) caption_->setVisible(false);
}

void ChallengeIcon::flyAway()
{
    runAction(act::moveBy(0.2f, {0, 1000}));
}
