/*
 * Shows the number of eggs wanted and the customer's answer to a choice: a shake in another colour
 * when it is wrong, a face in place of the number when it is right.
 */
#include "games/arithmetic/eggs_for_sale/question_box.h"

#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"

namespace HalvoGameCommon::RedoRozOred
{

static constexpr Color kInk{41, 31, 58}, kRefused{235, 83, 28};
static constexpr float kIconX = 62, kNumberX = 180;

bool QuestionBox::init(int eggCount)
{
    bubble_ = Sprite::create(getImagePath("img_question_box1.png"));
    setContentSize(bubble_->getContentSize());
    Vec2 middle = getMiddle(this);
    place(this, bubble_, middle);
    icon_ = place(this, Sprite::create(getImagePath("icon_egg.png")), {kIconX, middle.y}, anchor::left);
    number_ = HalvoGameLabel::create(std::to_string(eggCount), 128, ParamManager::getInstance()->fontPath, kInk);
    place(this, number_, {kNumberX, middle.y}, anchor::left);
    return true;
}

void QuestionBox::pointUp()
{
    // Flips the bubble picture alone, so the egg and the number stay upright.
    bubble_->setScaleY(-1);
    runAction(act::moveBy(0, {0, 66}));
}

void QuestionBox::refuse()
{
    constexpr int kShake = 100;
    // A shake that is still running is left to finish, so refusals don't pile up. It takes 4 × 0.2
    // = 0.8 seconds and ends where it began.
    if (getActionByTag(kShake)) return;
    playEffect("se_wrong_01.mp3");
    number_->setTextColor(kRefused);
    Action* shake = act::repeat(act::sequence({act::moveBy(0.1f, {-10, 0}), act::moveBy(0.1f, {10, 0})}), 4);
    runAction(act::sequence({shake, act::call([this] { number_->setTextColor(kInk); })}))->setTag(kShake);
}

void QuestionBox::thank()
{
    icon_->setVisible(false);
    number_->setString("^_^");
    number_->setTextColor(kInk);
    // The number was anchored at its left; the face is to be centred.
    number_->setAnchorPoint(anchor::middle);
    number_->setPosition(getMiddle(this));
    runAction(act::sequence({act::delay(2.8f), act::hide()}));
}

} // namespace HalvoGameCommon::RedoRozOred
