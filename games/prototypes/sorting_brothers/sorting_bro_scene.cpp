/*
 * Runs a sorting game on a moving belt: a level is drawn and its brothers placed, then a timer
 * moves the things while touches drag them. pickUp sets held_, and the release goes through drop
 * to goalObject, bombObject or outObject. held_ and hinted_ point into belt_, so an element must
 * leave it through forget, which clears hinted_, and after held_ has been given up. A thing's
 * shadow carries its place on the belt, and its picture follows either the shadow or the finger.
 */
#include "games/prototypes/sorting_brothers/sorting_bro_scene.h"

#include "app/app_game.h"
#include "audio/play_sound.h"
#include "foundation/vesk_util.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/stagecraft.h"

namespace SortingBrothers
{

using namespace HalvoGameCommon;

static const AppGame<SortingBroScene, SortingBroProblemBank> sortingBrothers("SortingBrothers");

static const std::string kSounds = kFolder + "Sounds/";
static constexpr Color kWall{81, 168, 176};
static constexpr Vec2 kEntry{-300, 200};
static constexpr float kTick = 1 / 60.f, kBeltStep = 4.8245f, kRoomForTheNext = 140, kSunk = 60;
static constexpr int kDimmed = 100;
// The values rise from kBrothers = 9, so the belt is drawn over the brothers, the things over the
// belt and the held one over the other things.
enum Depth { kBrothers = 9, kBelt, kThings, kHeld, kEffect = 20 };

// --- Set-up

bool SortingBroScene::init()
{
    if (!initScreen("SortingBrothersScene")) return false;
    addChild(ColorLayer::create(kWall, getContentSize()));
    place(this, Sprite::create(kFolder + "wall.png"), getMiddle(this))->setScale(2);
    auto* belt = place(this, EditorFigure::create(kFolder + "nodeBelt.csb"), {getMiddle(this).x, 0}, {}, kBelt);
    belt->loop("run");
    beltHeight_ = belt->getPart("spriteBelt")->getContentSize().height;

    auto* listener = Stagecraft::addTouchListener(this);
    listener->onTouchBegan = [this](Touch* touch) { return pickUp(convertToNodeSpace(touch->getLocation())); };
    listener->onTouchMoved = [this](Touch* touch) {
        // Dividing by the scale turns the finger's travel into the scene's own units: at scale 0.5
        // a move of 10 shifts the picture by 20.
        held_->picture->setPosition(held_->picture->getPosition() + touch->getDelta() / getScale());
    };
    // held_ is emptied before drop runs, because drop may erase the element it points to.
    listener->onTouchEnded = [this](Touch*) { drop(*std::exchange(held_, nullptr)); };
    listener->onTouchCancelled = [this](Touch*) { outObject(*std::exchange(held_, nullptr)); };
    return true;
}

void SortingBroScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    level_ = drawLevel(parameters);
    const float box = Sprite::create(kFolder + "boxfront.png")->getContentSize().width,
                count = float(level_.wishes.size());
    // The gaps between and beside the boxes are equal. For a width of 2000 and three boxes of 300
    // the gap is 1100 / 4 = 275, and the boxes are centred at 425, 1000 and 1575.
    const float gap = std::floor((getContentSize().width - box * count) / (count + 1));
    for (const Wish& wish : level_.wishes) {
        int index = int(brothers_.size());
        brothers_.push_back(place(this, SortingBroBrotherObject::create(index, wish, level_.needCount),
                                  {gap + box / 2 + (gap + box) * float(index), beltHeight_ - kSunk}, {}, kBrothers));
    }
}

void SortingBroScene::handleStart()
{
    if (!beginWithProblems(brothers_.size())) return;
    schedule([this](float) { beltAnimation(); }, "belt", kTick);
    runAfter(this, 1.8f, [this] {
        isReady_ = true;
        responder()->onReady();
    });
}

// --- The belt

std::vector<SortingBroBrotherObject*> SortingBroScene::getPlaying() const
{
    auto playing = brothers_;
    std::erase_if(playing, [](auto* brother) { return brother->isDone(); });
    return playing;
}

// The first unfinished brother in order wins if several want the same thing; null means that
// nobody does.
SortingBroBrotherObject* SortingBroScene::findTaker(const Thing& thing) const
{
    for (auto* brother : getPlaying())
        if (level_.fits(brother->getWish(), thing)) return brother;
    return nullptr;
}

