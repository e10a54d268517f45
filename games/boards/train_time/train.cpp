#include "games/boards/train_time/train.h"

#include "gamekit/figures/clock_face.h"
#include "gamekit/stagecraft.h"
#include "games/boards/train_time/train_time_card.h"

namespace HalvoGameCommon::TrainTime
{

using namespace Stagecraft;

static constexpr Vec2 kBody{-64, 100}, kClock{-580, 72}, kSmallClock{-494, 78}, kFirstWheel{-100, -170};
static constexpr float kScale = 0.9f, kSmallScale = 0.75f, kSlotY = 72;

namespace
{

struct SlotRow {
    Size size;
    std::vector<float> x;
};

SlotRow getSlotRow(size_t count, bool isSmall)
{
    if (count == 2) return {{360, 340}, {18, 454}};
    if (count == 3) return {{200, 340}, {92, 378, isSmall ? 554.f : 578.f}};
    if (isSmall) return {{180, 320}, {-112, 64, 308, 484}};
    return {{200, 340}, {-98, 102, 382, 582}};
}

} // namespace

bool Train::init(bool isSmall)
{
    isSmall_ = isSmall;
    float scale = isSmall ? kSmallScale : kScale;
    for (float i : {0.f, 1.f, 2.f}) {
        Sprite* wheel = wheels_.emplace_back(addSprite(this, "digitalclock_image_train_wheel.png"));
        wheel->setScale(scale);
        wheel->setPosition(kFirstWheel.x + scale * wheel->getContentSize().width * i, scale * kFirstWheel.y);
    }
    addSprite(this, "digitalclock_image_train_body.png", kBody)->setScale(scale);

    auto part = [](const std::string& name) { return getImagePath("digitalclock_clock_" + name + ".png"); };
    clock_ = ClockFace::create({part("face"), part("hourhand"), part("minutehand"), part("center")});
    place(this, clock_, isSmall ? kSmallClock : kClock)->setScale(scale);
    load_ = Node::create();
    addChild(load_);
    return true;
}

void Train::load(const TimeProblem& time)
{
    load_->removeAllChildren();
    slots_.clear();
    auto numbers = getSlotNumbers(time);
    SlotRow row = getSlotRow(numbers.size(), isSmall_);
    for (size_t i = 0; i < numbers.size(); ++i)
        slots_.push_back(place(load_, TrainTimeCard::createSlot(numbers[i], row.size), {row.x[i], kSlotY}));
    size_t firstOfMinute = numbers.size() / 2;
    addSprite(load_, "digitalclock_colon.png", {(row.x[firstOfMinute - 1] + row.x[firstOfMinute]) / 2, kSlotY});

    if (time.slotCount > 1) return;
    place(load_, TrainTimeCard::createCard(0, row.size, true), slots_[1]->getPosition())->match();
    slots_[1]->match();
}

void Train::takeAlong(TrainTimeCard* card, const TrainTimeCard* slot)
{
    constexpr float kSeconds = 0.13f;
    Ref<Node> keep(card);
    Vec2 position = load_->convertToNodeSpace(card->getParent()->convertToWorldSpace(card->getPosition()));
    card->removeFromParent();
    place(load_, card, position);
    card->runAction(act::spawn({act::moveTo(kSeconds, slot->getPosition()), act::scaleTo(kSeconds, 1)}));
}

void Train::rideTo(float x)
{
    stopAllActions();
    runAction(act::moveTo(kRideSeconds, {x, getPositionY()}));
    for (Sprite* wheel : wheels_) wheel->runAction(act::rotateBy(kRideSeconds, -720));
}

void Train::turnHandsTo(const TimeProblem& time)
{
    clock_->turnTo(time.hour, time.minute, kRideSeconds);
}

} // namespace HalvoGameCommon::TrainTime
