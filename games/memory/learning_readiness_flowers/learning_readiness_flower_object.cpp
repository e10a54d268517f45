/*
 * Animates one flower, its shadow and its hint number. Lighting up and being touched share
 * press(), which differs only in how long the flower stays red and how opaque it is afterwards.
 * The flower is dim while the sequence is shown, full from onStart() on, and fades out in
 * onSuccess() or onFail(). Touches are off while a press runs, and its last step turns them on
 * again.
 */
#include "games/memory/learning_readiness_flowers/learning_readiness_flower_object.h"

#include "foundation/vesk_font_manager.h"
#include "ui/text/line_label.h"

namespace LearningReadinessFlowers
{

static constexpr Vec2 kShadowOffset{9, -9};
static constexpr float kNumberSize = 140, kNumberWidth = 173 * 1.1f, kFadeSeconds = 0.5f;
static constexpr Color kNumberColor{255, 253, 250};
static constexpr int kFlowerZ = 1, kPetalZ = 2, kNumberZ = 10;

bool LearningReadinessFlowerObject::init(const Memory::GameFiles& files, int id)
{
    files_ = files;
    setTag(id);
    setName("flower" + std::to_string(id));
    flower_ = files.addSprite(this, "corsi_flower_yellow.png", {}, anchor::middle, kFlowerZ);
    setContentSize(flower_->getContentSize());
    flower_->setPosition(getMiddle(this));
    // Touches are turned on by the last step, once the flower has fully appeared.
    flower_->runAction(act::sequence({appear(flower_), act::call([this] { touchEnabled_ = true; })}));
    shadow_ = files.addSprite(this, "corsi_flower_shadow.png", getMiddle(this) + kShadowOffset);
    shadow_->setOpacity(0);
    shadow_->runAction(ease::sineOut(act::fadeTo(0.25f, kWaitingOpacity)));
    return true;
}

void LearningReadinessFlowerObject::lightUp()
{
    // Lasts 0.05 + 0.4 + 0.05 = 0.5 seconds and goes back to the dim state, since the sequence is
    // still being shown.
    press(0.4f, kWaitingOpacity);
}

void LearningReadinessFlowerObject::onTouch()
{
    press(0.2f, 255);
}

void LearningReadinessFlowerObject::press(float hold, int opacityAfter)
{
    constexpr float kSeconds = 0.05f;
    touchEnabled_ = false;
    files_.sound("snd_flower_touch.mp3");
    flower_->setTexture(files_.images + "corsi_flower_red.png");
    flower_->setOpacity(255);
    shadow_->setVisible(false);
    // Runs long after press() has returned, so opacityAfter has to be captured by value.
    auto rest = [=, this] {
        flower_->setTexture(files_.images + "corsi_flower_yellow.png");
        shadow_->setVisible(true);
        for (Sprite* sprite : {flower_, shadow_}) sprite->setOpacity(opacityAfter);
        touchEnabled_ = true;
    };
    flower_->runAction(act::sequence(
        {act::scaleTo(kSeconds, kPressedScale), act::delay(hold), act::scaleTo(kSeconds, 1), act::call(rest)}));
}

void LearningReadinessFlowerObject::onStart()
{
    for (Sprite* sprite : {flower_, shadow_}) sprite->setOpacity(255);
}

static float drawBetween(int low, int high)
{
    return float(randomInt(low, high));
}

void LearningReadinessFlowerObject::onSuccess()
{
    // One petal for each band of height, above, around and below the middle, so that the three
    // don't all start in one place.
    for (auto [low, high] : {std::pair{50, 100}, {-50, 50}, {-100, -50}})
        throwPetal({drawBetween(-100, 100), drawBetween(low, high)});
    for (Sprite* sprite : {flower_, shadow_}) sprite->runAction(ease::sineOut(act::fadeOut(kFadeSeconds)));
}

void LearningReadinessFlowerObject::throwPetal(Vec2 offset)
{
    constexpr float kSeconds = 0.6f;
    std::string name = "corsi_flower_yellow_success_0" + std::to_string(randomInt(0, 5)) + ".png";
    Sprite* petal = files_.addSprite(this, name, getMiddle(this) + offset, anchor::middle, kPetalZ);
    petal->setScale(drawBetween(40, 70) / 100);
    // Takes the sign of the offset, so the petal drifts away from the middle: an x offset of -60
    // and a draw of 30 give -30.
    Vec2 outward{std::copysign(drawBetween(20, 40), offset.x), std::copysign(drawBetween(20, 40), offset.y)};
    for (Action* change :
         {act::moveBy(kSeconds, outward), act::fadeOut(kSeconds), act::scaleTo(kSeconds, drawBetween(80, 100) / 100),
          act::rotateTo(kSeconds, drawBetween(0, 120))})
        petal->runAction(ease::sineOut(change));
}

void LearningReadinessFlowerObject::onFail()
{
    for (Sprite* sprite : {flower_, shadow_})
        sprite->runAction(act::sequence({act::delay(0.5f), act::fadeOut(kFadeSeconds)}));
}

void LearningReadinessFlowerObject::setCorrectNum(int number)
{
    number_ = createLineLabel(std::to_string(number), kNumberSize, kNumberColor, kNumberWidth,
                              VeskFontManager::getInstance()->getVeskRoundFontName(true));
    // Hidden until the hint asks for it.
    place(this, number_, getMiddle(this), anchor::middle, kNumberZ)->setVisible(false);
    number_->setName("number");
}

void LearningReadinessFlowerObject::setHintShown(bool shown)
{
    // Flowers outside the sequence are never given a number.
    if (number_) number_->setVisible(shown);
}

} // namespace LearningReadinessFlowers