// Being partly inside the screen's width is enough. Something still waiting beyond the left edge
// doesn't count, even if it is wanted.
bool SortingBroScene::isOnOffer(const SortingBroObject& object) const
{
    Rect box = object.picture->getBoundingBox();
    return box.maxX() > 0 && box.minX() < getContentSize().width && findTaker(object.thing);
}

// Measured by the shadow, which moves on even while the picture is held, and true only once its
// whole width is past the right edge.
bool SortingBroScene::hasLeft(const SortingBroObject& object) const
{
    return object.shadow->getPositionX() > getContentSize().width + getMiddle(object.shadow).x;
}

void SortingBroScene::beltAnimation()
{
    // From its entry at -300 a thing needs 92 steps of 4.8245 to pass 140, so a new one comes
    // about every one and a half seconds.
    if (belt_.empty() || belt_.back().shadow->getPositionX() > kRoomForTheNext) makeObject();
    for (auto next = belt_.begin(); next != belt_.end();) {
        // The iterator moves on before the body runs, since forget erases the current element;
        // erasing from a list leaves the other iterators valid.
        SortingBroObject& object = *next++;
        object.shadow->setPositionX(object.shadow->getPositionX() + kBeltStep);
        // A held thing stays in belt_ even after its shadow has left the screen; outObject deals
        // with that on release.
        if (&object == held_) continue;
        object.picture->setPositionX(object.shadow->getPositionX());
        if (!hasLeft(object)) continue;
        object.picture->removeFromParent();
        forget(object);
    }
}

// Where the belt has nothing that anybody wants, the next thing is wanted.
Thing SortingBroScene::drawThing() const
{
    auto playing = getPlaying();
    if (!playing.empty() && std::ranges::none_of(belt_, [this](const auto& object) { return isOnOffer(object); }))
        return pick(playing)->getWish();
    // A repeat of the last thing is refused only if there is something else to draw. The sets are
    // needed because the lists may hold the same name twice.
    const bool hasChoice = std::set(level_.objects.begin(), level_.objects.end()).size() > 1 ||
                           std::set(level_.colors.begin(), level_.colors.end()).size() > 1;
    return drawBounded(
        "SortingBrothers",
        [this] {
            return Thing{pick(level_.objects), pick(level_.colors)};
        },
        [&](const Thing& thing) {
            return hasChoice && thing.name == lastMade_.name && thing.color == lastMade_.color;
        });
}

void SortingBroScene::makeObject()
{
    Thing thing = lastMade_ = drawThing();
    thing.small = level_.hasSmall && randomInt(0, 1) == 0;
    // hasSmallLooking shrinks only the picture: thing.small stays false, and fits compares that
    // field, not the looks.
    const bool looksSmall = thing.small || (level_.hasSmallLooking && randomInt(0, 1) == 0);
    // These four have shadow pictures of their own, such as "shadow_long"; the others share one
    // for each object.
    const bool hasOwnShadow = VeskUtil::vectorIn({"long", "short", "full", "little"}, thing.color);
    auto* shadow = Sprite::create(thing.getPath(hasOwnShadow ? "shadow_" + thing.color : "shadow"));
    auto* picture = Sprite::create(thing.getPath("object_" + thing.color));
    place(this, shadow, kEntry, anchor::middle, kThings)->setScale(looksSmall ? kSmall : 1);
    // Anchored at its bottom on the point where the shadow has its middle, the picture stands on
    // its shadow, and both can share one position.
    place(this, picture, kEntry, anchor::bottom, kThings)->setScale(looksSmall ? kSmall : 1);
    belt_.push_back({thing, picture, shadow});
}

// The reference dies with the erase, so callers must be finished with the object before this call.
// The picture is left for them to remove or hand on.
void SortingBroScene::forget(SortingBroObject& object)
{
    if (hinted_ == &object) hinted_ = nullptr;
    object.shadow->removeFromParent();
    belt_.erase(std::ranges::find(belt_, object.shadow, &SortingBroObject::shadow));
}

// --- Sorting

bool SortingBroScene::pickUp(Vec2 point)
{
    if (held_ || !isReady_ || getPlaying().empty()) return false;
    // Where pictures overlap, the older thing is taken, as the belt is kept in order of age.
    for (SortingBroObject& object : belt_) {
        if (!object.picture->getBoundingBox().contains(point)) continue;
        held_ = &object;
        object.picture->setLocalZOrder(kHeld);
        object.shadow->setVisible(false);
        playSound(kSounds + "14_blink.mp3");
        return true;
    }
    return false;
}

