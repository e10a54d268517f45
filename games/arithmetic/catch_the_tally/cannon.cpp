#include "games/arithmetic/catch_the_tally/cannon.h"

#include <algorithm>
#include <cmath>

#include "engine/widgets/finger_size.h"
#include "gamekit/figures/editor_figure.h"
#include "gamekit/play_effect.h"
#include "games/arithmetic/catch_the_tally/ruler.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::ZoduzUdodu
{

constexpr Vec2 kPivot{0, 32}, kArrows{0, 270};
constexpr float kRange = Ruler::kY - kPivot.y, kShotStart = 147;
constexpr float kFirstDot = 420, kDotPitch = 62;
constexpr int kDots = 21;
enum { kAim = 6, kHolder = 8, kPaint, kBarrel, kLeg };

static EditorFigure* createFigure(const std::string& name)
{
    return EditorFigure::create(getSetting("animationPath") + "talliecatch_" + name + ".csb");
}

static Sprite* createPicture(const std::string& name)
{
    return Sprite::create(getImagePath(name));
}

// --- Set-up

bool Cannon::init(const TallyColorSet& colors)
{
    addParts();
    addDots();
    setColors(colors);
    hideAim();

    auto* listener = TouchListener::create();
    listener->onTouchBegan = [this](Touch* touch) { return grab(touch); };
    listener->onTouchMoved = [this](Touch* touch) { turn(touch->getDelta().x); };
    listener->onTouchEnded = [this](Touch*) { fire(); };
    listener->onTouchCancelled = [this](Touch*) { isHeld_ = false; };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

void Cannon::addParts()
{
    dial_ = place(this, createPicture("direction/goniometer.png"), {}, anchor::bottom);
    holder_ = place(this, createPicture("cannon/cannonholder.png"), {}, anchor::bottom, kHolder);
    holder_->setName("cannon");
    place(this, createPicture("cannon/cannonleg.png"), {}, anchor::bottom, kLeg);
    barrel_ = place(this, createFigure("canon"), kPivot, anchor::middle, kBarrel);
    barrel_->getPart("spriteCannon/nodeBall")->addChild(ball_ = createFigure("ball"));
    arrows_ = place(barrel_, createPicture("direction/infoarrow.png"), kArrows);
    arrows_->setVisible(false);
    aim_ = place(this, createPicture("direction/aim.png"), {0, Ruler::kY}, anchor::middle, kAim);
    aim_->setScale(1.1f);
}

// They shimmer in a rising wave.
void Cannon::addDots()
{
    constexpr float kFade = 0.07f;
    for (int i = 0; i < kDots; ++i) {
        Node* dot = createPicture("direction/directioncircle.png");
        dots_.push_back(place(barrel_, dot, {0, kFirstDot + kDotPitch * float(i)}, anchor::bottom));
        runAfter(dot, 0.1f + 2 * kFade * float(i), [dot] {
            dot->runAction(act::repeatForever(
                act::sequence({act::fadeOut(kFade), act::fadeIn(kFade), act::delay(2 * kFade * kDots)})));
        });
    }
}

void Cannon::setColors(const TallyColorSet& colors)
{
    colors_ = colors;
    dial_->setColor(colors.line);
    ball_->getPart("spriteFront")->setColor(colors.paint);
    ball_->getPart("spriteBack")->setColor(colors.paintShade);
    aim_->setColor(colors.paint);
    for (Node* dot : dots_) dot->setColor(colors.paint);
}

// --- Aiming

// At most what lets a finger turn it from one end to the other on the way from the cannon to the screen's edge.
float Cannon::getPointsADegree()
{
    constexpr float kWay = 0.45f; // of the screen's width
    return getFingerPoints(7, kWay * Director::getInstance()->getWinSize().width / (2 * getLimit()));
}

float Cannon::getLimit()
{
    return getAngleFor(Ruler::getLength() / 2);
}

float Cannon::getAngleFor(float x)
{
    return degrees(std::atan(x / kRange));
}

void Cannon::turnTo(float angle)
{
    angle_ = angle;
    barrel_->runAction(act::rotateTo(1, angle));
    ball_->runAction(act::rotateTo(1, -angle));
}

void Cannon::charge()
{
    showAim();
    ball_->play("charge", [this] {
        ball_->loop("basic");
        isCharged_ = true;
        arrows_->stopAllActions();
        arrows_->setVisible(true);
        arrows_->setOpacity(255);
        arrows_->runAction(act::repeat(act::sequence({act::fadeOut(0.2f), act::delay(0.2f), act::fadeIn(0.2f)}), 2));
    });
}

void Cannon::showAim()
{
    aim_->setVisible(true);
    aim_->setPositionX(std::tan(radians(angle_)) * kRange);
    float room = (kRange / std::cos(radians(angle_)) - kFirstDot) / kDotPitch;
    for (size_t i = 0; i < dots_.size(); ++i) dots_[i]->setVisible(int(i) < int(room - 0.5f));
}

void Cannon::hideAim()
{
    aim_->setVisible(false);
    for (Node* dot : dots_) dot->setVisible(false);
}

bool Cannon::grab(Touch* touch)
{
    float reach = holder_->getContentSize().width, height = barrel_->getPart("spriteCannon")->getContentSize().height;
    if (!isCharged_ || isHeld_ ||
        !Rect(-reach, 0, 2 * reach, height).contains(convertToNodeSpace(touch->getLocation())))
        return false;
    playEffect("ui_normalclick.mp3");
    arrows_->setVisible(false);
    return isHeld_ = true;
}

void Cannon::turn(float dragged)
{
    float limit = getLimit(), angle = std::clamp(angle_ + dragged / getPointsADegree(), -limit, limit);
    if (angle == std::exchange(angle_, angle)) return;
    barrel_->setRotation(angle);
    ball_->setRotation(-angle);
    ball_->play(dragged < 0 ? "rotate_l" : "rotate_r");
    showAim();
    if (std::exchange(isCreaking_, true)) return;
    playEffect("bombrotate.mp3");
    runAfter(this, 0.65f, [this] { isCreaking_ = false; });
}

// --- A shot

void Cannon::fire()
{
    isCharged_ = isHeld_ = false;
    onFired();
    barrel_->play("recoil");
    ball_->play("shot");
    runAfter(this, 0.4f, [] { playEffect("paintballshoot.mp3"); });
    runAfter(this, 0.8f, [] { playEffect("paintballburst.mp3"); });

    Vec2 goal = aim_->getPosition();
    EditorFigure* shot = createFigure("shot");
    place(this, shot, kPivot + (goal - kPivot).normalized() * kShotStart, anchor::middle, kPaint);
    shot->setRotation(angle_);
    shot->getPart("sprite")->setColor(colors_.paint);
    shot->play("fly");
    shot->runAction(act::sequence(
        {ease::in(act::moveTo(0.5f, goal), 3), act::call([this, goal] { burst(goal); }), act::removeSelf()}));
}

void Cannon::burst(Vec2 point)
{
    EditorFigure* splash = place(this, createFigure("shotafter"), point, anchor::middle, kPaint);
    Node* paint = splash->getPart("sprite");
    paint->setCascadeColor(true);
    paint->setColor(colors_.paint);
    splash->play("animation");
    splash->runAction(act::sequence({act::delay(splash->getSeconds("animation")), act::removeSelf()}));
    onBurst(point.x);
}

} // namespace HalvoGameCommon::ZoduzUdodu
