/*
 * Moves one measuring object along its spots and keeps the count of those filled. A drop near the
 * next spot snaps the object there; stamp then turns that spot's guide into a trace of it and
 * frees the object for the next. After the last spot it stays put and reports through onAllPlaced.
 * The guide sprites belong to the board and serve twice, first as outlines and then as traces, so
 * putAway has to restore them before measuring can begin again.
 */
#include "games/measuring/ruler_count/moving_object.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "ui/place.h"

namespace HalvoGameCommon::RulerCount
{

static constexpr int kGuideLines = 10, kResting = 20, kChosen = 30;

namespace
{

struct Look {
    std::string picture, guide = "ruler_image_line_guideline", stack = "";
    float step = 0, sinking = 0; // no step: its picture's length
};

// Names other than block, eraser and coin give a clip, and any but clip_l the short one. Colours
// and block pictures are drawn at random, so two calls may differ.
Look drawLook(const std::string& name)
{
    const std::string folder = "count_object/ruler_image_";
    if (name == "block") {
        std::string block = folder + (randomInt(0, 1) ? "block_a_2cm" : "block_b_2cm");
        return {.picture = block, .stack = block + "_hiddenx", .step = 200, .sinking = 22};
    }
    if (name == "eraser")
        return {.picture = folder + "eraser", .stack = folder + "eraser_1cm_hiddenx", .step = 100, .sinking = 20};
    if (name == "coin") {
        const auto* params = ParamManager::getInstance();
        bool chinese = params->productId == "davadade" && params->options.language == "zh-Hans";
        return {folder + (chinese ? "coin_zh" : "coin"), folder + "coin_guide"};
    }
    std::string clip = folder + (name == "clip_l" ? "clip_4cm_" : "clip_2cm_");
    return {clip + pick<std::string>({"blue", "red", "yellow"}), clip + "guide"};
}

} // namespace

bool MovingObject::init(const Unit& unit, bool horizontal)
{
    if (!Draggable::init()) return false;
    Look look = drawLook(unit.name);
    horizontal_ = horizontal;
    count_ = size_t(unit.count);
    picture_ = getImagePath(look.picture + ".png");
    guidePicture_ = getImagePath(look.guide + ".png");
    stackPicture_ = getImagePath(look.stack);
    sinking_ = look.sinking;

    Size size = place(this, Sprite::create(picture_), {}, anchor::bottomLeft)->getContentSize();
    // A block's picture is longer than its step, as stacked blocks overlap. Three blocks with a
    // step of 200 measure 600, whatever the picture's size.
    step_ = look.step > 0 ? look.step : horizontal ? size.width : size.height;
    setContentSize(size);
    setName(unit.name);
    leeway = 30; // a clip is thin
    setLocalZOrder(kResting);
    onDropped = [this] { drop(); };
    return true;
}

// --- Places

void MovingObject::laySpots(Vec2 start)
{
    start_ = start;
    // The top of a stack gets no guide, so three standing objects have two guides and three lying
    // ones have three.
    for (size_t i = horizontal_ ? 0 : 1; i < count_; ++i) {
        guides_.push_back(Sprite::create(guidePicture_));
        getParent()->addChild(guides_.back());
    }
    resetGuides();
}

Vec2 MovingObject::getSpot(size_t index) const
{
    Vec2 half = getMiddle(this);
    float before = step_ * float(index);
    // Spots are given for the object's middle. A standing block with a step of 200 has its second
    // spot at 200 plus half its height minus 22 above the start, so that its hidden part sinks
    // into the one below.
    return start_ + (horizontal_ ? Vec2(before + half.x, 0) : Vec2(0, before + half.y - sinking_));
}

void MovingObject::setHome(Vec2 home)
{
    setPosition(home_ = home);
}

void MovingObject::jumpHome()
{
    if (movable_) setPosition(home_);
}

// --- Guides

void MovingObject::resetGuides()
{
    for (size_t i = 0; i < guides_.size(); ++i) {
        Sprite* guide = guides_[i];
        guide->stopAllActions();
        guide->setTexture(guidePicture_);
        guide->setOpacity(255);
        guide->setVisible(false);
        // A standing guide marks the top of its object: the first lies one step above the start.
        // Places and textures are set again because stamp changes them.
        guide->setPosition(horizontal_ ? getSpot(i) : start_ + Vec2(0, step_ * float(i + 1)));
        if (!horizontal_) guide->setLocalZOrder(kGuideLines);
    }
}

Sprite* MovingObject::getNextGuide() const
{
    return placed_ < guides_.size() ? guides_[placed_] : nullptr;
}

void MovingObject::showNextGuide()
{
    if (Sprite* guide = getNextGuide()) {
        guide->stopAllActions();
        guide->setVisible(true);
    }
}

// --- Measuring

void MovingObject::choose()
{
    // It may still be gliding home from putAway, which would pull it out of the child's hand.
    stopAllActions();
    setLocalZOrder(kChosen);
    showNextGuide();
}

void MovingObject::putAway()
{
    letGo();
    // This also cuts off a snap before its stamp, which would have made the object movable again;
    // hence the next line.
    stopAllActions();
    movable_ = true;
    placed_ = 0;
    resetGuides();
    setLocalZOrder(kResting);
    runAction(ease::in(act::moveTo(0.2f, home_), 2));
}

void MovingObject::drop()
{
    // Dropped half its width or more from the spot, the object stays where it was let go and can
    // be picked up again.
    if (isDone() || getPosition().distance(getNextSpot()) >= getContentSize().width / 2) return;
    movable_ = false;
    // The count goes up first, so isDone below already includes this spot, while index still names
    // it.
    size_t index = placed_++;
    Action* snap = ease::bounceIn(act::moveTo(0.2f, getSpot(index)));
    if (!isDone()) {
        // The stamp comes between snap and hop, so the object leaves its trace behind as it rises.
        // It ends 10 above the spot.
        runAction(act::sequence({snap, act::call([this, index] { stamp(index); }), act::moveBy(0.2f, {0, 50}),
                                 act::moveBy(0.2f, {0, -40})}));
        return;
    }
    auto finish = [this, index] {
        // The object itself covers the last spot, so a lying one needs no guide there; a standing
        // one has none.
        if (index < guides_.size()) guides_[index]->setVisible(false);
        onAllPlaced();
    };
    runAction(act::sequence({snap, act::delay(0.5f), act::call(finish)}));
}

void MovingObject::stamp(size_t index)
{
    constexpr int kPale = 190;
    movable_ = true;
    Sprite* copy = guides_[index];
    if (horizontal_) {
        copy->setTexture(picture_);
        copy->setOpacity(kPale);
    } else {
        // One picture shows the whole stack so far, number 1 for index 0, so the earlier ones are
        // hidden. showNextGuide then brings back the outline for the next object.
        for (Sprite* guide : guides_) guide->setVisible(guide == copy);
        copy->setLocalZOrder(0);
        copy->setTexture(stackPicture_ + std::to_string(index + 1) + ".png");
        // The height is read from the new picture, so this has to follow setTexture.
        copy->setPosition(start_ + Vec2(0, getMiddle(copy).y - sinking_));
    }
    showNextGuide();
    playEffect("sfx_paperclip_jump.mp3");
}

} // namespace HalvoGameCommon::RulerCount