// The picture's position is its foot, so the point is raised towards its middle before it is
// compared with a brother's area.
static Vec2 getDropPoint(const SortingBroObject& object)
{
    return object.picture->getPosition() + Vec2(0, getMiddle(object.picture).y);
}

// A brother who is done or is satisfied ends the search. One who refuses doesn't: the loop goes on
// to any other area under the same point, and if nobody takes the thing it goes to outObject.
void SortingBroScene::drop(SortingBroObject& object)
{
    for (auto* brother : brothers_) {
        if (!Stagecraft::covers(brother->getArea(), convertToWorldSpace(getDropPoint(object)))) continue;
        if (brother->isDone()) return bombObject(object);
        if (level_.fits(brother->getWish(), object.thing)) return goalObject(brother, object);
        playSound(kSounds + "Quiz_Incorrect.mp3");
        responder()->onMiss();
        brother->refuse();
    }
    outObject(object);
}

// take comes before forget because it still needs the object's picture. With two brothers, the
// first to finish reports onSolve and onReady, the second onSolve and, 1.3 seconds later,
// onGameComplete.
void SortingBroScene::goalObject(SortingBroBrotherObject* brother, SortingBroObject& object)
{
    playSound(kSounds + "Ferris_SlotLock.mp3");
    brother->take(object.picture);
    forget(object);
    if (!brother->isDone()) return;
    responder()->onSolve();
    if (getPlaying().empty())
        runAfter(this, 1.3f, [] { responder()->onGameComplete(); });
    else
        responder()->onReady();
}

void SortingBroScene::bombObject(SortingBroObject& object)
{
    playSound(kSounds + "Object_disappear_2.mp3");
    // The puff is placed first, as its position is read from the picture that is removed below.
    auto* puff = place(this, EditorFigure::create(kFolder + "nodeOut.csb"), getDropPoint(object), {}, kEffect);
    puff->play("animation");
    puff->runAction(act::sequence({act::delay(puff->getSeconds("animation")), act::removeSelf()}));
    object.picture->removeFromParent();
    forget(object);
}

// While the shadow is still on the belt, the picture returns to it and rides on. Otherwise the
// thing is forgotten at once, and its picture hops, falls and removes itself.
void SortingBroScene::outObject(SortingBroObject& object)
{
    if (!hasLeft(object)) {
        playSound(kSounds + "coin_return_match_fail.mp3");
        object.picture->setPosition(object.shadow->getPosition());
        return object.shadow->setVisible(true);
    }
    playSound(kSounds + "boing1.mp3");
    object.picture->runAction(
        act::sequence({ease::out(act::moveBy(0.2f, {0, 100}), 3),
                       ease::in(act::moveTo(0.5f, {object.picture->getPositionX(), -300}), 3), act::removeSelf()}));
    forget(object);
}

// --- The hint: all is dimmed but one thing and who wants it

bool SortingBroScene::showHint()
{
    // The drawing is repeated because the hinted thing may leave the screen or lose its taker, and
    // new things arrive at full opacity.
    schedule([this](float) { drawHint(); }, "hint");
    return true;
}

void SortingBroScene::hideHint()
{
    unschedule("hint");
    hinted_ = nullptr;
    dimOthers(255);
}

void SortingBroScene::drawHint()
{
    // A hint is kept as long as it is on offer. The loop runs to the end, so the newest suitable
    // thing is chosen, which has the longest way still to go.
    if (!hinted_ || !isOnOffer(*hinted_)) {
        hinted_ = nullptr;
        for (SortingBroObject& object : belt_)
            if (isOnOffer(object)) hinted_ = &object;
    }
    dimOthers(kDimmed);
}

// With 255 this restores everything. If nothing is hinted, all things and brothers get the given
// opacity.
void SortingBroScene::dimOthers(int opacity)
{
    for (SortingBroObject& object : belt_)
        for (Sprite* sprite : {object.picture, object.shadow}) sprite->setOpacity(&object == hinted_ ? 255 : opacity);
    for (auto* brother : brothers_)
        brother->setOpacity(hinted_ && brother == findTaker(hinted_->thing) ? 255 : opacity);
}

} // namespace SortingBrothers
