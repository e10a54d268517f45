/*
 * Handles a piece that can be dragged and put into a train car. Touches move it and report through
 * onPicked, onReleased and onCancelled, while snapTarget, unSnap and goHome place it. The bond
 * with a car is a pair of pointers, target here and piece there, and it counts only while both
 * agree.
 */
#include "games/counting/number_train/answer_piece.h"

#include "gamekit/stagecraft.h"
#include "games/counting/number_train/number_train_problems.h"
#include "games/counting/number_train/train_car.h"

namespace HalvoGameCommon::NumberTrain
{

using namespace Stagecraft;

static Node* createFace(int value)
{
    constexpr float kSide = 170;
    constexpr const char* kShapes[] = {"circle", "rectangle", "square", "triangle"};
    // A value from kShape up stands for a shape: the quotient, 1 to 4, picks the picture and the
    // remainder is its size in percent, so a remainder of 60 makes the longer side 0.6 * 170 =
    // 102.
    if (value < kShape) return createCaption(std::to_string(value), 100, {79, 67, 61}, {kSide + 10, kSide});
    auto* shape =
        Sprite::create(getImagePath(std::string("circustrain_shape_") + kShapes[value / kShape - 1] + "_1.png"));
    Size size = shape->getContentSize();
    shape->setScale(float(value % kShape) / 100 * kSide / std::max(size.width, size.height));
    return shape;
}

Sprite* AnswerPiece::createSurface(int value)
{
    auto* surface = Sprite::create(getImagePath("smallest_largest_1_answerblcok_surface.png"));
    surface->setCascadeOpacity(true);
    place(surface, createFace(value), getMiddle(surface) + Vec2(0, 11));
    return surface;
}

bool AnswerPiece::init(int shown)
{
    value = shown;
    setName("piece" + std::to_string(value));
    setContentSize(kSize);
    shadow_ = addSprite(this, "smallest_largest_3_answerblcok_shadow.png", getMiddle(this));
    depth_ = addSprite(this, "smallest_largest_2_answerblcok_depth.png", getMiddle(this));
    surface_ = place(this, createSurface(value), getMiddle(this));
    listen();
    return true;
}

void AnswerPiece::listen()
{
    TouchListener* listener = addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        // isPicked_ keeps a second finger from taking a piece that is already held.
        if (!isEnabled || isPicked_ || !covers(this, touch->getLocation())) return false;
        setPicked(true);
        onPicked();
        return true;
    };
    listener->onTouchMoved = [this](Touch* touch) {
        if (isEnabled) setPosition(getPosition() + touch->getDelta());
    };
    listener->onTouchEnded = [this](Touch*) {
        // The lift is undone even if the piece was disabled during the drag; only the callback is
        // withheld.
        setPicked(false);
        if (isEnabled) onReleased();
    };
    listener->onTouchCancelled = [this](Touch*) {
        setPicked(false);
        if (isEnabled) onCancelled();
    };
}

void AnswerPiece::setPicked(bool picked)
{
    isPicked_ = picked;
    float lift = picked ? 5 : 0;
    surface_->setPosition(getMiddle(this) + Vec2(0, lift));
    depth_->setPosition(surface_->getPosition());
    shadow_->setPosition(getMiddle(this) + Vec2(lift, -lift));
}

bool AnswerPiece::isSnapped() const
{
    // unSnap leaves target set, so target alone proves nothing.
    return target && target->piece == this;
}

void AnswerPiece::moveInto(Node* parent, Vec2 position)
{
    // Leaving the parent could free the piece, so this reference holds it until the new parent has
    // it.
    Ref<Node> keep(this);
    setPosition(position);
    if (parent == getParent()) return parent->reorderChild(this, 0);
    removeFromParent(false);
    parent->addChild(this);
}

void AnswerPiece::snapTarget(TrainCar* car)
{
    target = car;
    // Bound before the slide, so the car counts as taken for those 0.2 s; the piece becomes its
    // child only on arrival.
    car->piece = this;
    shadow_->setVisible(false);
    depth_->setVisible(false);
    Vec2 spot = getParent()->convertToNodeSpace(car->convertToWorldSpace(car->getAnswerSpot()));
    runSteps(this, {act::moveTo(0.2f, spot), act::call([this, car] { moveInto(car, car->getAnswerSpot()); })});
}

void AnswerPiece::unSnap(Node* scene)
{
    // A slide still running would end by putting the piece back into the car.
    stopAllActions();
    if (isSnapped()) target->piece = nullptr;
    shadow_->setVisible(true);
    depth_->setVisible(true);
    moveInto(scene, scene->convertToNodeSpace(convertToWorldSpace(getMiddle(this))));
}

void AnswerPiece::goHome()
{
    // The car's own pointer is not cleared here, so a snapped piece needs unSnap first.
    target = nullptr;
    runAction(act::moveTo(0.2f, home));
}

} // namespace HalvoGameCommon::NumberTrain
