#include "games/measuring/beads_play/beads_play_beads.h"

#include "audio/halvo_game_sound_manager.h"
#include "engine/physics/physics_body.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/spine_util.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/measuring/beads_play/beads_problems.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::BeadsPlay
{

constexpr struct {
    Color text, outline;
} kInks[BeadsPlayBeads::kShapes] = {
    {{255, 250, 211}, {203, 75, 46}}, {{255, 221, 0}, {64, 70, 191}}, {{136, 30, 158}, {241, 255, 186}}};
constexpr float kFontSize = 91.5f, kOutline = 8, kFace = 0.74f; // of its width
constexpr float kBodyRadius = 1.08f, kHitRadius = 0.5f;         // in heights of its number
constexpr Vec2 kShadowOffset{10, -20};
constexpr int kShadowOpacity = 40;
constexpr int kComingBack = 255; // its action's tag

// --- Set-up

BeadsPlayBeads* BeadsPlayBeads::create(int shape, int pattern, const std::string& cell)
{
    return make<BeadsPlayBeads>(shape, pattern, cell);
}

bool BeadsPlayBeads::init(int shape, int pattern, const std::string& cell)
{
    cell_ = cell;
    value_ = calculateExpression(cell);
    std::string look = std::to_string(shape + 1) + "_" + std::to_string(pattern + 1) + ".png";
    auto* block = Sprite::create(getImagePath("ui/block" + look));
    setContentSize(block->getContentSize());
    setAnchorPoint(anchor::middle);
    setRotation(float(randomInt(-29, 29)));
    shadow_ = place(this, Sprite::create(getImagePath("ui/shadow" + look)), getMiddle(this) + kShadowOffset);
    place(this, block, getMiddle(this));
    cellLabel_ = addLabel(cell, shape);
    valueLabel_ = addLabel(std::to_string(value_), shape);
    valueLabel_->setVisible(false);
    effect_ = SpineUtil::createSkeletonAnimation(getImagePath("ui/beadsplay_effect.json"),
                                                 getImagePath("ui/beadsplay_effect.atlas"));
    place(this, effect_, getMiddle(this))->setVisible(false);

    PhysicsBody::createCircle(kBodyRadius * valueLabel_->getContentSize().height, {0.1f, 0.5f, 0.5f})->attachTo(this);
    for (auto& child : getChildren()) child->setOpacity(0);
    return true;
}

Label* BeadsPlayBeads::addLabel(const std::string& text, int shape)
{
    auto* label = HalvoGameLabel::create("", kFontSize, ParamManager::getInstance()->fontPath, kInks[shape].text);
    label->setOutline(kInks[shape].outline, kOutline);
    write(label, text);
    return place(this, label, getMiddle(this));
}

void BeadsPlayBeads::write(Label* label, const std::string& text) const
{
    label->setString(text);
    label->setScale(std::min(1.f, kFace * getContentSize().width / label->getContentSize().width));
}

void BeadsPlayBeads::playEffect(const std::string& animation, std::function<void()> done)
{
    float seconds = effect_->getData()->getDuration(animation);
    effect_->setVisible(true);
    effect_->setToSetupPose();
    effect_->setAnimation(0, animation, false);
    effect_->stopActionByTag(0);
    effect_->runAction(act::sequence({act::delay(seconds), act::hide()}))->setTag(0);
    if (done) runAfter(this, seconds, std::move(done));
}

// --- On the field

void BeadsPlayBeads::playPopOutEffect()
{
    HalvoGameSoundManager::getInstance()->playEffectSound(getEffectPath("se_beads_drop_01.mp3"));
    playEffect("dust");
    for (auto& child : getChildren()) child->runAction(act::fadeTo(0.2f, child == shadow_ ? kShadowOpacity : 255));
}

void BeadsPlayBeads::playShakeEffect()
{
    std::vector<Action*> steps;
    for (float turn : {-5, 5, 5, -5, -5, 5, 5, -5}) steps.push_back(act::rotateBy(0.1f, turn));
    steps.push_back(act::call([this] { playEffect("dust"); }));
    runAction(act::sequence(steps));
}

void BeadsPlayBeads::playPopInEffect()
{
    playEffect("dust");
    runAction(act::scaleTo(0.2f, 0));
}

void BeadsPlayBeads::keepWithin(Size field)
{
    auto inside = [](float at, float end, float half) { return at <= 0 ? half : at >= end ? end - half : at; };
    Vec2 home(inside(getPositionX(), field.width, getMiddle(this).x),
              inside(getPositionY(), field.height, getMiddle(this).y));
    if (home != getPosition() && !isComingBack()) runAction(act::moveTo(0.3f, home))->setTag(kComingBack);
}

bool BeadsPlayBeads::isComingBack() const
{
    return getActionByTag(kComingBack);
}

// --- Met by the rope

bool BeadsPlayBeads::collides(const Node* other) const
{
    Rect box = other->getBoundingBox();
    Vec2 nearest(std::clamp(getPositionX(), box.minX(), box.maxX()),
                 std::clamp(getPositionY(), box.minY(), box.maxY()));
    return nearest.distance(getPosition()) <= kHitRadius * valueLabel_->getContentSize().height;
}

void BeadsPlayBeads::correct(int vertex)
{
    constexpr int kSlide = 30;
    HalvoGameSoundManager::getInstance()->cardinalNumber(value_);
    isThreaded_ = true;
    ropeIndex = vertex;
    ropeTarget = vertex + kSlide;
    auto showValue = [this] {
        cellLabel_->setVisible(false);
        valueLabel_->setVisible(true);
        valueLabel_->runAction(act::rotateTo(0.2f, 1));
    };
    runAction(act::sequence({act::delay(0.1f), act::call(showValue), act::delay(0.3f),
                             act::spawn({act::scaleTo(0.2f, 0.6f), act::rotateTo(0.2f, 1)})}));
    playEffect("correct", [this] { shadow_->setVisible(false); });
}

void BeadsPlayBeads::wrong(Vec2 direction, Size field, int multiplier)
{
    constexpr float kPush = 200;
    isBusy_ = true;
    playEffect("dust", [this] { write(cellLabel_, cell_); });
    runAfter(this, 0.1f, [this, multiplier] { write(cellLabel_, getOtherForm(cell_, value_, multiplier)); });
    const Vec2 half = getMiddle(this); // with its middle on a wall it would be thrown out of the field
    Vec2 away = getPosition() + direction.normalized() * kPush;
    away = {std::clamp(away.x, half.x, field.width - half.x), std::clamp(away.y, half.y, field.height - half.y)};
    runAction(act::sequence({act::moveTo(0.2f, away), act::call([this] { isBusy_ = false; })}));
}

void BeadsPlayBeads::jumpNExplain(int place)
{
    constexpr float kSize = 172, kAbove = 420, kSeconds = 0.5f;
    int times = place + 1;
    auto* product = HalvoGameLabel::create(std::to_string(value_ / times) + "×" + std::to_string(times), kSize,
                                           ParamManager::getInstance()->fontPath, Color::yellow);
    ::place(this, product, getMiddle(this) + Vec2(0, kAbove));
    product->runAction(act::sequence({act::delay(kSeconds), act::hide()}));
    runAction(act::jumpBy(kSeconds, {}, 30, 2));
}

} // namespace HalvoGameCommon::BeadsPlay
