/*
 * Sets out a target between its end lines with the objects to measure it, and lets the child work
 * with one object at a time. Set-up makes the objects first, since the first one's length becomes
 * the target's, then fixes the scale, and places things last, because positions are reckoned from
 * the scaled size. Picking up another object sends the former one home with its progress
 * forgotten. The hints share one hand, which is taken away before the next hint and whenever an
 * object is picked up.
 */
#include "games/measuring/ruler_count/measuring_board.h"

#include <algorithm>

#include "gamekit/halvo_game_scene.h"
#include "gamekit/play_effect.h"
#include "games/measuring/common/measured_thing.h"
#include "games/measuring/ruler_count/moving_object.h"
#include "ui/place.h"

namespace HalvoGameCommon::RulerCount
{

// Objects rest at 20 and are chosen at 30, so the end lines stay below them and the hand above.
static constexpr int kEndLines = 10, kHand = 50;
// Of a target that lies, and the objects' height as a part of the board's
static constexpr float kAroundRow = 20, kAboveTarget = 5, kBelowTarget = 10, kHome = 0.3f;

// A name that isn't listed gets a plain line, stretched to the length needed. The table is built
// anew at each call, so a cylinder's colour is drawn again each time.
static ThingLook drawTargetLook(const std::string& name)
{
    using enum ThingLook::Drawing;
    const std::string lying = "ruler_object/ruler_image_", standing = "count_object/ruler_image_";
    const std::map<std::string, ThingLook> looks{
        {"candy01", {tiled, lying + "candy01"}},
        {"blue pencil", {stretched, lying + "pencil_blue_4cm"}},
        {"red pencil", {stretched, lying + "pencil_red_9cm"}},
        {"toy1 (car)", {flexible, lying + "toy01"}},
        {"woodblock01", {flexible, lying + "woodblock01"}},
        {"cylinder",
         {stretched, standing + "cylinder_" + pick<std::string>({"green", "orange", "red"}) + "_2cm", 25, 27}},
        {"woodcylinder", {stretched, standing + "woodcylinder_2cm", 41, 36}},
        {"bottle 01", {stretched, standing + "bottle_a_6cm", 13, 15}},
        {"bottle 02", {stretched, standing + "bottle_b_6cm", 13, 15}},
        {"milk 01", {stretched, standing + "milk_a_6cm", 23, 28}},
        {"milk 02", {stretched, standing + "milk_b_6cm", 23, 28}}};
    auto found = looks.find(name);
    return found != looks.end() ? found->second : ThingLook{stretched, "ruler_image_line_40x40"};
}

// --- Set-up

bool MeasuringBoard::init(Size window, float above, const ProblemStruct& problem)
{
    // The objects are children from here on but have no places yet: laySpots needs their parent,
    // and the places need the final size.
    for (const Unit& unit : problem.units) {
        auto* object = MovingObject::create(unit, problem.horizontal);
        object->onPicking = [this, object] { return pickUp(object); };
        object->onAllPlaced = [this] { onAllPlaced(); };
        objects_.push_back(place(this, object, {}, anchor::middle, object->getLocalZOrder()));
    }
    ThingLook look = drawTargetLook(problem.target);
    Node* target = createThing(look, objects_[0]->getLength(), problem.horizontal);
    target->setName("target");
    // This changes the content size, so it must come before the ranges and the layout, which both
    // read it.
    enlarge(window, above, target->getContentSize(), problem.horizontal);
    for (MovingObject* object : objects_) object->range = Rect({}, getContentSize());
    if (problem.horizontal)
        layFlat(target, look.startMargin);
    else
        standUp(target, look.startMargin);
    // A lone object is ready at once. Of two, neither is chosen until the child picks one up, and
    // until then showHowToDrag does nothing.
    if (objects_.size() == 1) chooseObject(objects_[0]);
    return true;
}

float MeasuringBoard::getTallest() const
{
    float tallest = 0;
    for (const Node* object : objects_) tallest = std::max(tallest, object->getContentSize().height);
    return tallest;
}

// What is short is shown larger, as far as there is room.
void MeasuringBoard::enlarge(Size window, float above, Size target, bool horizontal)
{
    constexpr float kMost = 2, kMostOfTwo = 1.3f, kWidest = 1700;
    // A standing target is centred, so half its height has to fit above the middle.
    float height = target.height / 2, room = above;
    if (horizontal) { // from the middle of the objects at rest
        // Half an object at rest, the target and the row of spots with their gaps have to fit
        // above the resting place, which is 0.2 of the window's height below the middle.
        height = getTallest() * 1.5f + kBelowTarget + target.height + kAboveTarget + kAroundRow;
        room += (0.5f - kHome) * window.height;
    }
    // If room and width allow 1.7, a lone object gets 1.7 but two get 1.3. It never goes below 1,
    // even where the room is too small.
    float scale =
        std::clamp(std::min(room / height, kWidest / target.width), 1.f, objects_.size() == 1 ? kMost : kMostOfTwo);
    setScale(scale);
    // Scaled up again, the board still covers the window: at scale 1.25, a window 2000 wide gives
    // a content width of 1600.
    setContentSize({window.width / scale, window.height / scale});
}

// From the top: the row of spots, the target, the objects at rest.
void MeasuringBoard::layFlat(Node* target, float startMargin)
{
    constexpr float kIndent = 50;
    const Vec2 middle = getMiddle(this);
    const float homeY = kHome * getContentSize().height, length = objects_[0]->getLength(), tallest = getTallest();

    // The block reaches from the target's foot to the top of the row of spots. It is centred,
    // unless it would then reach down into the objects at rest.
    float row = tallest + kAroundRow, block = target->getContentSize().height + kAboveTarget + row;
    float bottom = middle.y - block / 2;
    if (float homeTop = homeY + tallest / 2; bottom < homeTop) bottom = homeTop + kBelowTarget;
    place(this, target, {middle.x, bottom}, anchor::bottom);

    Vec2 start{middle.x - length / 2 + startMargin, bottom + block - row / 2};
    for (float x : {0.f, length})
        place(this, createEndLine(row), start + Vec2(x, 0), anchor::middle, kEndLines)->setRotation(90);
    for (MovingObject* object : objects_) {
        object->laySpots(start);
        // A lone object rests under the middle of the target, two near its ends. With a length of
        // 800 and objects 200 wide, they rest 150 and 650 from the start.
        float inset = objects_.size() == 1 ? length / 2 : getMiddle(object).x + kIndent;
        object->setHome({start.x + (object == objects_[0] ? inset : length - inset), homeY});
    }
}

// From the left: the target, the column of spots, the objects at rest.
void MeasuringBoard::standUp(Node* target, float startMargin)
{
    constexpr float kColumn = 335, kToItsMiddle = 170;
    const Size size = getContentSize();
    Rect box = place(this, target, getMiddle(this) - Vec2(kColumn / 2, 0))->getBoundingBox();

    // Measuring begins at the target's foot, raised by the margin its picture has there, so the
    // stack grows from the same height as the measured part.
    Vec2 start{box.maxX() + kToItsMiddle, box.minY() + startMargin};
    place(this, createEndLine(), start, anchor::top, kEndLines);
    place(this, createEndLine(), start + Vec2(0, objects_[0]->getLength()), anchor::bottom, kEndLines);
    for (size_t i = 0; i < objects_.size(); ++i) {
        objects_[i]->laySpots(start);
        // One object rests at half the height, two at a third and two thirds.
        objects_[i]->setHome({0.8f * size.width, size.height * float(i + 1) / float(objects_.size() + 1)});
    }
}

// --- Measuring

bool MeasuringBoard::pickUp(MovingObject* object)
{
    // An object refuses while it snaps to a spot, and after its last spot until it is put away.
    if (!object->isMovable()) return false;
    hideHint();
    playEffect("sfx_paperclip_snap.mp3");
    chooseObject(object);
    return true;
}

void MeasuringBoard::chooseObject(MovingObject* object)
{
    if (chosen_ && chosen_ != object) chosen_->putAway();
    chosen_ = object;
    chosen_->choose();
}

// --- Hints

void MeasuringBoard::addHand(Vec2 position)
{
    hideHint();
    hand_ = ClickHand::create();
    hand_->setPosition(position);
    // This cancels the board's scale, so the hand has the same size on every board.
    hand_->setScale(1 / getScale());
    addChild(hand_, kHand);
}

void MeasuringBoard::hideHint()
{
    // The hand may have removed itself at the end of showHowToDrag, but hand_ is cleared only
    // here.
    if (hand_) hand_->removeFromParent();
    hand_ = nullptr;
    // Blinking may have been cut short with the guide invisible, so it is shown again.
    if (chosen_ && chosen_->isMovable()) chosen_->showNextGuide();
}

void MeasuringBoard::showHowToDrag()
{
    if (!chosen_ || chosen_->isDone()) return;
    // The hand sets out from the chosen object, which should therefore lie at home. One that is
    // snapping stays where it is.
    for (MovingObject* object : objects_) object->jumpHome();
    addHand(chosen_->getPosition());
    if (Sprite* guide = chosen_->getNextGuide()) guide->runAction(act::blink(1, 3));
    hand_->setOpacity(0);
    hand_->pressAnimation(false);
    hand_->runAction(act::sequence({act::fadeIn(0.1f), act::delay(0.1f), act::moveTo(0.6f, chosen_->getNextSpot()),
                                    act::fadeOut(0.1f), act::removeSelf()}));
}

void MeasuringBoard::showWhereToTap(const Node* box)
{
    // The box belongs to another node, so its middle goes through world coordinates to reach the
    // board's own.
    addHand(convertToNodeSpace(box->convertToWorldSpace(getMiddle(box))));
    // The endless action holds on to its own hand, whatever hand_ points to later.
    ClickHand* hand = hand_;
    hand->runAction(
        act::repeatForever(act::sequence({act::call([hand] { hand->pressAnimation(true); }), act::delay(0.5f),
                                          act::call([hand] { hand->releaseAnimation(true); }), act::delay(0.5f)})));
}

} // namespace HalvoGameCommon::RulerCount
