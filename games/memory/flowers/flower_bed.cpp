#include "games/memory/flowers/flower_bed.h"

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Flowers
{

static constexpr Size kSize{2048, 1536};
static constexpr float kUntilFirst = 1, kApart = 1.5f, kUntilOpen = 0.3f, kUntilJudged = 0.5f;

bool FlowerBed::init()
{
    setContentSize(kSize);
    Stagecraft::addTouchListener(this)->onTouchBegan = [this](Touch* finger) {
        touch(finger->getLocation());
        return false;
    };
    return true;
}

void FlowerBed::clear()
{
    removeAllChildren();
    objects_ = sequence_ = tapped_ = {};
}

void FlowerBed::add(BedObject* object, Vec2 position)
{
    objects_.push_back(place(this, object, position));
}

void FlowerBed::present(std::vector<BedObject*> sequence)
{
    sequence_ = std::move(sequence);
    phase_ = Phase::showing;
    float seconds = kUntilFirst;
    for (BedObject* object : sequence_) {
        runAfter(this, seconds, [object] { object->lightUp(); });
        seconds += kApart;
    }
    runAfter(this, seconds, [this] {
        onPrompt();
        for (BedObject* object : objects_) {
            object->onStart();
            object->pulse();
        }
    });
    runAfter(this, seconds + kUntilOpen, [this] {
        phase_ = Phase::open;
        onOpened();
    });
}

void FlowerBed::close()
{
    phase_ = Phase::closed;
    stopAffordance();
}

void FlowerBed::touch(Vec2 point)
{
    auto hit = std::find_if(objects_.begin(), objects_.end(), [&](BedObject* object) {
        return object->isTouchEnabled() && Stagecraft::covers(object, point);
    });
    if (phase_ == Phase::closed || hit == objects_.end()) return;
    BedObject* object = *hit;
    if (phase_ == Phase::showing) return onTapped(object, Tap::early);

    stopAffordance();
    object->stopPulse();
    object->onTouch();
    onTapped(object, object == sequence_[tapped_.size()] ? Tap::right : Tap::wrong);
    tapped_.push_back(object);
    if (tapped_.size() < sequence_.size()) return;
    close();
    onFull();
    runAfter(this, kUntilJudged, [this] { onJudged(tapped_ == sequence_); });
}

void FlowerBed::startAffordance(float interval)
{
    isPulsing_ = true;
    auto pulse = [this] {
        for (BedObject* object : objects_) object->pulse();
    };
    runAction(act::repeatForever(act::sequence({act::call(pulse), act::delay(interval)})));
}

void FlowerBed::stopAffordance()
{
    if (!std::exchange(isPulsing_, false)) return;
    stopAllActions();
    for (BedObject* object : objects_) object->stopPulse();
}

} // namespace HalvoGameCommon::Flowers
