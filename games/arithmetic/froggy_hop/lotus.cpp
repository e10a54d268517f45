#include "games/arithmetic/froggy_hop/lotus.h"

#include "gamekit/buttons/vesk_push_button_v2.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/arithmetic/froggy_hop/pond_animation.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::DizaviDez
{

static constexpr Size kSize{455, 313};
static constexpr Vec2 kLeaf{kSize.width / 2, kSize.height / 2 + 32};
static constexpr Vec2 kNumber = kLeaf + Vec2(0, -10), kSentence = kLeaf + Vec2(10, -162);
static constexpr float kSentenceWidth = 220;
static constexpr Color kNumberColor{215, 238, 110};

bool Lotus::init(int number, Callback touched)
{
    setContentSize(kSize);
    setCascadeOpacity(true);
    pondAnimation_ = place(this, createPondAnimation("pondjump_pond_ani.json"), kLeaf);
    pondAnimation_->setSkin(pick<std::string>({"pondcolor_g", "pondcolor_b", "pondcolor_n"}));
    idle();

    std::string font = HalvoFontManager::getInstance()->getHalvoRoundedNumberFont();
    numberLabel_ = place(this, HalvoGameLabel::create(std::to_string(number), 150, font, kNumberColor), kNumber);
    padSplash_ = place(this, createPondAnimation("pondjump_fx_ani.json"), kLeaf);
    padSplash_->setVisible(false);

    auto* area = VeskPushButtonV2::create();
    area->drawWithBlank(kSize, [this, touched = std::move(touched)](std::string) { touched(this); });
    area->setName("pad" + std::to_string(number));
    touchArea_ = place(this, area, kLeaf);
    return true;
}

void Lotus::idle()
{
    pondAnimation_->setAnimation(0, "pond_idle", true);
}

void Lotus::play(const std::string& animation)
{
    padSplash_->setVisible(true);
    for (Skeleton* part : {pondAnimation_, padSplash_}) part->setAnimation(0, animation, false);
}

void Lotus::onLanding(const std::string& sentence)
{
    play("pond_suc");
    auto* label = HalvoGameLabel::create(sentence, 60, HalvoFontManager::getInstance()->getHalvoBoldFont(), kInk);
    label->setScale(std::min(1.f, kSentenceWidth / label->getContentSize().width));
    label->setVisible(false);
    place(this, label, kSentence);
    label->runAction(act::sequence({act::delay(1.4f), act::show(), act::delay(1), act::fadeOut(0.2f)}));
    runAfter(this, 2.4f, [this] { pondAnimation_->setAnimation(0, "pond_cleared", false); });
}

void Lotus::onLandingFail()
{
    play("pond_fail");
}

void Lotus::retire()
{
    removeChild(std::exchange(touchArea_, nullptr));
    numberLabel_->runAction(act::fadeOut(0.5f));
    runAfter(this, 1, [this] { idle(); });
}

} // namespace HalvoGameCommon::DizaviDez
